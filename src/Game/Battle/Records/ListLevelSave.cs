namespace Tolvane.QV.Battle;

/// <summary>All stages of the campaign in order, with the numbers that stage incomes grow by.</summary>
[Within(0)]
public sealed class ListLevelSave
{
    public List<LevelSaveModel> listLevelSaveModel = [];
    public int levelMoneyValue1 = 300;
    public int levelMoneyValue2 = 600;
    public float powerX = 1.06f;

    public LevelSaveModel? GetLevel(int zone, int level) =>
        listLevelSaveModel.Find(entry => entry.zoneID == zone && entry.id == level);
}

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

    /// <summary>The hero who joins when it is won; 0 for nobody.</summary>
    public int heroID;

    internal StageId Place => new(zoneID, id);
}
