namespace Tolvane.QV.Shop;

/// <summary>Things that are sold for gems or coins, a few at a time.</summary>
[Within(0)]
public sealed class ListSpecialOfferModel
{
    /// <summary>Seconds until others come.</summary>
    [Within(60)] public int timeReset = 43_200;
    public int numbItem;
    public List<SpecialOfferModel> listSpecialModel = [];
}

/// <summary>A thing with its price, which stands in <see cref="items"/>.</summary>
[Within(0)]
public sealed class SpecialOfferModel
{
    /// <summary>About what things that are sold for coins here would cost otherwise.</summary>
    const int GemsOfCoinOffer = 15;

    public int id;
    public GameItemsType itemRates;
    public BonusItems items = new();

    public bool ForGems => items.gemBuy > 0;
    public double Price => Math.Round((ForGems ? items.gemBuy : Worth.CoinsFor(items.coinBuy, GemsOfCoinOffer)) * (1 - items.sale / 100), MidpointRounding.AwayFromZero);
    public Reward Reward => Reward.Of(items);
}
