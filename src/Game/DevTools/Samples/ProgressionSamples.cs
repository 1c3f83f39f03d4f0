namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the screens for upgrading heroes and the castle.</summary>
sealed class ProgressionSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Add("progression/squad", static () => CreateSquadPopup(false));
        Gallery.Add("progression/squad-choose", static () => CreateSquadPopup(true), 2);
        Gallery.Add("progression/heroes", static () => CreateHeroesTab());
        Gallery.Add("progression/hero-detail", static () => CreateHeroDetail(static _ => { }));
        Gallery.Add("progression/castle", static () => CreateCastle(), 4);
        Gallery.Add(
            "progression/castle-choose",
            static () =>
                CreateCastle(static () =>
                    Array
                        .Find(Engine.FindAll<HeroInCastleUI>(), static slot => slot.curHero is { isSupport: true })!
                        .Click()
                ),
            4
        );
        Gallery.Add(
            "progression/castle-choose-hero",
            static () =>
                CreateCastle(static () =>
                    Array
                        .Find(Engine.FindAll<HeroInCastleUI>(), static slot => slot.curHero is { isSupport: false })!
                        .Click()
                ),
            4
        );
        Gallery.Add(
            "progression/allies",
            static () =>
                CreateCastle(static () =>
                {
                    HomeController.instance!.ShowTab(Tabbar.Heroes, true);
                    Scenes.Current.Add(
                        new DelayedAction(
                            1,
                            static () =>
                                Array
                                    .Find(
                                        Engine.FindAll<SegmentedControl>(),
                                        static choice => choice.ActiveInHierarchy
                                    )!
                                    .SelectedIndex = 1
                        )
                    );
                }),
            5
        );
        Gallery.Add("progression/ally-detail", static () => CreateCastle(static () => OpenAlly(0)), 4);
        Gallery.Add(
            "progression/ally-material",
            static () =>
                CreateCastle(static () =>
                {
                    OpenAlly(0);
                    Engine.Find<AlliesEvolutionControl>()!.Find<HeroUICell>()!.Click();
                    ((HeroUICell)Engine.Find<ChooseFighterUI>()!.FirstCell!).Click();
                }),
            5
        );
        Gallery.Add(
            "progression/ally-recall",
            static () =>
                CreateCastle(static () =>
                {
                    var allies = Owned.listSupportCharacter.listCharacters.FindAll(static ally => ally.charID == 3);
                    for (var slot = 1; slot <= allies.Count; slot++)
                        AllyLineUp.SetAlly(slot, allies[slot - 1]);
                    OpenAlly(0);
                }),
            4
        );
        Gallery.Add(
            "progression/ally-evolution",
            static () =>
                CreateCastle(static () =>
                {
                    OpenAlly(1);
                    var ally = Owned.listSupportCharacter.listCharacters[1];
                    var evolvedAlly = ally.Copy();
                    evolvedAlly.evolutionLevel++;
                    PopupManager.Open<DevuriEvolutionHeroUI>().EvolutionHero(ally, evolvedAlly, static () => true);
                }),
            14
        );
        Gallery.Add(
            "progression/ally-for-sale",
            static () =>
                CreateCastle(static () =>
                    MainController.GetInstance().ShowPopupAlliesDetail(Game.GetAlliesHeroWithID(9)!)
                ),
            4
        );
        Gallery.Add(
            "progression/card-exchange",
            static () => CreateHeroDetail(static detail => OpenCardExchange(detail.curHero!, static _ => { })),
            2
        );
        Gallery.Popup(
            "progression/card-exchange-question",
            static () =>
            {
                GiveHeroes();
                OpenCardExchange(Owned.GetMainHeroWithId(1)!, static exchange => exchange.ExchangeAction());
            },
            3
        );
        Gallery.Add(
            "progression/skill-detail",
            static () => CreateHeroDetail(static detail => detail.Node.Find<SkillCell>()!.Click())
        );
        Gallery.Add(
            "progression/hero-buffs",
            static () => CreateHeroDetail(static detail => detail.ShowPopupHeroBuff())
        );
        Gallery.Add(
            "progression/hero-anew",
            static () =>
                CreateHeroDetail(static detail =>
                {
                    DevuriSaveGameManager.instance.AddHeroCard(
                        -HeroUpgrade.GetCardCount(detail.curHero!),
                        detail.curHero!.charID
                    );
                    detail.curHero!.level = HeroUpgrade.GetEvolution(detail.curHero).maxLevel;
                    detail.EvolutionAction();
                }),
            2
        );
        Gallery.Add(
            "progression/hero-full",
            static () =>
                CreateHeroDetail(static detail =>
                {
                    Player.zoneID = 1;
                    Player.stageID = 8;
                    DevuriSaveGameManager.instance.AddHeroCard(
                        12 - HeroUpgrade.GetCardCount(detail.curHero!),
                        detail.curHero!.charID
                    );
                    detail.curHero!.level = HeroUpgrade.GetEvolution(detail.curHero).maxLevel;
                    detail.ReloadData();
                }),
            2
        );
        Gallery.Add(
            "progression/blade",
            static () =>
                CreateHeroDetail(static detail =>
                {
                    GameItemManager.GetInstance().UnlockMainHero(7, 1, 0);
                    detail.SetHeroData(Owned.GetMainHeroWithId(7)!);
                }),
            6.4f
        );
        Gallery.Add(
            "progression/hero-evolution",
            static () => CreateHeroDetail(static detail => detail.EvolutionAction()),
            14
        );
    }

    /// <summary>
    /// Returns the screen of the castle, with allies of several kinds. <paramref name="onOpened"/> is called when the
    /// screen has opened.
    /// </summary>
    static Node CreateCastle(Action? onOpened = null)
    {
        GiveHeroes();
        CastleUpgrade.Castle.level = 6;
        (int Kind, int Level, int Stars)[] allies =
        [
            (3, 18, 2),
            (8, 14, 2),
            (9, 9, 1),
            (3, 1, 2),
            (3, 1, 1),
            (1, 24, 2),
            (5, 7, 1),
        ];
        Reward.Give(
            allies.Select(static ally => new Reward(BonusItems.BonusItemType.AllyHero, Id: ally.Kind)),
            CurrencySource.Other
        );
        foreach (var (ally, (_, level, stars)) in Owned.listSupportCharacter.listCharacters.Zip(allies))
        {
            ally.level = level;
            ally.evolutionLevel = stars;
        }
        for (var slot = 1; slot <= 3; slot++)
            AllyLineUp.SetAlly(slot, Owned.listSupportCharacter.listCharacters[slot - 1]);
        Player.zoneID = 4;
        Player.stageID = 6;
        Player.Tutorial = 10;
        Player.mainHero = 1;
        Player.diamond = 1260;
        Player.reSearchPoint = 38_400;
        foreach (var feature in Enum.GetValues<Feature>())
            SeenFeatures.MarkIntroduced(feature);
        HomeSamples.MarkPromptsAsSeen();
        var home = Scenes.LoadNow(GameDataManager.HomeScene);
        home.Add(
            new DelayedAction(
                1,
                () =>
                {
                    HomeController.instance!.ShowTab(Tabbar.Upgrade, true);
                    if (onOpened is not null)
                        home.Add(new DelayedAction(1, onOpened));
                }
            )
        );
        return home;
    }

    static void OpenAlly(int index) =>
        MainController.GetInstance().ShowPopupAlliesDetail(Owned.listSupportCharacter.listCharacters[index]);

    static Widget CreateSquadPopup(bool showsHeroList)
    {
        GiveHeroes();
        var frame = new PopupFrame("squad_title", static () => { }) { Body = SquadUI.Create() };
        if (showsHeroList)
            frame.Add(new DelayedAction(0, static () => Engine.Find<SquadUI>()!.ShowListHero()));
        return new() { Children = [new Scenery("scene/city-01"), new DimOverlay(), frame] };
    }

    static Node CreateHeroesTab()
    {
        GiveHeroes();
        HomeSamples.MarkPromptsAsSeen();
        Player.zoneID = 4;
        Player.stageID = 6;
        Player.Tutorial = 10;
        Game.lastTabSelect = Tabbar.Heroes;
        return Scenes.LoadNow(GameDataManager.HomeScene);
    }

    static Widget CreateHeroDetail(Action<HeroDetailUI> action)
    {
        GiveHeroes();
        var screen = new Widget();
        screen.Add(
            new DelayedAction(
                0,
                () =>
                {
                    var detail = PopupManager.Open<HeroDetailUI>();
                    detail.SetHeroData(Owned.GetMainHeroWithId(1)!);
                    action(detail);
                }
            )
        );
        return screen;
    }

    /// <summary>
    /// Opens the popup that exchanges hero cards for those of <paramref name="hero"/>, and selects some cards of each
    /// hero. Then calls <paramref name="onSelected"/>.
    /// </summary>
    static void OpenCardExchange(CharacterModel hero, Action<PopupExchangeHeroCardUI> onSelected)
    {
        foreach (var (id, cards) in new[] { (2, 12), (3, 31), (6, 4) })
            DevuriSaveGameManager.instance.AddHeroCard(cards, id);
        Player.diamond = 900;
        MainController.ShowPopupExchangeHeroCard!(hero);
        Scenes.Current.Add(
            new DelayedAction(
                0.5f,
                () =>
                {
                    foreach (var slider in Engine.FindAll<Slider>())
                        slider.Value = 5;
                    onSelected(Engine.Find<PopupExchangeHeroCardUI>()!);
                }
            )
        );
    }

    static void GiveHeroes()
    {
        (int Id, int Level, int Stars)[] heroes =
        [
            (1, 52, 3),
            (2, 44, 3),
            (3, 31, 2),
            (4, 40, 2),
            (5, 12, 1),
            (6, 48, 3),
            (8, 8, 1),
            (13, 26, 2),
        ];
        foreach (var (id, level, stars) in heroes)
        {
            Owned.listMainHeroesDB[id] = new()
            {
                charID = id,
                level = level,
                evolutionLevel = stars,
                enlessLevel = 1,
                skill1Level = 6,
                skill2Level = 4,
                skill3Level = 1,
            };
        }
        foreach (var (hero, item, level) in new[] { (1, 22, 18), (1, 203, 9), (2, 12, 16) })
        {
            var owned = Owned.AddNewItems(Game.GetItemWithId(item)!, 1, level);
            HeroEquipment.Equip(Owned.GetMainHeroWithId(hero)!, owned._itemModel!);
        }
        DevuriSaveGameManager.instance.AddHeroCard(43, 1);
        Player.money = 1_620_000;
        Player.goldenStar = 12;
        Player.scrap = 8450;
        foreach (var slot in (int[])[0, 1])
            Progression.Squad.SetHero(slot, slot + 1);
    }
}
