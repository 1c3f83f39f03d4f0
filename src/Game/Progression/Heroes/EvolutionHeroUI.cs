namespace Tolvane.QV.Progression;

/// <summary>
/// The popup that sells the next star for coins and gems instead of cards. The hero restarts at level 1.
/// </summary>
public sealed class EvolutionHeroUI : BasePopup
{
    readonly HeroUICell curEvolutionHero = new(216, showsStars: true);
    readonly HeroUICell nextEvolutionHero = new(216, showsStars: true);
    readonly Column gains = new() { Gap = 18, CrossAlign = null };
    readonly PriceButton btnEvolution = new("hero_anew")
    {
        Kind = ButtonKind.Primary,
        Width = 440,
        Height = 160,
    };
    CharacterModel? hero;
    CharacterModel? evolvedHero;
    Action startEvolution = static () => { };

    public EvolutionHeroUI() => btnEvolution.Clicked = AskForConfirmation;

    protected override Widget Build() =>
        new PopupFrame("hero_anew", Close)
        {
            Body = new Column
            {
                Gap = 30,
                CrossAlign = null,
                Width = 792,
                Children =
                [
                    new Row { Gap = 40, Children = [curEvolutionHero, new RightArrow(), nextEvolutionHero] },
                    gains,
                    new Label("hero_anew_hint", Style.Body),
                    new Column { Children = [btnEvolution] },
                ],
            },
        };

    /// <summary>Shows the hero before and after the evolution.</summary>
    /// <param name="startEvolution">Called with the evolved hero after the player has agreed to the price.</param>
    public void SetHeroData(CharacterModel hero, Action<CharacterModel> startEvolution)
    {
        this.hero = hero;
        evolvedHero = hero.Copy();
        evolvedHero.level = 1;
        evolvedHero.evolutionLevel++;
        this.startEvolution = () => startEvolution(evolvedHero);
        curEvolutionHero.SetHeroData(hero);
        nextEvolutionHero.SetHeroData(evolvedHero);
        foreach (var bar in GainBar.CreateComparison(hero, evolvedHero))
        {
            gains.Add(bar);
            bar.Animate();
        }
        var price = HeroUpgrade.FindNextEvolution(hero)!;
        btnEvolution.Prices = [.. PurchaseConfirmation.GetPrices(price.goldEvolution, price.gemEvolution)];
        btnEvolution.IsAffordable = price.goldEvolution <= Player.money && price.gemEvolution <= Player.diamond;
    }

    /// <summary>
    /// Asks the player to confirm the purchase of the star, which resets the hero to level 1. If coins or gems are
    /// missing, shows a message instead.
    /// </summary>
    void AskForConfirmation()
    {
        var price = HeroUpgrade.FindNextEvolution(hero!)!;
        var main = MainController.GetInstance();
        if (Player.money < price.goldEvolution)
            main.ShowAlertNoCoins();
        else if (Player.diamond < price.gemEvolution)
            main.ShowAlertNoGem();
        else
            LossConfirmation.Ask(
                Texts.Localize(
                    "hero_anew_ask",
                    Texts.Localize(hero!.name),
                    hero.level,
                    PurchaseConfirmation.Format(price.goldEvolution, price.gemEvolution)
                ),
                "hero_anew",
                [HeroUICell.CreateForConfirmation(hero)],
                [HeroUICell.CreateForConfirmation(evolvedHero!)],
                EvolutionHero
            );
    }

    void EvolutionHero()
    {
        Close();
        startEvolution();
    }
}
