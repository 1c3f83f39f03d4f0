namespace Tolvane.QV.Progression;

/// <summary>The castle's cannons at the levels that the player has given them.</summary>
public sealed class CannonManager
{
    public readonly CannonAssetData _cannonAssetData = DesignAsset.Get<CannonAssetData>();
    public readonly List<CannonModel> listCannonModel = [];
    /// <summary>One row for each unlocked cannon.</summary>
    public readonly List<CannonDBModel> listCannonDBModel = [];

    public CannonManager() => GetListCannonData();

    /// <summary>A cannon was unlocked or raised; the one that stands in a battle follows.</summary>
    public event Action<CannonModel>? Changed;

    public static CannonManager GetInstance() => Singletons.Get<CannonManager>();
    public DataService ds => PlayerManager.GetInstance().ds;

    public void GetListCannonData()
    {
        if (listCannonModel.Count > 0) return;
        listCannonDBModel.Clear();
        listCannonDBModel.AddRange(ds.connection.Table<CannonDBModel>());
        foreach (var design in _cannonAssetData.listCannonModel)
        {
            var cannon = design.Copy();
            var row = Row(design);
            (cannon.level, cannon.evolutionLevel, cannon.isUnlock) = (Math.Max(1, row?.level ?? 1), Math.Clamp(row?.evolutionLevel ?? 1, 1, cannon.evolutionList.Count), row != null);
            listCannonModel.Add(cannon);
        }
    }

    /// <summary>Opens a cannon; the caller has taken its price.</summary>
    public void UnlockCannon(CannonModel cannon)
    {
        (cannon.level, cannon.evolutionLevel, cannon.isUnlock) = (1, 1, true);
        if (Row(cannon) == null)
        {
            var row = new CannonDBModel { id = cannon.id, name = cannon.name, level = 1, evolutionLevel = 1 };
            listCannonDBModel.Add(row);
            UpdateCannonDB(row);
        }
        Changed?.Invoke(cannon);
    }

    /// <summary>One level more, paid by the caller.</summary>
    public void RaiseCannon(CannonModel cannon)
    {
        if (Row(cannon) is not { } row) return;
        row.level = ++cannon.level;
        UpdateCannonDB(row);
        Changed?.Invoke(cannon);
    }

    public void UpdateCannonDB(CannonDBModel row) => PlayerManager.GetInstance().SaveRow(row);

    CannonDBModel? Row(CannonModel cannon) => listCannonDBModel.Find(row => row.id == cannon.id);
}
