namespace Tolvane.QV.Shop;

/// <summary>A pack as the store sells it. Until the store has named its price, that of the catalogue stands there.</summary>
public sealed class Tariff(InAppModel pack)
{
    const int Whole = 100;

    public InAppModel Pack => pack;
    public string isoCurrencyCode { get; private set; } = "";
    public decimal storePrice { get; private set; }

    /// <summary>What the store asks, or nothing before it has answered.</summary>
    public string realPrice { get; private set; } = "";

    internal StoreProduct Product =>
        new(
            pack.storePackName,
            pack.Sort,
            (decimal)pack.priceUSD,
            Title: () => Texts.Of(pack.Title),
            Days: pack.IsSubscription ? DevuriSubscriptionManager.DaysOf(pack.packID) : 0
        );

    public string Price => realPrice.Length > 0 ? realPrice : Dollars(pack.priceUSD);

    /// <summary>What it costs when it isn't on sale.</summary>
    public string FullPrice(float percent) =>
        realPrice.Length > 0
            ? Text(storePrice * Whole / (decimal)(Whole - percent))
            : Dollars(pack.priceUSD * Whole / (Whole - percent));

    /// <summary>For a pack on sale: that price crossed out, and how much less it costs.</summary>
    public string Reduction(float percent) => $"<s>{FullPrice(percent)}</s>  <color=red>−{percent}%</color>";

    internal void Name(StoreProduct sold)
    {
        storePrice = sold.Price;
        isoCurrencyCode = sold.Currency;
        realPrice = Text(storePrice);
    }

    string Text(decimal price) => $"{Written(price)} {isoCurrencyCode}";

    static string Dollars(float price) => "$" + Written((decimal)price);

    /// <summary>With both digits of its cents, or none.</summary>
    static string Written(decimal price) =>
        Math.Round(price, 2) is var whole && whole == decimal.Truncate(whole)
            ? whole.ToString("0", Texts.Numbers)
            : whole.ToString("0.00", Texts.Numbers);
}
