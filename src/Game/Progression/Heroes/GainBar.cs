namespace Tolvane.QV.Progression;

/// <summary>A value as it is, which then goes up or down to what it becomes.</summary>
sealed class GainBar : Widget
{
    public const float Seconds = 0.5f;

    /// <summary>The larger value leaves a little room in the bar.</summary>
    const float Full = 0.8f;

    readonly double now;
    readonly double then;
    readonly string unit;
    readonly CompareBar bar;
    readonly Label value = new("", Style.Body)
    {
        Literal = true,
        Align = 1,
        Width = 116,
        Fits = true,
    };
    readonly Label gain = new("", Style.Small)
    {
        Literal = true,
        Align = 1,
        Width = 92,
        Fits = true,
    };

    public GainBar(Sign sign, string name, double now, double then, string unit = "")
    {
        this.now = now;
        this.then = then;
        this.unit = unit;
        var share = Share(now);
        bar = new(share, share) { Grow = 1 };
        value.Text = Written(now);
        Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    new Image(sign, 52) { Solid = false },
                    new Label(name, Style.Soft)
                    {
                        Align = 0,
                        Width = 156,
                        Fits = true,
                    },
                    bar,
                    value,
                    gain,
                ],
            }
        );
    }

    float Share(double part) => Math.Max(now, then) is > 0 and var most ? Full * (float)(part / most) : Full;

    /// <summary>Small values, such as shots a second, change by fractions.</summary>
    string Written(double amount) =>
        (Math.Abs(amount) < 10 ? MPHelper.Short(amount) : MPHelper.FormatGameMoney(amount)) + unit;

    /// <summary>What changes when a hero becomes the other.</summary>
    public static IEnumerable<GainBar> Between(CharacterModel hero, CharacterModel next)
    {
        var now = new HeroData();
        var then = new HeroData();
        now.SetHeroModel(hero);
        then.SetHeroModel(next);
        return new GainBar[]
        {
            new("noto:red-heart", "blood", now.GetHeroBlood(), then.GetHeroBlood()),
            new("noto:shield", "armor", now.GetHeroArmor(), then.GetHeroArmor()),
            new("noto:collision", "damage", now.GetHeroDamage(), then.GetHeroDamage()),
            new(Signs.FireRate, "fire_rate", now.GetHeroAtkRate(), then.GetHeroAtkRate()),
            new("noto:dagger", "hero_crit_damage", now.GetHeroCrit(), then.GetHeroCrit(), "%"),
            new(
                "noto:chart-increasing",
                "hero_level_cap",
                HeroUpgrade.Row(hero).maxLevel,
                HeroUpgrade.Row(next).maxLevel
            ),
        }.Where(static bar => bar.Written(bar.now) != bar.Written(bar.then));
    }

    public void Fill()
    {
        Tween
            .Custom(
                this,
                Seconds,
                u =>
                {
                    var at = now + (then - now) * u;
                    bar.Then = Share(at);
                    value.Text = Written(at);
                }
            )
            .RealTime();
        (gain.Text, gain.Color) =
            then > now ? ("+" + Written(then - now), Palette.Good) : ("−" + Written(now - then), Palette.Bad);
    }
}
