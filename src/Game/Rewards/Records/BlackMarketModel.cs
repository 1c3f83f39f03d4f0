namespace Tolvane.QV.Rewards;

[Within(0)]
public sealed class BlackMarketModel
{
    /// <summary>Seconds until new offers come.</summary>
    public int resetTime;

    /// <summary>Gems for new offers at once; the price is multiplied after each time.</summary>
    public int resetCost,
        nextResetCost;
    public int defaultSlot;
    public int slotExpand;
    public List<BlackMarketSlotPurchaseModel> listSlotPruchase = [];
    public List<BlackMarketItemModel> listItems = [];
}

[Within(0)]
public sealed class BlackMarketSlotPurchaseModel
{
    public int slotID;
    public int coins;
    public int gem;
}

[Within(0)]
public sealed class BlackMarketItemModel
{
    public int itemID;
    public int coins;
    public int gem;

    [Within(0, 99)]
    public float sale;
    public int coinSale;
    public int gemSale;
    public float showRate;
    public BonusItems items = new();
    public GameItemsType gameItemRate;
    public bool coinsOnly;
}
