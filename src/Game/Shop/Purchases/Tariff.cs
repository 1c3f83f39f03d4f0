namespace Tolvane.QV.Shop;

/// <summary>
/// A pack with its price in the store. Until the store has reported the price, the one in the catalogue is used.
/// </summary>
public sealed class Tariff(InAppModel pack)
{
    const int FullPercent = 100;
    const int MinLargePrice = 100;

    public InAppModel Pack => pack;

    /// <summary>The code of the currency, such as "USD". Empty until the store has reported the price.</summary>
    public string isoCurrencyCode { get; private set; } = "";

    /// <summary>The price in the store, or 0 until the store has reported it.</summary>
    public decimal storePrice { get; private set; }

    /// <summary>The price in the store as text. Empty until the store has reported it.</summary>
    public string realPrice => isoCurrencyCode.Length > 0 ? FormatPrice(storePrice) : "";

    /// <summary>The ID, price and title with which the pack is registered in the store.</summary>
    internal StoreProduct Product =>
        new(
            pack.storePackName,
            pack.ProductKind,
            (decimal)pack.priceUSD,
            Title: () => Texts.Localize(pack.Title),
            Days: pack.IsSubscription ? DevuriSubscriptionManager.GetDurationDays(pack.packID) : 0
        );

    /// <summary>The current price as text with its currency, such as "4.99 EUR".</summary>
    public string Price => realPrice.Length > 0 ? realPrice : FormatDollars(pack.priceUSD);

    /// <summary>
    /// Returns the price before a discount as text with its currency. <paramref name="discountPercent"/> is the
    /// discount that the current price already includes.
    /// </summary>
    public string GetPriceBeforeDiscount(float discountPercent) =>
        realPrice.Length > 0
            ? FormatPrice(GetStorePriceBeforeDiscount((decimal)discountPercent))
            : FormatDollars(pack.priceUSD * FullPercent / (FullPercent - discountPercent));

    /// <summary>
    /// Returns the crossed-out price before the discount, followed by the discount, such as "$9.99 −50%".
    /// </summary>
    public string GetDiscountText(float discountPercent) =>
        $"<s>{GetPriceBeforeDiscount(discountPercent)}</s>  <color=red>−{discountPercent}%</color>";

    /// <summary>
    /// Replaces the price from the catalogue with the price and currency that the store has reported.
    /// </summary>
    internal void SetStorePrice(StoreProduct product)
    {
        storePrice = product.Price;
        isoCurrencyCode = product.Currency;
    }

    decimal GetStorePriceBeforeDiscount(decimal discountPercent)
    {
        var price = storePrice * FullPercent / (FullPercent - discountPercent);
        // Many currencies with large amounts, such as the yen, have no decimal places.
        return storePrice >= MinLargePrice && storePrice == decimal.Truncate(storePrice) ? Math.Round(price) : price;
    }

    string FormatPrice(decimal price) => $"{Format(price)} {isoCurrencyCode}";

    static string FormatDollars(float price) => "$" + Format((decimal)price);

    /// <summary>
    /// Returns a price as text without a currency. It has two decimal places, or none if it is a whole number.
    /// </summary>
    static string Format(decimal price)
    {
        var rounded = Math.Round(price, 2);
        var isWhole = rounded == decimal.Truncate(rounded);
        return rounded.ToString(isWhole ? "#,0" : "#,0.00", Texts.NumberFormat);
    }
}
