namespace Tolvane.QV.Rewards;

/// <summary>An offer on its shelf. Some of them cost coins this time, and gems another.</summary>
public sealed record MarketOffer(BlackMarketItemModel Item, bool ForCoins)
{
    /// <summary>VIPs pay a fifth less.</summary>
    internal const int VipShare = 5;

    public Reward Reward => Reward.Of(Item.items);
    public double Price => ForCoins ? Reduced(CoinPrice(Item), Item.coinSale) : Reduced(Item.gem, Item.gemSale);

    /// <summary>None for what costs only gems.</summary>
    public static double CoinPrice(BlackMarketItemModel item) =>
        item.coins == 0 ? 0 : Worth.CoinsFor(item.coins, item.gem);

    static double Reduced(double price, int off) =>
        Math.Max(0, price - off - (Player.IsVip ? Math.Floor(price / VipShare) : 0));
}
