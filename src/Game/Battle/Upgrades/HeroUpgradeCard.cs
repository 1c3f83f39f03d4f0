namespace Tolvane.QV.Battle;

/// <summary>A card with a hero, the damage that the next level adds, and the hero's weapon below.</summary>
public sealed class HeroUpgradeCard : FieldedHero, IUpgradeOffer
{
    const float CardHeight = 440;
    const float FigureScale = 0.66f;

    readonly Label strength = new("", Style.Value);

    /// <summary>The damage per second that the next upgrade adds.</summary>
    double damageGain;

    public HeroUpgradeCard(MainHeroIngame place)
    {
        var hero = place.mainHeroController!.CurHero!;
        var figure = new HeroOutGameUI(FigureScale);
        figure.setHeroData(hero);
        var card = new FigureCard(figure, hero.name) { Height = CardHeight, Rarity = (Rarity)hero.gameItemType };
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
    public double GainForBalance => btnUpgrade.IsAffordable ? damageGain * Balance / totalGoldUpgrade : 0;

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

    /// <summary>
    /// Returns the text for a higher damage. If the rounded number wouldn't change, it shows the gain in percent.
    /// </summary>
    static string FormatGain(double now, double then) =>
        MPHelper.FormatGameMoney(then) is var written && written != MPHelper.FormatGameMoney(now)
            ? $"→ {written}"
            : $"+{MPHelper.FormatPercent(100 * (then - now) / now)}";

    protected override void Paint(Painter painter)
    {
        if (IsRecommended)
            painter.DrawSelectionRing(new(0, 0, Size.X, CardHeight), 34);
    }
}
