namespace Tolvane.QV.Battle;

/// <summary>The coins earned in this battle, or what the mode pays instead. They can be spent after it, so a player who buys sees his purse.</summary>
public sealed class CoinGroup : Widget
{
    const float Swell = 1.12f;

    readonly CurrencyChip chip;
    (Icon Currency, double Amount) earned = (Icons.Coins, 0);
    (Icon Currency, double Amount) shown;

    /// <summary>Where flying coins go.</summary>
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

    public Icon Currency
    {
        get => earned.Currency;
        set => earned.Currency = value;
    }

    /// <summary>What the player pays with now, while he buys something.</summary>
    public Func<(Icon Currency, double Amount)?>? Balance { get; set; }

    public void SetText(double target)
    {
        earned.Amount = target;
        Show();
        if (target <= 0)
            return;
        Tween.Stop(chip);
        chip.UniformScale = Swell;
        chip.ScaleTo(1, 0.2f);
    }

    void Show()
    {
        var now = Balance?.Invoke() ?? earned;
        if (now == shown)
            return;
        shown = now;
        chip.Icon = now.Currency;
        chip.Amount.Text = MPHelper.FormatGameMoney(now.Amount);
    }

    sealed class Watch(CoinGroup counter) : Component
    {
        protected override void OnFrame() => counter.Show();
    }
}
