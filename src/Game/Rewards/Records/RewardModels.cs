namespace Tolvane.QV.Rewards;

/// <summary>A reward for reaching a number of stars, videos or kilometres.</summary>
[Within(0)]
public sealed class StarRewardModel
{
    public int id;

    /// <summary>The number that the player must reach.</summary>
    public int star;

    /// <summary>The price in boss points, for rewards that are exchanged for them.</summary>
    public int bossPoint;
    public string des = "";
    public string name = "";
    public List<LevelBonusItemModel> listbonusItem = [];

    /// <summary>
    /// Returns a random reward from the list, if possible one that is not in <paramref name="listPrize"/>.
    /// </summary>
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

/// <summary>The tax and the daily gift of a city.</summary>
[Within(0)]
public sealed class CityTaxModel
{
    public int id;
    public string name = "";
    public string description = "";

    /// <summary>Not used.</summary>
    public int levelStartTax;
    public int bonusCoinsPerMinutes;
    public int bonusScrapPerMinutes;
    public int bonusResearchPoinPerMinutes;

    /// <summary>The percentage of the tax that a city pays if all its stages have two or three stars.</summary>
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

/// <summary>The contents of a secret board with 25 cells.</summary>
[Within(0)]
public sealed class SecretEventModel
{
    public int id;
    public string name = "";
    public string description = "";

    /// <summary>
    /// The number of cells for each tier. <see cref="numbGrandPrizeSlot"/> is unused, because parts of the grand prize
    /// fill all other cells.
    /// </summary>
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
