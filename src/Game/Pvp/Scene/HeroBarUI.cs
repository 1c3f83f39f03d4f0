namespace Tolvane.QV.Pvp;

/// <summary>
/// The bars above a fighter, which show the hit points, the skill cooldown and the ammunition. A clone has only one
/// bar, which shows its remaining lifetime.
/// </summary>
sealed class HeroBarUI(HeroPvpInGameControl hero) : Node("Bars")
{
    const float Width = 1.5f;
    const float HealthHeight = 0.17f;
    const float ThinHeight = 0.09f;
    const float BorderWidth = 0.04f;
    const float Gap = 0.07f;
    static readonly Color mine = Style.HealthColor;
    static readonly Color rival = Palette.Red;
    static readonly Color mana = Palette.Ice;
    static readonly Color shots = Style.ProgressColor;

    protected override void Paint(Painter painter)
    {
        var top = 0f;
        Bar(
            hero is PvpHeroJokerClone clone ? clone.TimeFractionLeft : (float)(hero.curBlood / hero.startBlood),
            HealthHeight,
            hero.heroType == PvpHeroType.Player ? mine : rival
        );
        if (hero.SkillCharge is { } charge)
            Bar(charge, ThinHeight, mana);
        if (hero.capBullet > 0 && !hero.IsClone)
            Bar(hero.ReloadProgress ?? 1 - hero.curNumbBullet / (float)hero.capBullet, ThinHeight, shots);

        void Bar(float value, float height, Color color)
        {
            var track = new Rect(-Width / 2, top - height, Width, height);
            painter.Fill(track.Expanded(BorderWidth), Palette.Ink, height / 2 + BorderWidth);
            if (value > 0)
                painter.Fill(
                    track with
                    {
                        Width = Math.Max(height, Width * Math.Clamp(value, 0, 1)),
                    },
                    color,
                    height / 2
                );
            top -= height + Gap;
        }
    }
}
