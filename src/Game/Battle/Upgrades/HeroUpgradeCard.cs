namespace Tolvane.QV.Battle;

/// <summary>A hero as large as a card, with what his next level brings, and his weapon below.</summary>
public sealed class HeroUpgradeCard : FieldedHero, IBargain
{
    const float Tall = 440;
    const float Figure = 0.66f;

    readonly Label strength = new("", Style.Value);

    /// <summary>Damage that the next level adds.</summary>
    double gain;

    public HeroUpgradeCard(MainHeroIngame place)
    {
        var hero = place.mainHeroController!.CurHero!;
        var figure = new HeroOutGameUI(Figure);
        figure.setHeroData(hero);
        var card = new FigureCard(figure, hero.name) { Height = Tall, Rarity = (Rarity)hero.gameItemType };
        card.Body.Gap = 2;
        btnUpgrade.Height = 84;
        btnUpgrade.Width = 300;
        card.Body.Add(strength);
        card.Body.Add(btnUpgrade);
        Add(
            new Column
            {
                Gap = 18,
                Across = null,
                Children = [card, Weapon],
            }
        );
        Weapon.SetHero(hero, place);
        SetHero(hero, place);
    }

    public WeaponUpgradeCard Weapon { get; } = new();
    public bool IsBest { get; set; }
    public double Worth => btnUpgrade.Affordable ? gain * Held / totalGoldUpgrade : 0;

    private protected override void ShowStrength(MainHeroIngameController fighter)
    {
        var now = Strength(fighter.heroData, fighter);
        var then = Strength(fighter.heroData.After(numbLevelUpgrade), fighter);
        gain = then - now;
        strength.Text =
            $"{Texts.Of("hero_dps_short")} {MPHelper.FormatGameMoney(now)}"
            + (IsFull ? "" : $" <color=#8FF06A>{Growth(now, then)}</color>");
        Weapon.Show(fighter.heroData, stats => Strength(stats, fighter));
    }

    /// <summary>Late in the game a level is too little to change how the number reads.</summary>
    static string Growth(double now, double then) =>
        MPHelper.FormatGameMoney(then) is var written && written != MPHelper.FormatGameMoney(now)
            ? $"→ {written}"
            : $"+{MPHelper.Percent(100 * (then - now) / now)}";

    protected override void Paint(Painter painter)
    {
        if (IsBest)
            painter.Ring(new(0, 0, Size.X, Tall), 34);
    }
}
