namespace Tolvane.QV.Battle;

/// <summary>A hero as large as a card, with what his next level brings, and his weapon below.</summary>
public sealed class HeroUpgradeCard : FieldedHero, IUpgradeOffer
{
    const float Tall = 440;
    const float Figure = 0.66f;

    readonly Label strength = new("", Style.Value);

    /// <summary>Damage that the next level adds.</summary>
    double damageGain;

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
                CrossAlign = null,
                Children = [card, Weapon],
            }
        );
        Weapon.SetHero(hero, place);
        SetHero(hero, place);
    }

    public WeaponUpgradeCard Weapon { get; } = new();
    public bool IsRecommended { get; set; }
    public double GainForBalance => btnUpgrade.Affordable ? damageGain * Balance / totalGoldUpgrade : 0;

    private protected override void ShowStrength(MainHeroIngameController fighter)
    {
        var now = GetDamagePerSecond(fighter.heroData, fighter);
        var then = GetDamagePerSecond(fighter.heroData.WithExtraLevels(numbLevelUpgrade), fighter);
        damageGain = then - now;
        strength.Text =
            $"{Texts.Localize("hero_dps_short")} {MPHelper.FormatGameMoney(now)}"
            + (IsMaxLevel ? "" : $" <color=#8FF06A>{FormatGain(now, then)}</color>");
        Weapon.Show(fighter.heroData, stats => GetDamagePerSecond(stats, fighter));
    }

    /// <summary>Late in the game a level is too little to change how the number reads.</summary>
    static string FormatGain(double now, double then) =>
        MPHelper.FormatGameMoney(then) is var written && written != MPHelper.FormatGameMoney(now)
            ? $"→ {written}"
            : $"+{MPHelper.FormatPercent(100 * (then - now) / now)}";

    protected override void Paint(Painter painter)
    {
        if (IsRecommended)
            painter.DrawSelectionRing(new(0, 0, Size.X, Tall), 34);
    }
}
