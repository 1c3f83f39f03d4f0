namespace Tolvane.QV.Battle;

/// <summary>A hero as large as a card, with what his next level brings.</summary>
sealed class HeroUpgradeCard : FieldedHero
{
    const float Tall = 480, Figure = 0.95f;

    readonly Label strength = new("", Style.Value);
    /// <summary>Damage that the next level adds.</summary>
    double gain;

    public HeroUpgradeCard(MainHeroIngame place)
    {
        var hero = place.mainHeroController!.CurHero!;
        var figure = new HeroOutGameUI(Figure);
        figure.setHeroData(hero);
        var card = new FigureCard(figure, hero.name) { Height = Tall, Rarity = (Rarity)hero.gameItemType };
        (card.Body.Gap, btnUpgrade.Height, btnUpgrade.Width) = (2, 84, 300);
        card.Body.Add(strength);
        card.Body.Add(btnUpgrade);
        Add(card);
        SetHero(hero, place);
    }

    /// <summary>The most damage for its price: a gold ring recommends it.</summary>
    public bool IsBest { get; set; }
    /// <summary>Nothing for what the player can't have now.</summary>
    public double Worth => btnUpgrade.Affordable ? gain / totalGoldUpgrade : 0;

    private protected override void ShowStrength(MainHeroIngameController fighter)
    {
        var (now, then) = (Strength(fighter.heroData, fighter), Strength(fighter.heroData.After(numbLevelUpgrade), fighter));
        gain = then - now;
        strength.Text = $"{Texts.Of("hero_dps_short")} {MPHelper.FormatGameMoney(now)}" + (IsFull ? "" : $" <color=#8FF06A>→ {MPHelper.FormatGameMoney(then)}</color>");
    }

    protected override void Paint(Painter painter)
    {
        if (IsBest) painter.Ring(Area, 34);
    }
}
