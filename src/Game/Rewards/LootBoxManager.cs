namespace Tolvane.QV.Rewards;

/// <summary>All boxes, and how often the player opened each without a better prize.</summary>
public sealed class LootBoxManager
{
    public readonly ListTreaSureModelSave listLootBoxes = FileUtils.LoadJsonFileWithtextAsset<ListTreaSureModelSave>(
        GameTextAssets.GetInstance().TreasureBox
    );
    public readonly Dictionary<int, LootBoxDBModel> listLootBoxDBModel;

    public LootBoxManager() => listLootBoxDBModel = ds.connection.Table<LootBoxDBModel>().ToDictionary(row => row.id);

    public static void Register()
    {
        NewDay.AddStep("free chests", static () => Player.ResetFreeBoxes());
        HomeEntries.Register(
            new(HomeSection.Shop, Feature.Shop)
            {
                Name = "treasure_boxes",
                Ready = static () => FreeCrateBar.FreeOpenings,
                CreatePage = TabCaseUI.Create,
            }
        );
    }

    public static LootBoxManager GetInstance() => Singletons.Get<LootBoxManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    public TreaSureModel? GetTreaSureModelWithID(int id) => listLootBoxes.listTreaSureModel.Find(box => box.id == id);

    public void SaveLootBoxDbModel(LootBoxDBModel item) => PlayerManager.GetInstance().SaveRow(item);

    /// <summary>The counters of a box, which start at 0.</summary>
    internal LootBoxDBModel GetCounters(int id)
    {
        if (!listLootBoxDBModel.TryGetValue(id, out var row))
            listLootBoxDBModel[id] = row = new() { id = id };
        return row;
    }
}
