using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>Things that are sold for gems or coins, a few at a time.</summary>
[Within(0)]
public sealed class ListSpecialOfferModel
{
    /// <summary>Seconds until others come.</summary>
    [Within(60)]
    public int timeReset = 43_200;
    public int numbItem;
    public List<SpecialOfferModel> listSpecialModel = [];
}

/// <summary>
/// A thing with its price, which stands in <see cref="items"/>. Boxes and the goods of the black market, which are named by
/// their number there, cost what they cost at home, less this offer's reduction.
/// </summary>
[Within(0)]
public sealed class SpecialOfferModel
{
    /// <summary>About what things that are sold for coins here would cost otherwise.</summary>
    const int GemsOfCoinOffer = 15;

    public int id;
    public GameItemsType itemRates;
    public BonusItems items = new();

    TreaSureModel? Box =>
        items.bonusItemTypes == Kind.LootBox ? LootBoxManager.GetInstance().GetTreaSureModelWithID(items.itemID) : null;
    BlackMarketItemModel? Goods =>
        items.bonusItemTypes == Kind.BlackMarketItem
            ? BlackMarketManager.GetInstance().GetBlackMarketItemWithID(items.itemID)
            : null;

    public bool CostsGems => FullPrice.Gems > 0;
    public double Price =>
        Math.Round(
            (CostsGems ? FullPrice.Gems : FullPrice.Coins) * (1 - items.sale / 100),
            MidpointRounding.AwayFromZero
        );
    public Reward Reward => Reward.From(items);
    public RewardView? View =>
        Reward.View is { } view && Box is { } box ? view with { Icon = box.Picture, Name = box.name } : Reward.View;

    (double Gems, double Coins) FullPrice =>
        this switch
        {
            { Box: { } box } => (box.x1Gem * items.numbItems, box.x1Coin * items.numbItems),
            { Goods: { } goods } => (
                (goods.gem - goods.gemSale) * items.numbItems,
                (MarketOffer.GetCoinPrice(goods) - goods.coinSale) * items.numbItems
            ),
            _ => (items.gemBuy, CurrencyValue.GetCoinPrice(items.coinBuy, GemsOfCoinOffer)),
        };

    /// <summary>Gives what was paid. A box is opened at once.</summary>
    public void Deliver()
    {
        if (Box is { } box)
            BoxOpening.Open(box, (int)items.numbItems);
        else
            Reward.GiveAndShow([Reward], CurrencySource.Other);
    }
}
