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
    public int id;
    public GameItemsType itemRates;
    public BonusItems items = new();

    public bool ForGems => items.gemBuy > 0;
    public int Price => (int)Math.Round((ForGems ? items.gemBuy : items.coinBuy) * (1 - items.sale / 100), MidpointRounding.AwayFromZero);
    public Reward Reward => Reward.Of(items);
}
