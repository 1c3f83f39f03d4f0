namespace Tolvane.QV.Platform;

/// <summary>
/// A button that shows its price below its text. If the player can't afford the price, the button looks disabled but
/// still reacts to clicks, so that the game can show what is missing.
/// </summary>
public class PriceButton : AmountButton
{
    /// <summary>Whether all prices are in currencies that refill over time.</summary>
    bool refillsOverTime = true;

    public PriceButton(string text, params ReadOnlySpan<Price> prices)
        : base(text) => Prices = [.. prices];

    /// <summary>
    /// The price to show, as one amount for each currency that the player must pay. The button only shows the price, so
    /// <see cref="Pressable.Clicked"/> must charge the player.
    /// </summary>
    public IReadOnlyList<Price> Prices
    {
        get;
        set
        {
            field = value;
            refillsOverTime = value.All(static price =>
                price.Icon == Icons.Energy || price.Icon == Icons.BossTicket || price.Icon == Icons.Draws
            );
            ShowAmounts(value);
        }
    } = [];

    /// <summary>
    /// Whether the player can pay the price. The button doesn't check this, so the game must set it. If it is false,
    /// the button looks disabled but still reacts to clicks.
    /// </summary>
    public bool IsAffordable
    {
        get => !IsUnavailable;
        set => IsUnavailable = !value;
    }

    // All buttons that spend a limited currency have the same colour.
    private protected override ButtonKind DisplayedKind => refillsOverTime ? Kind : ButtonKind.Secondary;

    /// <summary>
    /// A callback that returns the current price and the player's balance. Set it for a button that buys repeatedly
    /// while held down. The purchases then stop when the price has doubled since the first one and is above 1% of the
    /// balance. With null, they stop only when the button is released or the player can't pay.
    /// </summary>
    public Func<(double Price, double Balance)>? GetPriceAndBalance { get; set; }

    /// <summary>The fraction of the balance up to which a price is negligible.</summary>
    const double SmallChangeFraction = 0.01;

    /// <summary>The price at which the repetition of the current press stops.</summary>
    double maxRepeatPrice;

    private protected override void OnRepeat(bool isFirst)
    {
        if (isFirst && GetPriceAndBalance?.Invoke() is var (price, balance))
            maxRepeatPrice = Math.Max(2 * price, SmallChangeFraction * balance);
        if (isFirst || GetPriceAndBalance is null || GetPriceAndBalance().Price < maxRepeatPrice)
            base.OnRepeat(isFirst);
    }
}
