namespace Tolvane.QV.Platform;

public readonly record struct Price(Icon Icon, string Amount)
{
    /// <summary>For texts.</summary>
    public override string ToString() => $"{Icons.Format(Icon)} {Amount}";

    public static string Format(IEnumerable<Price> prices) => string.Join("  ", prices);
}

/// <summary>A button that costs something: what it does, and below it the prices. Too dear, it looks disabled but answers, so that it can say why.</summary>
public class PriceButton : AmountButton
{
    /// <summary>What it costs comes back by itself.</summary>
    bool refillsByItself = true;

    public PriceButton(string word, params ReadOnlySpan<Price> prices)
        : base(word) => Prices = [.. prices];

    public IReadOnlyList<Price> Prices
    {
        get;
        set
        {
            field = value;
            refillsByItself = value.All(static price =>
                price.Icon == Icons.Energy || price.Icon == Icons.BossTicket || price.Icon == Icons.Draws
            );
            Show(value);
        }
    } = [];
    public bool Affordable
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = true;
    protected override bool IsUnavailable => !Affordable;

    /// <summary>What costs something looks the same everywhere, but for tickets, energy and draws.</summary>
    private protected override ButtonKind DisplayedKind => refillsByItself ? Kind : ButtonKind.Secondary;

    /// <summary>What it costs now and what the player has, for a button that can be held: a long press must not empty the purse, so it stops once the price has doubled and is no small change any more.</summary>
    public Func<(double Price, double Purse)>? PriceAndBalance { get; set; }
    const double SmallChange = 0.01;

    public static bool IsSmallChange(double price, double purse) => price <= SmallChange * purse;

    double end;

    private protected override void OnRepeat(bool first)
    {
        if (first && PriceAndBalance?.Invoke() is var (price, purse))
            end = Math.Max(2 * price, SmallChange * purse);
        if (first || PriceAndBalance is null || PriceAndBalance().Price < end)
            base.OnRepeat(first);
    }
}
