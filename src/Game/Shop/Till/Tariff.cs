namespace Tolvane.QV.Shop;

/// <summary>A pack as the store sells it. Until the store has named its price, that of the catalogue stands there.</summary>
public sealed class Tariff(InAppModel pack)
{
    const int FullPercent = 100;

    public InAppModel Pack => pack;
    public string isoCurrencyCode { get; private set; } = "";
    public decimal storePrice { get; private set; }

    /// <summary>What the store asks, or nothing before it has answered.</summary>
    public string realPrice { get; private set; } = "";

    internal StoreProduct Product =>
        new(
            pack.storePackName,
            pack.ProductKind,
            (decimal)pack.priceUSD,
            Title: () => Texts.Localize(pack.Title),
            Days: pack.IsSubscription ? DevuriSubscriptionManager.GetDurationDays(pack.packID) : 0
        );

    public string Price => realPrice.Length > 0 ? realPrice : FormatDollars(pack.priceUSD);

    /// <summary>What it costs when it isn't on sale.</summary>
    public string GetFullPrice(float percent) =>
        realPrice.Length > 0
            ? FormatPrice(storePrice * FullPercent / (decimal)(FullPercent - percent))
            : FormatDollars(pack.priceUSD * FullPercent / (FullPercent - percent));

    /// <summary>For a pack on sale: that price crossed out, and how much less it costs.</summary>
    public string GetDiscountText(float percent) => $"<s>{GetFullPrice(percent)}</s>  <color=red>−{percent}%</color>";

    internal void Name(StoreProduct sold)
    {
        storePrice = sold.Price;
        isoCurrencyCode = sold.Currency;
        realPrice = FormatPrice(storePrice);
    }

    string FormatPrice(decimal price) => $"{Format(price)} {isoCurrencyCode}";

    static string FormatDollars(float price) => "$" + Format((decimal)price);

    /// <summary>With both digits of its cents, or none.</summary>
    static string Format(decimal price) =>
        Math.Round(price, 2) is var whole && whole == decimal.Truncate(whole)
            ? whole.ToString("0", Texts.NumberFormat)
            : whole.ToString("0.00", Texts.NumberFormat);
}
