namespace Tolvane.QV.Progression;

/// <summary>The castle's cannons at the levels that the player has given them.</summary>
public sealed class CannonManager
{
    public readonly CannonAssetData _cannonAssetData = DesignAsset.Get<CannonAssetData>();
    public readonly List<CannonModel> listCannonModel = [];

    /// <summary>One row for each unlocked cannon.</summary>
    public IReadOnlyList<CannonDBModel> listCannonDBModel =>
        [.. listCannonModel.Select(static cannon => cannon.SavedRow).OfType<CannonDBModel>()];

    public CannonManager() => GetListCannonData();

    /// <summary>A cannon was unlocked or raised; the one that stands in a battle follows.</summary>
    public event Action<CannonModel>? Changed;

    public static CannonManager GetInstance() => Singletons.Get<CannonManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    public void GetListCannonData()
    {
        if (listCannonModel.Count > 0)
            return;
        var rows = ds.connection.Table<CannonDBModel>().ToList();
        foreach (var design in _cannonAssetData.listCannonModel)
        {
            var cannon = design.Copy();
            cannon.SavedRow = rows.Find(row => row.id == design.id);
            listCannonModel.Add(cannon);
        }
    }

    /// <summary>Opens a cannon; the caller has taken its price.</summary>
    public void UnlockCannon(CannonModel cannon)
    {
        if (cannon.isUnlock)
            return;
        UpdateCannonDB(
            cannon.SavedRow = new()
            {
                id = cannon.id,
                name = cannon.name,
                level = 1,
                evolutionLevel = 1,
            }
        );
        Changed?.Invoke(cannon);
    }

    /// <summary>One level more, paid by the caller.</summary>
    public void LevelUpCannon(CannonModel cannon)
    {
        if (cannon.SavedRow is not { } row)
            return;
        row.level = cannon.level + 1;
        UpdateCannonDB(row);
        Changed?.Invoke(cannon);
    }

    public void UpdateCannonDB(CannonDBModel row) => PlayerManager.GetInstance().SaveRow(row);
}
