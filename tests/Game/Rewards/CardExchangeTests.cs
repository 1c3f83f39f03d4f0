namespace Tolvane.QV.Tests;

public sealed class CardExchangeTests : TestHost
{
    static int CountCards(int hero) => DevuriSaveGameManager.instance.GetHeroCard(hero);

    static PopupExchangeHeroCardUI OpenExchange(int gems)
    {
        Ringwall.Register();
        foreach (var hero in (int[])[1, 2])
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        DevuriSaveGameManager.instance.AddHeroCard(5, 2);
        Player.diamond = gems;
        Scenes.Current.Add(new EmptyScene());
        MainController.ShowPopupExchangeHeroCard!(Owned.GetMainHeroWithId(1)!);
        Engine.Play(0.5);
        Engine.Find<Slider>()!.Value = 5;
        return Engine.Find<PopupExchangeHeroCardUI>()!;
    }

    [Fact]
    public void ExchangingFiveCardsGivesTwo()
    {
        OpenExchange(45).ExchangeAction();
        Assert.Equal(
            [(Owned.GetMainHeroWithId(2)!.name, "×5"), (Owned.GetMainHeroWithId(1)!.name, "×2")],
            PopupManager.Top!.Node.FindAll<ItemCell>().Select(static cell => (cell.Caption, cell.Amount))
        );
        ConfirmQuestion();
        // The slider can still move during the animation, but the exchange uses the confirmed amount.
        Engine.Find<Slider>()!.Value = 2;
        Engine.Play(2);
        Assert.Equal((2, 0, 5), (CountCards(1), CountCards(2), Player.diamond));
        Assert.NotNull(Engine.Find<ClaimBonusItemUI>());
    }

    [Fact]
    public void ExchangeIsCompletedWhenPopupClosesEarly()
    {
        OpenExchange(45).ExchangeAction();
        ConfirmQuestion();
        Engine.Play(0.2);
        // The exchange takes place at the end of the animation, or when the player leaves.
        Assert.Equal((0, 5, 45), (CountCards(1), CountCards(2), Player.diamond));
        PressBack();
        Assert.Equal((2, 0, 5), (CountCards(1), CountCards(2), Player.diamond));
    }

    [Fact]
    public void SelectionRemainsWhenAnotherHeroGetsCards()
    {
        var popup = OpenExchange(45);
        GameItemManager.GetInstance().UnlockMainHero(3, 1, 0);
        popup.Show(Owned.GetMainHeroWithId(3)!);
        popup.ExchangeAction();
        ConfirmQuestion();
        Engine.Play(2);
        Assert.Equal((2, 0, 5), (CountCards(3), CountCards(2), Player.diamond));
        Assert.Equal("×0", Engine.FindAll<Label>().First(static label => label.Text.StartsWith('×')).Text);
    }

    /// <summary>A hero who has all stars can't use cards, so the player must not pay for them by mistake.</summary>
    [Fact]
    public void HeroWithAllStarsGetsNoCards()
    {
        Ringwall.Register();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var hero = Owned.GetMainHeroWithId(1)!;
        hero.evolutionLevel = hero.evolutionList.Count;
        OpenExchange(45).ExchangeAction();
        ConfirmQuestion();
        Engine.Play(2);
        Assert.Equal((0, 2), (CountCards(1), CountCards(2)));
    }

    [Fact]
    public void BalancesIncludeGemsDuringExchange()
    {
        Ringwall.Register();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Scenes.Current.Add(new EmptyScene());
        var page = PopupManager.Open<HeroDetailUI>();
        page.SetHeroData(Owned.GetMainHeroWithId(1)!);
        bool ShowsGems() => page.Node.FindAll<CurrencyChip>().Single(static chip => chip.Icon == Icons.Gems).Active;
        Assert.False(ShowsGems());
        MainController.ShowPopupExchangeHeroCard!(page.curHero!);
        Engine.Play(0.5);
        Assert.True(ShowsGems());
        PressBack();
        Assert.Equal((page, false), (PopupManager.Top, ShowsGems()));
    }

    [Fact]
    public void ExchangeFailsWithTooFewGems()
    {
        OpenExchange(39).ExchangeAction();
        Engine.Play(2);
        Assert.Equal((0, 5, 39), (CountCards(1), CountCards(2), Player.diamond));
        Assert.Empty(CardExchange.Exchange(new Dictionary<int, int> { [2] = 6 }, 1));
    }
}
