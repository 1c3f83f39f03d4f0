namespace Tolvane.QV.Rewards;

public enum TreasurePriceType
{
    Free,
    Coins,
    Gem,
    IAP,
    Event,
}

public sealed class ListTreaSureModelSave
{
    public List<TreaSureModel> listTreaSureModel = [];
}

/// <summary>A box with prizes of four tiers; a tier grows likelier each time it is missed.</summary>
[Within(0)]
public sealed partial class TreaSureModel
{
    public enum TreasureType
    {
        Wooden,
        Silver,
        Gold,
        Platium,
        Diamond,
        Boss,
    }

    public int id;
    public string name = "",
        description = "";
    public int x1Coin,
        x1Gem,
        x5Coin,
        x5Gem;
    public int raidTicketNormal,
        raidTicketRateNormal,
        raidTicketMedium,
        raidTicketRateMedium;
    public int raidTicketHard,
        raidTicketRateHard,
        raidTicketSuperHard,
        raidTicketRateSuperHard;

    [Within(0, 100)]
    public float normalRare,
        mediumRare,
        hardRare,
        superHardRate;

    [Within(0, 100)]
    public float maxMediumRare,
        MaxHardRare,
        MaxsuperHardRate;

    [Within(0, 100)]
    public float increaseMediumRare,
        increaseHardRare,
        increasesuperHardRate;
    public List<TreasureItemModel> listItemsNormal = [],
        listItemsMedium = [],
        listItemsHard = [],
        listItemsSuperHard = [];
    public TreasureType treasureType;
    public TreasurePriceType treasurePriceType;
    public bool openFree;
    public int timeWaiting;
    public string? x1Pack,
        x5Pack;
    public float x1Price,
        x5Price;

    [Within(0, 99)]
    public float salePercent;
}

/// <summary>A possible prize of a box.</summary>
[Within(0)]
public sealed class TreasureItemModel
{
    public int numb;
    public float dropRate;
    public BonusItems items = new();
    public GameItemsType itemRates;

    [Within(0, 8)]
    public int itemRank;
}
