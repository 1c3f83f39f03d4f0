namespace Tolvane.QV.Rewards;

/// <summary>The design data of the black market.</summary>
[Within(0)]
public sealed class BlackMarketModel
{
    /// <summary>The time in seconds until all offers are replaced.</summary>
    [Within(60)]
    public int resetTime = 14_400;

    /// <summary>
    /// The price in gems for replacing all offers at once, and the factor by which it rises each time.
    /// </summary>
    public int resetCost,
        nextResetCost;

    /// <summary>The number of offers for players who have bought no slots.</summary>
    public int defaultSlot;

    /// <summary>The number of additional slots that the player can buy.</summary>
    public int slotExpand;
    public List<BlackMarketSlotPurchaseModel> listSlotPruchase = [];
    public List<BlackMarketItemModel> listItems = [];
}

/// <summary>An additional slot of the black market, with its price in coins or gems.</summary>
[Within(0)]
public sealed class BlackMarketSlotPurchaseModel
{
    public int slotID;
    public int coins;
    public int gem;
}

/// <summary>An item that the black market can offer.</summary>
[Within(0)]
public sealed class BlackMarketItemModel
{
    public int itemID;

    /// <summary>The full price in coins, or 0 if the item is sold only for gems.</summary>
    public int coins;

    /// <summary>The full price in gems, or 0 if the item is sold only for coins.</summary>
    public int gem;

    /// <summary>
    /// The discount in percent, for both currencies. VIPs get another 20 percent. Above 70 percent, they could therefore
    /// sell the item for more than they have paid.
    /// </summary>
    [Within(0, 70)]
    public float sale;

    /// <summary>The discount in coins, if it is larger than <see cref="sale"/>.</summary>
    public int coinSale;

    /// <summary>The discount in gems, if it is larger than <see cref="sale"/>.</summary>
    public int gemSale;

    /// <summary>Not used.</summary>
    public float showRate;
    public BonusItems items = new();

    /// <summary>Not used.</summary>
    public GameItemsType gameItemRate;

    /// <summary>Not used.</summary>
    public bool coinsOnly;
}
