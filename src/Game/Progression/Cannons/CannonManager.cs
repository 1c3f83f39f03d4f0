namespace Tolvane.QV.Progression;

/// <summary>The player's cannons with their levels.</summary>
public sealed class CannonManager
{
    /// <summary>The design data of all cannons.</summary>
    public readonly CannonAssetData _cannonAssetData = DesignAsset.Get<CannonAssetData>();

    /// <summary>All cannons, including those that aren't unlocked yet.</summary>
    public readonly List<CannonModel> listCannonModel = [];

    /// <summary>The saved rows of the unlocked cannons.</summary>
    public IReadOnlyList<CannonDBModel> listCannonDBModel =>
        [.. listCannonModel.Select(static cannon => cannon.SavedRow).OfType<CannonDBModel>()];

    public CannonManager() => GetListCannonData();

    /// <summary>Raised when a cannon was unlocked or upgraded.</summary>
    public event Action<CannonModel>? Changed;

    public static CannonManager GetInstance() => Singletons.Get<CannonManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    /// <summary>Loads the cannons, if they aren't loaded yet.</summary>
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

    /// <summary>Unlocks a cannon and saves it. Doesn't charge the player.</summary>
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

    /// <summary>Raises an unlocked cannon by one level and saves it. Doesn't charge the player.</summary>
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
