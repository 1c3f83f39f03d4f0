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
    public string name = "";
    public string description = "";
    public int x1Coin;
    public int x1Gem;
    public int x5Coin;
    public int x5Gem;
    public int raidTicketNormal;
    public int raidTicketRateNormal;
    public int raidTicketMedium;
    public int raidTicketRateMedium;
    public int raidTicketHard;
    public int raidTicketRateHard;
    public int raidTicketSuperHard;
    public int raidTicketRateSuperHard;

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
    public List<TreasureItemModel> listItemsNormal = [];
    public List<TreasureItemModel> listItemsMedium = [];
    public List<TreasureItemModel> listItemsHard = [];
    public List<TreasureItemModel> listItemsSuperHard = [];
    public TreasureType treasureType;
    public TreasurePriceType treasurePriceType;
    public bool openFree;
    public int timeWaiting;
    public string? x1Pack;
    public string? x5Pack;
    public float x1Price;
    public float x5Price;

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
