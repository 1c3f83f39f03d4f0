namespace Tolvane.QV.Rewards;

/// <summary>The popup in which the player exchanges hero cards for cards of another hero.</summary>
public sealed class PopupExchangeHeroCardUI : BasePopup
{
    const float FlightSeconds = 0.3f;
    const float LandingSeconds = 0.6f;
    const float MaxListHeight = 760;
    const float RowHeight = 152;

    readonly CardPicture heroMaterial = new() { Width = 130, Height = 130 };
    readonly HeroUICell heroDes = new(150, showsName: false);
    readonly Label lblNumbOldHeroCard = new("", new(48, Color.White, true)) { IsLiteral = true };
    readonly Label lblNumbNewHeroCard = new("", new(48, Color.White, true)) { IsLiteral = true };
    readonly WorldView particleExchange = new()
    {
        Width = 150,
        Height = 90,
        Magnification = 1.4f,
    };
    readonly Column listHeroCell = new() { Gap = 12, CrossAlign = null };
    readonly ScrollView scroll;
    readonly MoneyButton btnExchange = new(textKey: "cards_exchange") { Width = 440, Height = 150 };
    readonly PopupFrame frame;
    readonly Dictionary<int, int> listHeroCardSelect = [];

    public PopupExchangeHeroCardUI()
    {
        btnExchange.Clicked = ExchangeAction;
        heroDes.Clicked = ChooseHero;
        scroll = new() { Content = listHeroCell };
        frame = new("cards_exchange", Close)
        {
            Body = new Column
            {
                Gap = 20,
                CrossAlign = null,
                Width = 792,
                Children =
                [
                    new Row
                    {
                        Gap = 28,
                        Children =
                        [
                            heroMaterial,
                            lblNumbOldHeroCard,
                            new RightArrow(),
                            new Widget { Children = [heroDes, particleExchange] },
                            lblNumbNewHeroCard,
                        ],
                    },
                    new Label("cards_hint", Style.Soft),
                    scroll,
                    new Column { Children = [btnExchange] },
                ],
            },
        };
    }

    public static void Register() =>
        MainController.ShowPopupExchangeHeroCard = static hero =>
            PopupManager
                .Open<PopupExchangeHeroCardUI>()
                .Show(CanUseCards(hero) ? hero : Squad.OwnedHeroes.FirstOrDefault(CanUseCards, hero));

    /// <summary>Returns whether the hero can use new cards. False if the hero has all stars.</summary>
    static bool CanUseCards(CharacterModel hero) => HeroUpgrade.FindNextEvolution(hero) is not null;

    protected override Widget Build() => frame;

    protected override void OnCreate()
    {
        // The exchange costs gems, which the balances on the hero's page don't include.
        if (PopupManager.TopPage?.Node.Find<PlayerController>() is not { } balances)
            return;
        balances.ShowTabFight();
        Closed += balances.ShowTabHeroes;
    }

    /// <summary>
    /// Lets the player exchange hero cards for cards of <paramref name="hero"/>. The selected cards of other heroes
    /// remain selected.
    /// </summary>
    public void Show(CharacterModel hero)
    {
        heroDes.SetHeroData(hero);
        listHeroCardSelect.Remove(hero.charID);
        LoadListHero();
    }

    void ChooseHero()
    {
        if (!IsBusy)
            PopupManager
                .Open<ChooseFighterUI>()
                .Show(
                    "alert_select_hero",
                    [.. Squad.OwnedHeroes.Where(CanUseCards)],
                    heroDes.curHero,
                    Show,
                    "hero_all_stars"
                );
    }

    /// <summary>
    /// Lists all heroes with cards. The hero whose cards the player gets is listed last, because exchanging these cards
    /// only halves their number.
    /// </summary>
    void LoadListHero()
    {
        listHeroCell.DestroyChildrenNow();
        foreach (
            var hero in Squad
                .OwnedHeroes.Where(static hero => HeroUpgrade.GetCardCount(hero) > 0)
                .OrderBy(hero => hero == heroDes.curHero)
        )
            listHeroCell.Add(
                new ExchangeHeroCell(
                    hero,
                    listHeroCardSelect.GetValueOrDefault(hero.charID),
                    count => SelectHeroCard(hero, count)
                )
            );
        if (listHeroCell.ChildNodes.Count == 0)
            listHeroCell.Add(new Label("alert_no_hero_card", Style.Body));
        scroll.Height = Math.Min(MaxListHeight, listHeroCell.ChildNodes.Count * RowHeight);
        ReloadHeroCard();
    }

    void SelectHeroCard(CharacterModel hero, int count)
    {
        listHeroCardSelect[hero.charID] = count;
        ReloadHeroCard();
    }

    void ReloadHeroCard()
    {
        var cards = CardExchange.CountNewCards(listHeroCardSelect);
        var price = CardExchange.GetGemPrice(listHeroCardSelect);
        lblNumbOldHeroCard.Text = $"×{Numbers.Format(listHeroCardSelect.Values.Sum())}";
        lblNumbNewHeroCard.Text = $"×{Numbers.Format(cards)}";
        btnExchange.SetPrice(price);
        btnExchange.IsInteractable = cards > 0 && CanUseCards(heroDes.curHero!);
    }

    /// <summary>
    /// Asks the player to confirm the exchange. The question lists the selected cards, because their sliders may be
    /// outside the visible part of the list.
    /// </summary>
    public void ExchangeAction()
    {
        if (IsBusy)
            return;
        var confirmedCards = listHeroCardSelect.ToDictionary();
        var heroId = heroDes.curHero!.charID;
        var price = CardExchange.GetGemPrice(confirmedCards);
        if (Player.diamond < price)
            MainController.GetInstance().ShowAlertNoGem();
        else
            LossConfirmation.Ask(
                Texts.Localize("ask_gems", price, Texts.Localize("cards_exchange")),
                "cards_exchange",
                CreateCardCells(confirmedCards),
                CreateCardCells(new Dictionary<int, int> { [heroId] = CardExchange.CountNewCards(confirmedCards) }),
                () => Run(ShowAnimExChange(confirmedCards, heroId))
            );
    }

    /// <summary>
    /// Creates a cell for the cards of each hero, most cards first. <paramref name="cards"/> contains the number of
    /// cards for each hero ID.
    /// </summary>
    static IEnumerable<ItemCell> CreateCardCells(IReadOnlyDictionary<int, int> cards) =>
        BonusItemUI.CreateCells(
            cards
                .Where(static entry => entry.Value > 0)
                .OrderByDescending(static entry => entry.Value)
                .Select(static entry => new Reward(BonusItems.BonusItemType.MainHero, entry.Value, entry.Key)),
            LossConfirmation.CellSize,
            showsNames: true
        );

    /// <summary>
    /// Plays the animation of the exchange, then exchanges <paramref name="confirmedCards"/> for cards of the hero with
    /// the ID <paramref name="heroId"/>.
    /// </summary>
    /// <param name="confirmedCards">
    /// The cards that the player has confirmed. The sliders may have been moved since.
    /// </param>
    IEnumerator<Wait> ShowAnimExChange(IReadOnlyDictionary<int, int> confirmedCards, int heroId)
    {
        IsBusy = true;
        btnExchange.IsInteractable = false;
        heroMaterial
            .MoveTo(
                new(
                    heroDes.PointToScreen(default).X / Screen.PixelsPerUnit
                        - heroMaterial.PointToScreen(default).X / Screen.PixelsPerUnit,
                    0
                ),
                FlightSeconds
            )
            .InRealTime();
        yield return Wait.RealSeconds(FlightSeconds);
        heroMaterial.Alpha = 0;
        particleExchange.Show(Effects.LevelUp.Create()).Destroy(delaySeconds: 1.2);
        yield return Wait.RealSeconds(LandingSeconds);
        IsBusy = false;
        heroMaterial.Position = default;
        heroMaterial.Alpha = 1;
        var rewards = CardExchange.Exchange(confirmedCards, heroId);
        listHeroCardSelect.Clear();
        LoadListHero();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }
}

/// <summary>A list row with a hero and a slider for the number of cards to exchange.</summary>
sealed class ExchangeHeroCell : Widget
{
    readonly Label lblNumbCard = new("", Style.Body)
    {
        IsLiteral = true,
        Width = 130,
        ShrinksToFit = true,
    };
    readonly Slider _sldNumbCard;

    /// <param name="selectedCards">The initial value of the slider.</param>
    public ExchangeHeroCell(CharacterModel hero, int selectedCards, Action<int> changed)
    {
        var cards = HeroUpgrade.GetCardCount(hero);
        _sldNumbCard = new(cards, selectedCards) { WholeNumbersOnly = true, Grow = 1 };
        void Write() => lblNumbCard.Text = $"{Numbers.Format((int)_sldNumbCard.Value)}/{Numbers.Format(cards)}";
        _sldNumbCard.Changed = count =>
        {
            Write();
            changed((int)count);
        };
        Write();
        var portrait = new HeroUICell(120, showsName: false);
        portrait.SetHeroData(hero);
        Add(
            new GroupBox
            {
                Padding = new(16, 10),
                Children =
                [
                    new Row
                    {
                        Gap = 14,
                        Children =
                        [
                            portrait,
                            CreateStepButton("−", -1),
                            _sldNumbCard,
                            CreateStepButton("+", 1),
                            lblNumbCard,
                        ],
                    },
                ],
            }
        );
    }

    Button CreateStepButton(string text, int change) =>
        new(text)
        {
            Width = 88,
            Height = 88,
            RepeatsWhileHeld = true,
            Clicked = () => _sldNumbCard.Value += change,
        };
}
