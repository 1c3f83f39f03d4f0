namespace Tolvane.QV.Battle;

/// <summary>A hero's weapon below his card, with what its next level adds to his damage.</summary>
public sealed class WeaponUpgradeCard : FieldedWeapon, IBargain
{
    const float High = 112;
    const float Round = 22;

    readonly Label adds = new("", Style.Value with { Size = 28 }) { Fits = true };
    double gain;

    public WeaponUpgradeCard()
    {
        Height = High;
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
                        Across = null,
                        Children = [adds, btnUpgrade],
                    },
                ],
            }
        );
    }

    public bool IsBest { get; set; }
    public double Worth => curItem is { } item && btnUpgrade.Affordable ? gain * Player.scrap / item.NextPrice : 0;

    /// <param name="stats">Of the hero as he fights now.</param>
    /// <param name="strength">What his kills make of them.</param>
    public void Show(HeroData stats, Func<HeroData, double> strength)
    {
        if (curItem is not { } item)
            return;
        CheckUpgrade();
        var now = strength(stats);
        gain = strength(stats.WithWeaponRaised()) - now;
        adds.Text = item.IsTopLevel
            ? ""
            : $"{Texts.Of("hero_dps_short")} <color=#8FF06A>+{MPHelper.Percent(100 * gain / now)}</color>";
    }

    protected override void Paint(Painter painter)
    {
        if (IsBest)
            painter.Ring(Area, Round);
        painter.Fill(Area, Palette.Ink.Fade(0.8f), Round);
    }
}
