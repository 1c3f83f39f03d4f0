namespace Tolvane.QV.Rewards;

/// <summary>An offer of the black market. The same item can cost coins in one offer and gems in another.</summary>
public sealed record MarketOffer(BlackMarketItemModel Item, bool CostsCoins)
{
    /// <summary>The number by which a price is divided to get the discount for VIPs.</summary>
    internal const int VipDiscountDivisor = 5;

    public Reward Reward => Reward.From(Item.items);

    /// <summary>The price in coins or gems, with all discounts.</summary>
    public double Price =>
        CostsCoins ? ApplyDiscount(GetCoinPrice(Item), Item.coinSale) : ApplyDiscount(Item.gem, Item.gemSale);

    /// <summary>Returns the price of an item in coins, without discounts. 0 if it costs only gems.</summary>
    public static double GetCoinPrice(BlackMarketItemModel item) =>
        item.coins == 0 ? 0 : CurrencyValue.GetCoinPrice(item.coins, item.gem);

    static double ApplyDiscount(double price, int discount) =>
        Math.Max(0, price - discount - (Player.IsVip ? Math.Floor(price / VipDiscountDivisor) : 0));
}
