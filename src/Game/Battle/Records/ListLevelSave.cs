namespace Tolvane.QV.Battle;

/// <summary>The list of all stages in the campaign, with the values from which their income is calculated.</summary>
[Within(0)]
public sealed class ListLevelSave
{
    public List<LevelSaveModel> listLevelSaveModel = [];

    /// <summary>The coins that each stage pays in addition to the growing amount.</summary>
    public int levelMoneyValue1 = 300;

    /// <summary>The growing amount of coins on the first stage.</summary>
    public int levelMoneyValue2 = 600;

    /// <summary>The factor by which <see cref="levelMoneyValue2"/> grows with each stage.</summary>
    public float powerX = 1.06f;

    /// <summary>
    /// Returns a stage by the ID of its zone and its number within the zone, or null if there is none.
    /// </summary>
    public LevelSaveModel? GetLevel(int zoneId, int stageNumber) =>
        listLevelSaveModel.Find(entry => entry.zoneID == zoneId && entry.id == stageNumber);
}

/// <summary>The entry of a stage in the list of the campaign.</summary>
[Within(0)]
public sealed class LevelSaveModel
{
    public int id;
    public string? levelMode;
    public string levelJsonPath = "";
    public int zoneID;
    public double totalBlood;
    public double totalMinCoins;
    public double totalMaxCoins;
    public long totalEnemy;
    public LevelType levelType;
    public List<int>? materialID;
    public double totalCoins;

    /// <summary>The ID of the hero that joins the player after the first victory, or 0 if there is none.</summary>
    public int heroID;

    /// <summary>The ID of the stage, which consists of its zone and its number within the zone.</summary>
    internal StageId StageId => new(zoneID, id);
}
