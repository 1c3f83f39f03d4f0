namespace Tolvane.QV.Progression;

/// <summary>The next star without cards: for coins and gems, and the hero begins again at level 1.</summary>
public sealed class EvolutionHeroUI : BasePopup
{
    readonly HeroUICell curEvolutionHero = new(216, showsStars: true), nextEvolutionHero = new(216, showsStars: true);
    readonly Column gains = new() { Gap = 18, Across = null };
    readonly PriceButton btnEvolution = new("hero_anew") { Kind = ButtonKind.Primary, Width = 440, Height = 160 };
    CharacterModel? hero;

    public EvolutionHeroUI() => btnEvolution.Clicked = () => GemQuestion.Ask("evolution", HeroUpgrade.Next(hero!)!.gemEvolution, EvolutionHero);

    protected override Widget Build() => new PopupFrame("hero_anew", Close)
    {
        Body = new Column
        {
            Gap = 30, Across = null, Width = 792,
            Children = [new Row { Gap = 40, Children = [curEvolutionHero, new RightArrow(), nextEvolutionHero] }, gains, new Label("hero_anew_hint", Style.Body), new Column { Children = [btnEvolution] }],
        },
    };

    public void SetHeroData(CharacterModel hero)
    {
        this.hero = hero;
        var (before, after) = (hero.Copy(), hero.Copy());
        before.level = after.level = 1;
        after.evolutionLevel++;
        curEvolutionHero.SetHeroData(hero);
        nextEvolutionHero.SetHeroData(after);
        foreach (var bar in GainBar.Between(before, after))
        {
            gains.Add(bar);
            bar.Fill();
        }
        var price = HeroUpgrade.Next(hero)!;
        btnEvolution.Prices = [new(Signs.Coins, MPHelper.FormatGameMoney(price.goldEvolution)), new(Signs.Gems, Numbers.Of(price.gemEvolution))];
        btnEvolution.Affordable = price.goldEvolution <= Player.money && price.gemEvolution <= Player.diamond;
    }

    void EvolutionHero()
    {
        var refusal = HeroUpgrade.BeginAnew(hero!);
        if (refusal != Refusal.None) { HeroUpgrade.Explain(refusal); return; }
        SoundManager.PlaySound(SoundManager.EvolutionSound);
        PlayerEvents.Instance.RaiseMoneyChanged();
        Close();
    }
}
