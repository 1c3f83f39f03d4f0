namespace Tolvane.QV.Progression;

/// <summary>
/// A bar that compares a stat before and after an upgrade. It shows the old value until <see cref="Animate"/> is
/// called.
/// </summary>
sealed class GainBar : Widget
{
    public const float Seconds = 0.5f;

    /// <summary>The share of the bar that the larger value fills.</summary>
    const float MaxFill = 0.8f;

    readonly double oldValue;
    readonly double newValue;
    readonly string unit;
    readonly CompareBar bar;
    readonly Label value = new("", Style.Body)
    {
        IsLiteral = true,
        Align = 1,
        Width = 116,
        ShrinksToFit = true,
    };
    readonly Label gain = new("", Style.Small)
    {
        IsLiteral = true,
        Align = 1,
        Width = 92,
        ShrinksToFit = true,
    };

    public GainBar(Icon sign, string name, double now, double then, string unit = "")
    {
        this.oldValue = now;
        this.newValue = then;
        this.unit = unit;
        var share = GetFill(now);
        bar = new(share, share) { Grow = 1 };
        value.Text = Format(now);
        Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    new Image(sign, 52) { BlocksTouches = false },
                    new Label(name, Style.Soft)
                    {
                        Align = 0,
                        Width = 156,
                        ShrinksToFit = true,
                    },
                    bar,
                    value,
                    gain,
                ],
            }
        );
    }

    float GetFill(double part) =>
        Math.Max(oldValue, newValue) is > 0 and var most ? MaxFill * (float)(part / most) : MaxFill;

    /// <summary>Formats a value. Values below 10 have decimals, because they change by fractions.</summary>
    string Format(double amount) =>
        (Math.Abs(amount) < 10 ? MPHelper.FormatShort(amount) : MPHelper.FormatGameMoney(amount)) + unit;

    /// <summary>Creates a bar for each stat that differs between two versions of a hero.</summary>
    public static IEnumerable<GainBar> CreateComparison(CharacterModel hero, CharacterModel next)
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
            new(Icons.FireRate, "fire_rate", now.GetHeroAtkRate(), then.GetHeroAtkRate()),
            new("noto:dagger", "hero_crit_damage", now.GetHeroCrit(), then.GetHeroCrit(), "%"),
            new(
                "noto:chart-increasing",
                "hero_level_cap",
                HeroUpgrade.GetEvolution(hero).maxLevel,
                HeroUpgrade.GetEvolution(next).maxLevel
            ),
        }.Where(static bar => bar.Format(bar.oldValue) != bar.Format(bar.newValue));
    }

    /// <summary>Moves the bar from the old value to the new one and shows the difference.</summary>
    public void Animate()
    {
        Tween
            .Custom(
                this,
                Seconds,
                u =>
                {
                    var at = oldValue + (newValue - oldValue) * u;
                    bar.Next = GetFill(at);
                    value.Text = Format(at);
                }
            )
            .InRealTime();
        (gain.Text, gain.Color) =
            newValue > oldValue
                ? ("+" + Format(newValue - oldValue), Palette.Good)
                : ("−" + Format(oldValue - newValue), Palette.Bad);
    }
}
