namespace Tolvane.QV.Battle;

/// <summary>The part of a hero's card for the weapon, with the damage that its next level adds.</summary>
public sealed class WeaponUpgradeCard : WeaponUpgradeWidget, IUpgradeOffer
{
    const float CardHeight = 112;
    const float CornerRadius = 22;

    readonly Label gainLabel = new("", Style.Value with { Size = 28 }) { ShrinksToFit = true };
    double damageGain;

    public WeaponUpgradeCard()
    {
        Height = CardHeight;
        Padding = new(14, 8);
        btnUpgrade.Height = 64;
        Add(
            new Row
            {
                Gap = 14,
                Children =
                [
                    imgItems,
                    new Column
                    {
                        Grow = 1,
                        CrossAlign = null,
                        Children = [gainLabel, btnUpgrade],
                    },
                ],
            }
        );
    }

    public bool IsRecommended { get; set; }
    public double EstimatedDamageGain =>
        curItem is { } item && btnUpgrade.IsAffordable ? damageGain * Player.scrap / item.NextLevelPrice : 0;

    /// <summary>
    /// Shows the damage that the next level of the weapon adds for a hero with the given <paramref name="attributes"/>.
    /// It is calculated with <paramref name="getDamagePerSecond"/>.
    /// </summary>
    public void Show(HeroData attributes, Func<HeroData, double> getDamagePerSecond)
    {
        if (curItem is not { } item)
            return;
        CheckUpgrade();
        var currentDamage = getDamagePerSecond(attributes);
        damageGain = getDamagePerSecond(attributes.WithWeaponUpgraded()) - currentDamage;
        gainLabel.Text = item.IsMaxLevel
            ? ""
            : $"{Texts.Localize("hero_dps_short")} <color=#8FF06A>+{MPHelper.FormatPercent(100 * damageGain / currentDamage)}</color>";
    }

    protected override void Paint(Painter painter)
    {
        if (IsRecommended)
            painter.DrawSelectionRing(Area, CornerRadius);
        painter.Fill(Area, Palette.Ink.MultiplyAlpha(0.8f), CornerRadius);
    }
}
