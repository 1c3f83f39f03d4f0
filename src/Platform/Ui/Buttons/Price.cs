namespace Tolvane.QV.Platform;

/// <summary>An amount of a currency, formatted for display.</summary>
/// <param name="Icon">The icon of the currency.</param>
public readonly record struct Price(Icon Icon, string Amount)
{
    /// <summary>Returns the price for use in a text, with a tag for the icon.</summary>
    public override string ToString() => $"{Icons.GetTag(Icon)} {Amount}";

    /// <summary>Returns several prices as one string, each with a tag for the icon of its currency.</summary>
    public static string Format(IEnumerable<Price> prices) => string.Join("  ", prices);
}
