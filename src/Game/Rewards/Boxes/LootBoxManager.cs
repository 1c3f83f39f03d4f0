namespace Tolvane.QV.Rewards;

/// <summary>All boxes with random prizes, and how often the player has opened each of them.</summary>
public sealed class LootBoxManager
{
    /// <summary>The design data of all boxes.</summary>
    public readonly ListTreaSureModelSave listLootBoxes = FileUtils.LoadJsonFileWithtextAsset<ListTreaSureModelSave>(
        GameTextAssets.GetInstance().TreasureBox
    );

    /// <summary>The saved numbers of openings, by box ID.</summary>
    public readonly Dictionary<int, LootBoxDBModel> listLootBoxDBModel;

    public LootBoxManager() => listLootBoxDBModel = ds.connection.Table<LootBoxDBModel>().ToDictionary(row => row.id);

    public static void Register()
    {
        NewDay.AddStartAction("free chests", static () => Player.ResetFreeBoxes());
        HomeEntries.Register(
            new(HomeSection.Shop, Feature.Shop)
            {
                NameKey = "treasure_boxes",
                GetClaimableCount = static () => FreeCrateBar.FreeOpenings,
                CreatePage = TabCaseUI.Create,
            }
        );
    }

    public static LootBoxManager GetInstance() => Singletons.Get<LootBoxManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    public TreaSureModel? GetTreaSureModelWithID(int id) => listLootBoxes.listTreaSureModel.Find(box => box.id == id);

    public void SaveLootBoxDbModel(LootBoxDBModel item) => PlayerManager.GetInstance().SaveRow(item);

    /// <summary>
    /// Returns the saved row that counts how often the player has opened a box. Creates the row if there isn't one yet.
    /// </summary>
    internal LootBoxDBModel GetOpeningCounts(int boxId)
    {
        if (!listLootBoxDBModel.TryGetValue(boxId, out var row))
            listLootBoxDBModel[boxId] = row = new() { id = boxId };
        return row;
    }
}
