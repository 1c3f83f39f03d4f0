namespace Tolvane.QV.Progression;

/// <summary>
/// A bar that compares a stat before and after an upgrade. It shows the old value until <see cref="Animate"/> is
/// called.
/// </summary>
sealed class GainBar : Widget
{
    public const float Seconds = 0.5f;

    /// <summary>The fraction of the bar that the larger value fills.</summary>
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

    public GainBar(Icon icon, string name, double oldValue, double newValue, string unit = "")
    {
        this.oldValue = oldValue;
        this.newValue = newValue;
        this.unit = unit;
        var share = GetFill(oldValue);
        bar = new(share, share) { Grow = 1 };
        value.Text = Format(oldValue);
        Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    new Image(icon, 52) { BlocksTouches = false },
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

    float GetFill(double amount) =>
        Math.Max(oldValue, newValue) is > 0 and var max ? MaxFill * (float)(amount / max) : MaxFill;

    /// <summary>Returns a value of the stat as text with its unit. Only values below 10 have decimals.</summary>
    string Format(double value) =>
        (Math.Abs(value) < 10 ? MPHelper.FormatShort(value) : MPHelper.FormatGameMoney(value)) + unit;

    /// <summary>
    /// Creates a bar for each stat that changes when a hero evolves. <paramref name="evolvedHero"/> is the same hero
    /// with the new star.
    /// </summary>
    public static IEnumerable<GainBar> CreateComparison(CharacterModel hero, CharacterModel evolvedHero)
    {
        var oldStats = new HeroData();
        var newStats = new HeroData();
        oldStats.SetHeroModel(hero);
        newStats.SetHeroModel(evolvedHero);
        return new GainBar[]
        {
            new("noto:red-heart", "blood", oldStats.GetHeroBlood(), newStats.GetHeroBlood()),
            new("noto:shield", "armor", oldStats.GetHeroArmor(), newStats.GetHeroArmor()),
            new("noto:collision", "damage", oldStats.GetHeroDamage(), newStats.GetHeroDamage()),
            new(Icons.FireRate, "fire_rate", oldStats.GetHeroAtkRate(), newStats.GetHeroAtkRate()),
            new("noto:dagger", "hero_crit_damage", oldStats.GetHeroCrit(), newStats.GetHeroCrit(), "%"),
            new(
                "noto:chart-increasing",
                "hero_level_cap",
                HeroUpgrade.GetEvolution(hero).maxLevel,
                HeroUpgrade.GetEvolution(evolvedHero).maxLevel
            ),
        }
            // Leave out health and armour for allies, because nothing can hurt them.
            .Skip(hero.isSupport ? 2 : 0)
            .Where(static bar => bar.Format(bar.oldValue) != bar.Format(bar.newValue));
    }

    /// <summary>
    /// Moves the bar from the old value of the stat to the new one, and shows the difference as text.
    /// </summary>
    public void Animate()
    {
        Tween
            .Custom(
                this,
                Seconds,
                u =>
                {
                    var displayed = oldValue + (newValue - oldValue) * u;
                    bar.NewValue = GetFill(displayed);
                    value.Text = Format(displayed);
                }
            )
            .InRealTime();
        (gain.Text, gain.Color) =
            newValue > oldValue
                ? ("+" + Format(newValue - oldValue), Palette.Good)
                : ("−" + Format(oldValue - newValue), Palette.Bad);
    }
}
