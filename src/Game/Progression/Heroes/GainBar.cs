namespace Tolvane.QV.Progression;

/// <summary>A value as it is, which then grows to what it becomes.</summary>
sealed class GainBar : Widget
{
    public const float Seconds = 0.5f;
    /// <summary>The new value leaves a little room in the bar.</summary>
    const float Full = 0.8f;

    readonly double now, then;
    readonly CompareBar bar;
    readonly Label value = new("", Style.Body) { Literal = true, Align = 1, Width = 116, Fits = true }, gain = new("", Style.Small with { Color = Palette.Good }) { Literal = true, Align = 1, Width = 92, Fits = true };

    public GainBar(Sign sign, string name, double now, double then)
    {
        (this.now, this.then) = (now, then);
        var share = then > 0 ? Full * (float)(now / then) : Full;
        bar = new(share, share) { Grow = 1 };
        value.Text = MPHelper.FormatGameMoney(now);
        Add(new Row { Gap = 12, Children = [new Image(sign, 52) { Solid = false }, new Label(name, Style.Soft) { Align = 0, Width = 128, Fits = true }, bar, value, gain] });
    }
    bool Grows => then > now;

    /// <summary>What a hero gains when he becomes the other.</summary>
    public static IEnumerable<GainBar> Between(CharacterModel hero, CharacterModel next)
    {
        var (now, then) = (new HeroData(), new HeroData());
        now.SetHeroModel(hero);
        then.SetHeroModel(next);
        return new GainBar[]
        {
            new("noto:red-heart", "blood", now.GetHeroBlood(), then.GetHeroBlood()),
            new("noto:shield", "armor", now.GetHeroArmor(), then.GetHeroArmor()),
            new("noto:collision", "damage", now.GetHeroDamage(), then.GetHeroDamage()),
            new("noto:stopwatch", "fire_rate", now.GetHeroAtkRate(), then.GetHeroAtkRate()),
            new("noto:dagger", "hero_crit_damage", now.GetHeroCrit(), then.GetHeroCrit()),
            new("noto:rocket", "hero_level_cap", HeroUpgrade.Row(hero).maxLevel, HeroUpgrade.Row(next).maxLevel),
        }.Where(static bar => bar.Grows);
    }

    public void Fill()
    {
        var from = bar.Now;
        Tween.Custom(this, Seconds, u =>
        {
            bar.Then = from + (Full - from) * u;
            value.Text = MPHelper.FormatGameMoney(now + (then - now) * u);
        }).RealTime();
        gain.Text = "+" + MPHelper.FormatGameMoney(Math.Floor(then) - Math.Floor(now));
    }
}
