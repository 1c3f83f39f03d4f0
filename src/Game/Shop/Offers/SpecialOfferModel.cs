using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>The design data of the special offers.</summary>
[Within(0)]
public sealed class ListSpecialOfferModel
{
    /// <summary>The time in seconds until the offers are replaced.</summary>
    [Within(60)]
    public int timeReset = 43_200;

    /// <summary>The number of offers at a time.</summary>
    public int numbItem;
    public List<SpecialOfferModel> listSpecialModel = [];
}

/// <summary>
/// A special offer. The reward and its price are in <see cref="items"/>. Boxes and items of the black market have their
/// normal price instead, with the discount of this offer.
/// </summary>
[Within(0)]
public sealed class SpecialOfferModel
{
    /// <summary>The typical price in gems of the rewards that are sold for coins.</summary>
    const int GemsOfCoinOffer = 15;

    public int id;

    /// <summary>Not used.</summary>
    public GameItemsType itemRates;
    public BonusItems items = new();

    TreaSureModel? Box =>
        items.bonusItemTypes == Kind.LootBox ? LootBoxManager.GetInstance().GetTreaSureModelWithID(items.itemID) : null;
    BlackMarketItemModel? Goods =>
        items.bonusItemTypes == Kind.BlackMarketItem
            ? BlackMarketManager.GetInstance().GetBlackMarketItemWithID(items.itemID)
            : null;

    /// <summary>Whether the offer costs gems. If not, it costs coins.</summary>
    public bool CostsGems => FullPrice.Gems > 0;

    /// <summary>The price after the discount, in gems if <see cref="CostsGems"/> is true, otherwise in coins.</summary>
    public double Price =>
        Math.Round(
            (CostsGems ? FullPrice.Gems : FullPrice.Coins) * (1 - items.sale / 100),
            MidpointRounding.AwayFromZero
        );
    public Reward Reward => Reward.From(items);

    /// <summary>
    /// The icon, name and amount of the reward for display, or null if the reward doesn't exist. A loot box is shown as
    /// a box, not as the key that opens it.
    /// </summary>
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

    /// <summary>
    /// Gives the reward of this offer to the player, who must already have paid. Loot boxes are opened immediately.
    /// </summary>
    public void Deliver()
    {
        if (Box is { } box)
            BoxOpening.Open(box, (int)items.numbItems);
        else
            Reward.GiveAndShow([Reward], CurrencySource.Other);
    }
}
