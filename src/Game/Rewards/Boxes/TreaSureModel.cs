namespace Tolvane.QV.Rewards;

/// <summary>
/// The ways in which the player pays for opening a box. <see cref="Event"/> means that only keys open the box.
/// </summary>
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

/// <summary>
/// A box with prizes in four tiers. The chance of a better tier grows with every opening that doesn't give it.
/// </summary>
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

    /// <summary>The price of one opening in coins.</summary>
    public int x1Coin;

    /// <summary>The price of one opening in gems.</summary>
    public int x1Gem;

    /// <summary>The price of five openings in coins.</summary>
    public int x5Coin;

    /// <summary>The price of five openings in gems.</summary>
    public int x5Gem;

    /// <summary>Not used, like the other fields for raid tickets.</summary>
    public int raidTicketNormal;
    public int raidTicketRateNormal;
    public int raidTicketMedium;
    public int raidTicketRateMedium;
    public int raidTicketHard;
    public int raidTicketRateHard;
    public int raidTicketSuperHard;
    public int raidTicketRateSuperHard;

    /// <summary>The initial chance of each tier in percent.</summary>
    [Within(0, 100)]
    public float normalRare,
        mediumRare,
        hardRare,
        superHardRate;

    /// <summary>The maximum chance of the better tiers in percent.</summary>
    [Within(0, 100)]
    public float maxMediumRare,
        MaxHardRare,
        MaxsuperHardRate;

    /// <summary>
    /// The percentage points by which the chance of a tier grows with every opening that doesn't give it.
    /// </summary>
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

    /// <summary>Not used. For free openings, see <see cref="FreeBoxes"/>.</summary>
    public bool openFree;

    /// <summary>Not used. For free openings, see <see cref="FreeBoxes"/>.</summary>
    public int timeWaiting;

    /// <summary>Not used.</summary>
    public string? x1Pack;

    /// <summary>Not used.</summary>
    public string? x5Pack;

    /// <summary>Not used.</summary>
    public float x1Price;

    /// <summary>Not used.</summary>
    public float x5Price;

    /// <summary>Not used.</summary>
    [Within(0, 99)]
    public float salePercent;
}
