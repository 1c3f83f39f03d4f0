namespace Tolvane.QV.Battle;

/// <summary>The coins earned in this battle, or what the mode pays instead.</summary>
public sealed class CoinGroup : Widget
{
    const float Swell = 1.12f;

    readonly CurrencyChip chip;
    /// <summary>Where flying coins go.</summary>
    public readonly Widget imgCoins;

    public CoinGroup()
    {
        (Width, Height) = (226, 72);
        Add(chip = new CurrencyChip(Signs.Coins, "0") { Width = 226 });
        imgCoins = Add(new Widget { Width = 44, Height = 72, Anchor = new(0, 0.5f) });
    }

    public Sign Currency { set => chip.Sign = value; }

    public void SetText(double target)
    {
        chip.Amount.Text = MPHelper.FormatGameMoney(target);
        if (target <= 0) return;
        Tween.Stop(chip);
        chip.Zoom = Swell;
        chip.ScaleTo(1, 0.2f);
    }
}
