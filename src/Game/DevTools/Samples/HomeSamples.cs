namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the home screen, for a player in the second city.</summary>
sealed class HomeSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Add("home/fight", static () => CreateHome(), 1);
        Gallery.Add("home/new-player", static () => CreateHome(wonStages: 0), 1);
        Gallery.Add("home/first-stage", static () => CreateHome(wonStages: 1), 3);
        Gallery.Add("home/new-place", static () => CreateHome(wonStages: 4, hasSeenIntroductions: false), 3);
        Gallery.Add(
            "home/me",
            static () => CreateHome(static () => HomeGroupUI.Open(HomeSection.Profile, "home_me")),
            3
        );
        Gallery.Add(
            "home/challenges",
            static () =>
                CreateHome(static () => HomeGroupUI.Open(HomeSection.Challenges, "home_challenges"), wonStages: 64),
            4
        );
        Gallery.Add("home/cards", CreateCards);
        Gallery.Add(
            "home/heroes",
            static () => CreateHome(static () => HomeController.instance?.ShowTab(Tabbar.Heroes, true)),
            3
        );
        Gallery.Add(
            "home/craft",
            static () => CreateHome(static () => HomeController.instance?.ShowTab(Tabbar.Craft, true)),
            3
        );
        Gallery.Add("home/boxes", static () => CreateHome(static () => OpenBoxes()), 3);
        Gallery.Add(
            "home/box-keys",
            static () => CreateHome(static () => OpenBoxes(static pack => pack.OpenTreasureByKey())),
            3
        );
        Gallery.Add(
            "home/box-opens",
            static () => CreateHome(static () => OpenBoxes(static pack => pack.OpenTreasure(1))),
            3.6f
        );
        Gallery.Add(
            "home/box-later",
            static () =>
                CreateHome(static () =>
                    OpenBoxes(static _ =>
                    {
                        foreach (var box in Engine.FindAll<CaseCellUI>())
                            if (box.Box.treasurePriceType == TreasurePriceType.IAP)
                                box.Click();
                    })
                ),
            3
        );
        Gallery.Add(
            "home/map",
            static () => CreateHome(static () => MainController.GetInstance().ShowPopupCampaignDetail()),
            3
        );
        Gallery.Add(
            "home/stages",
            static () => CreateHome(static () => PopupManager.Open<CityMapDetailUI>().ShowMapDetail(1)),
            3
        );
        Gallery.Add(
            "home/zones",
            static () => CreateHome(static () => MainController.GetInstance().ShowPopupZones(5)),
            3
        );
        Gallery.Add(
            "home/zones-sweep",
            static () =>
                CreateHome(static () =>
                {
                    Player.raidTicket = 12;
                    MainController.GetInstance().ShowPopupZones(4);
                    var stage = Engine.FindAll<LevelCell>()[4];
                    stage.Clicked!(stage);
                }),
            3
        );
        Gallery.Add(
            "home/zone-map",
            static () => CreateHome(static () => PopupManager.Open<MapZoneUI>().UpgradeMapDataWithZone(5)),
            3
        );
        Gallery.Add(
            "home/material-places",
            static () => CreateHome(static () => MainController.ShowMaterialStages!(Game.GetItemWithId(604)!)),
            3
        );
        Gallery.Add(
            "home/sweep",
            static () =>
                CreateHome(static () =>
                {
                    Player.raidTicket = 12;
                    new StageId(2, 5).OpenBattlePopup();
                }),
            3
        );
        Gallery.Add("home/sweep-show", static () => CreateHome(static () => Sweep()), 2.6f);
        Gallery.Add("home/sweep-found", static () => CreateHome(static () => Sweep()), 9);
        Gallery.Add("home/level-start", static () => CreateHome(static () => StageId.NextToPlay.OpenBattlePopup()), 3);
        Gallery.Add(
            "home/star-rewards",
            static () => CreateHome(static () => MainController.GetInstance().ShowPopupStarReward(), wonStages: 6),
            3
        );
        Gallery.Add(
            "home/team-lesson",
            static () =>
                CreateHome(static () =>
                {
                    StageId.NextToPlay.OpenBattlePopup();
                    Tutorial.Begin(new TutorialChangeTeamControl());
                }),
            7
        );
        Gallery.Add("home/craft-lesson", static () => CreateHome(static () => ShowCraftTutorial()), 9.5f);
        Gallery.Add(
            "home/hero-lesson",
            static () =>
                CreateHome(static () =>
                {
                    TutorialHeroInfo.WasSeen.Value = false;
                    var hero = Owned.GetMainHeroWithId(1)!;
                    hero.evolutionLevel = 2;
                    PopupManager.Open<HeroDetailUI>().SetHeroData(hero);
                }),
            7
        );
        Gallery.Add(
            "home/box-lesson",
            static () => CreateHome(static () => OpenBoxes(static _ => Tutorial.Begin(new TutorialTreasure()))),
            9
        );
        Gallery.Popup("home/choose-hero", static () => PopupManager.Open<ChoseHeroUI>(), 6, "scene/title");
    }

    /// <summary>Returns a popup with an example of each kind of card that the home screen can show.</summary>
    static Widget CreateCards()
    {
        Player.zoneID = 4;
        Player.stageID = 5;
        SeenFeatures.MarkSeen(Feature.Wheel, SeenState.Visited);
        HomeEntry[] smallCards =
        [
            new(HomeSection.Gifts, Feature.Wheel)
            {
                GetClaimableCount = static () => 1,
                GetStatusText = static () => Texts.Localize("wheel_free_today", 1),
            },
            new(HomeSection.Gifts, Feature.FreeGifts) { GetTimeText = static () => "08:20" },
            new(HomeSection.Gifts, Icons.Star, "stars_title"),
            new(HomeSection.Gifts, Feature.StarLadder),
        ];
        HomeEntry[] wideCards =
        [
            new(HomeSection.Challenges, "", "boss_hunter_title")
            {
                GetStatusText = static () => Texts.Localize("boss_hunter_left", 3),
                CreateScene = static () => CreateFigureScene("bosses/22-stone-golem"),
            },
            new(HomeSection.Challenges, "", "pvp_title")
            {
                GetClaimableCount = static () => 1,
                GetTimeText = static () => "05:12:40",
                CreateScene = static () => CreateFigureScene("heroes/06-x-06"),
            },
        ];
        return new()
        {
            Children =
            [
                new Scenery("scene/city-04"),
                new DimOverlay(),
                new PopupFrame("home_gifts")
                {
                    Body = new Column
                    {
                        Gap = 24,
                        CrossAlign = null,
                        Children =
                        [
                            new Grid
                            {
                                Columns = 2,
                                Gap = 16,
                                RowGap = 24,
                                StretchesCells = true,
                                Children = [.. smallCards.Select(static entry => new HomeCard(entry))],
                            },
                            .. wideCards.Select(static entry => new HomeCard(entry)),
                        ],
                    },
                },
            ],
        };
    }

    static SceneStrip CreateFigureScene(string figureName) =>
        new("scene/field-boss", 560)
        {
            Children = [new FigureView(figureName, 0.9f) { Anchor = new(1, 0.5f), Margin = new(0, 0, 20, 0) }],
        };

    static void OpenBoxes(Action<TreasurePackUI>? action = null)
    {
        DevuriSaveGameManager.instance.AddTreasureKey(1, null, 12);
        DevuriSaveGameManager.instance.AddTreasureKey(7, null, 2);
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(1, 12);
        DevuriSaveGameManager.instance.treasureSaveData.SetFreeTreasureOpen(5);
        HomeController.instance!.ShowTab(Tabbar.Shop, true);
        if (action is not null)
            HomeController.instance.Node.Add(new DelayedAction(1, () => action(Engine.Find<TreasurePackUI>()!)));
    }

    /// <summary>Shows the tutorial for crafting, up to the moment when the hammer hits the item.</summary>
    static void ShowCraftTutorial()
    {
        Tutorial.Begin(new TutorialCraftControl());
        HomeController.instance!.Node.Add(
            new DelayedAction(5, static () => HomeController.instance.ShowTab(Tabbar.Craft, true))
        );
        HomeController.instance.Node.Add(
            new DelayedAction(
                7.5,
                static () =>
                {
                    MainController
                        .GetInstance()
                        .ShowPopupRecipe(
                            CraftManager.GetInstance().GetListCraftAll().Find(static recipe => recipe.numbCraft > 0)!
                        );
                    Engine.Find<DetailCraftUI>()!.CraftItemAction();
                }
            )
        );
    }

    static void Sweep()
    {
        Player.raidTicket = 10;
        PopupManager.Open<PopupRaid>().Show(new(5, 5), StageSweep.Sweep(new(3, 5), 10));
    }

    /// <summary>
    /// Marks the automatic popups and tutorials as seen, so that they don't cover the screen in the screenshot.
    /// </summary>
    internal static void MarkPromptsAsSeen()
    {
        HomePromptQueue.HasStartPrompts.Value = false;
        TutorialCraftControl.WasSeen.Value = TutorialHeroInfo.WasSeen.Value = TutorialTreasure.WasSeen.Value = true;
    }

    /// <summary>
    /// Returns the home screen of a player who has won the given number of stages. <paramref name="onOpened"/> is
    /// called one second after the screen has opened. If <paramref name="hasSeenIntroductions"/> is false, the game
    /// introduces its features as it does to a new player.
    /// </summary>
    internal static Node CreateHome(Action? onOpened = null, int wonStages = 46, bool hasSeenIntroductions = true)
    {
        foreach (var feature in hasSeenIntroductions ? Enum.GetValues<Feature>() : [])
        {
            SeenFeatures.MarkIntroduced(feature);
            SeenFeatures.MarkSeen(feature, SeenState.Visited);
        }
        if (hasSeenIntroductions)
            MarkPromptsAsSeen();
        RemoteSettingSaveGame.GetInstance().saleOff = true;
        var results = GameStageManager.GetInstance();
        foreach (var hero in (int[])[1, 2, 6])
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        foreach (var (slot, hero) in (wonStages < 10 ? (int[])[1] : [1, 2, 6]).Index())
            Squad.SetHero(slot, hero);
        for (var stage = 1; stage <= wonStages; stage++)
            results.SaveGameStage(
                new()
                {
                    zoneID = StageId.FromNumber(stage).Zone,
                    stageID = StageId.FromNumber(stage).Stage,
                    numbStar = 3 - stage % 7 / 5,
                }
            );
        results.UnlockStage(StageId.FromNumber(wonStages + 1).Zone, StageId.FromNumber(wonStages + 1).Stage);
        Player.zoneID = wonStages / 10 + 1;
        Player.stageID = wonStages % 10;
        Player.money = 12480;
        Player.diamond = 1260;
        Player.Tutorial = 9;
        var home = HomeController.Build();
        if (onOpened is not null)
            home.Add(new DelayedAction(1, onOpened));
        return home;
    }
}
