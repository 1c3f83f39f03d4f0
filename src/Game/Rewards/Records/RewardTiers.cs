namespace Tolvane.QV.Rewards;

/// <summary>A reward for reaching a number of stars, videos or kilometres.</summary>
[Within(0)]
public sealed class StarRewardModel
{
    public int id;
    public int star;
    public int bossPoint;
    public string des = "";
    public string name = "";
    public List<LevelBonusItemModel> listbonusItem = [];

    /// <summary>A bundle that is not in the list yet, unless ten further draws find none.</summary>
    public LevelBonusItemModel GetRandomItemBonus(List<LevelBonusItemModel> listPrize)
    {
        var pick = GameRandom.Pick(listbonusItem);
        for (var draw = 0; draw < 10 && listPrize.Contains(pick); draw++)
            pick = GameRandom.Pick(listbonusItem);
        return pick;
    }
}

/// <summary>The gifts of one day.</summary>
[Within(0)]
public sealed class DailyBonusModel
{
    public int day;
    public List<BonusItems> listBonusItem = [];
}

public sealed class ListDailyGiftModel
{
    public List<DailyBonusModel> listDailyBonusModel = [];
}

/// <summary>What a city pays while it is held.</summary>
[Within(0)]
public sealed class CityTaxModel
{
    public int id;
    public string name = "";
    public string description = "";
    public int levelStartTax;
    public int bonusCoinsPerMinutes;
    public int bonusScrapPerMinutes;
    public int bonusResearchPoinPerMinutes;

    [Within(100, 1000)]
    public int _2starBonus,
        _3starBonus;
    public List<LevelBonusItemModel> listbonusItem = [];
    public GameItemsType rarityType;
}

public sealed class ListSecretEventData
{
    public List<SecretEventModel> listSecretEventModel = [];
}

/// <summary>How the 25 cells of a secret board are filled.</summary>
[Within(0)]
public sealed class SecretEventModel
{
    public int id;
    public string name = "";
    public string description = "";

    [Within(0, 25)]
    public int numbNormalSlot = 10,
        numbMediumSlot = 5,
        numbHardSlot = 5,
        numbSuperHardSlot = 5,
        numbGrandPrizeSlot = 5;
    public StarRewardModel listItemsNormal = new();
    public StarRewardModel listItemsMedium = new();
    public StarRewardModel listItemsHard = new();
    public StarRewardModel listItemsSuperHard = new();
    public List<StarRewardModel> listItemsGrandPrize = [];
}
