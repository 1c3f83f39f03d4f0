namespace Tolvane.QV.Rewards;

/// <summary>An offer on its shelf. Some of them cost coins this time, and gems another.</summary>
public sealed record MarketOffer(BlackMarketItemModel Item, bool ForCoins)
{
    /// <summary>VIPs pay a fifth less.</summary>
    const int VipShare = 5;

    public Reward Reward => Reward.Of(Item.items);
    public int Price => ForCoins ? Reduced(Item.coins, Item.coinSale) : Reduced(Item.gem, Item.gemSale);
    static int Reduced(int price, int off) => Math.Max(0, price - off - (Player.IsVip ? price / VipShare : 0));
}
