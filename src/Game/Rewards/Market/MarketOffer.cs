namespace Tolvane.QV.Rewards;

/// <summary>An offer on its shelf. Some of them cost coins this time, and gems another.</summary>
public sealed record MarketOffer(BlackMarketItemModel Item, bool CostsCoins)
{
    /// <summary>VIPs pay a fifth less.</summary>
    internal const int VipDiscountDivisor = 5;

    public Reward Reward => Reward.From(Item.items);
    public double Price =>
        CostsCoins ? ApplyDiscount(GetCoinPrice(Item), Item.coinSale) : ApplyDiscount(Item.gem, Item.gemSale);

    /// <summary>None for what costs only gems.</summary>
    public static double GetCoinPrice(BlackMarketItemModel item) =>
        item.coins == 0 ? 0 : CurrencyValue.GetCoinPrice(item.coins, item.gem);

    static double ApplyDiscount(double price, int off) =>
        Math.Max(0, price - off - (Player.IsVip ? Math.Floor(price / VipDiscountDivisor) : 0));
}
