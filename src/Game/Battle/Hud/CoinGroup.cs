namespace Tolvane.QV.Battle;

/// <summary>
/// The counter of the coins earned in this battle, or of the currency that the mode pays instead. While the player buys
/// upgrades, it shows the player's balance.
/// </summary>
public sealed class CoinGroup : Widget
{
    const float SwellScale = 1.12f;

    readonly CurrencyChip chip;
    (Icon Currency, double Amount) earned = (Icons.Coins, 0);
    (Icon Currency, double Amount) shown;

    /// <summary>The widget to which collected coins fly.</summary>
    public readonly Widget imgCoins;

    public CoinGroup()
    {
        Width = 226;
        Height = 72;
        Add(chip = new CurrencyChip(Icons.Coins, "0") { Width = 226 });
        imgCoins = Add(
            new Widget
            {
                Width = 44,
                Height = 72,
                Anchor = new(0, 0.5f),
            }
        );
        Components = [new Watch(this)];
    }

    /// <summary>The icon of the currency that the player earns in this battle.</summary>
    public Icon CurrencyIcon
    {
        get => earned.Currency;
        set => earned.Currency = value;
    }

    /// <summary>
    /// An optional callback that returns the currency and amount to show instead of the coins earned in this battle. If
    /// the callback returns null, the earned coins are shown.
    /// </summary>
    public Func<(Icon Currency, double Amount)?>? GetBalance { get; set; }

    /// <summary>Sets the amount that the player has earned in this battle. The counter is briefly enlarged.</summary>
    public void SetText(double earnedAmount)
    {
        earned.Amount = earnedAmount;
        Show();
        if (earnedAmount <= 0)
            return;
        Tween.Stop(chip);
        chip.UniformScale = SwellScale;
        chip.ScaleTo(1, 0.2f);
    }

    void Show()
    {
        var current = GetBalance?.Invoke() ?? earned;
        if (current == shown)
            return;
        shown = current;
        chip.Icon = current.Currency;
        chip.AmountLabel.Text = MPHelper.FormatGameMoney(current.Amount);
    }

    sealed class Watch(CoinGroup counter) : Component
    {
        protected override void OnFrame() => counter.Show();
    }
}
