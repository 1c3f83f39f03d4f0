namespace Tolvane.QV.Battle;

/// <summary>A card with a hero, the damage that the next level adds, and the hero's weapon below.</summary>
public sealed class HeroUpgradeCard : HeroUpgradeWidget, IUpgradeOffer
{
    const float CardHeight = 440;
    const float FigureScale = 0.66f;

    readonly Label strength = new("", Style.Value);

    /// <summary>The damage per second that the next upgrade adds.</summary>
    double damageGain;

    public HeroUpgradeCard(MainHeroIngame slot)
    {
        var hero = slot.mainHeroController!.CurHero!;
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
        Weapon.SetHero(hero, slot);
        SetHero(hero, slot);
    }

    public WeaponUpgradeCard Weapon { get; } = new();
    public bool IsRecommended { get; set; }
    public double EstimatedDamageGain => btnUpgrade.IsAffordable ? damageGain * Balance / totalGoldUpgrade : 0;

    private protected override void ShowDamagePerSecond(MainHeroIngameController fighter)
    {
        var currentDamage = GetDamagePerSecond(fighter.heroData, fighter);
        var newDamage = GetDamagePerSecond(fighter.heroData.WithExtraLevels(numbLevelUpgrade), fighter);
        damageGain = newDamage - currentDamage;
        strength.Text =
            $"{Texts.Localize("hero_dps_short")} {MPHelper.FormatGameMoney(currentDamage)}"
            + (IsMaxLevel ? "" : $" <color=#8FF06A>{FormatGain(currentDamage, newDamage)}</color>");
        Weapon.Show(fighter.heroData, stats => GetDamagePerSecond(stats, fighter));
    }

    /// <summary>
    /// Returns <paramref name="newDamage"/> as a string, such as "→ 1.5K". If <paramref name="currentDamage"/> is
    /// rounded to the same number, returns the gain in percent instead.
    /// </summary>
    static string FormatGain(double currentDamage, double newDamage)
    {
        var text = MPHelper.FormatGameMoney(newDamage);
        return text != MPHelper.FormatGameMoney(currentDamage)
            ? $"→ {text}"
            : $"+{MPHelper.FormatPercent(100 * (newDamage - currentDamage) / currentDamage)}";
    }

    protected override void Paint(Painter painter)
    {
        if (IsRecommended)
            painter.DrawSelectionRing(new(0, 0, Size.X, CardHeight), 34);
    }
}
