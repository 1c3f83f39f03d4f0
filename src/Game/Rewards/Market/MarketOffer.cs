namespace Tolvane.QV.Rewards;

/// <summary>An offer of the black market. The same item can cost coins in one offer and gems in another.</summary>
public sealed record MarketOffer(BlackMarketItemModel Item, bool CostsCoins)
{
    /// <summary>The number by which a price is divided to get the discount for VIPs.</summary>
    internal const int VipDiscountDivisor = 5;

    public Reward Reward => Reward.From(Item.items);

    /// <summary>The price that the player pays, in coins or gems, after all discounts.</summary>
    public double Price =>
        CostsCoins ? ApplyDiscount(GetCoinPrice(Item), Item.coinSale) : ApplyDiscount(Item.gem, Item.gemSale);

    /// <summary>The total discount on the price in percent, including the one for VIPs.</summary>
    public float DiscountPercent => Item.sale + (Player.IsVip ? 100f / VipDiscountDivisor : 0);

    /// <summary>
    /// Returns the price of a black market item in coins, without discounts. 0 if the item is sold only for gems.
    /// </summary>
    public static double GetCoinPrice(BlackMarketItemModel item) =>
        item.coins == 0 ? 0 : CurrencyValue.GetCoinPrice(item.coins, item.gem);

    /// <summary>Subtracts <paramref name="discount"/>, but at least the percentage that the offer shows.</summary>
    double ApplyDiscount(double price, int discount) =>
        Math.Max(
            0,
            price
                - Math.Max(discount, Math.Floor(price * Item.sale / 100))
                - (Player.IsVip ? Math.Floor(price / VipDiscountDivisor) : 0)
        );
}
