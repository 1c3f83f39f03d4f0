namespace Tolvane.QV.DevTools;

/// <summary>The home screen of a player on the way through the second city.</summary>
sealed class HomeSamples : ISamples
{
    public void Add()
    {
        Gallery.Add("home/fight", static () => Home(), 1);
        Gallery.Add("home/new-player", static () => Home(stages: 0), 1);
        Gallery.Add("home/first-stage", static () => Home(stages: 1), 3);
        Gallery.Add("home/new-place", static () => Home(stages: 4, known: false), 3);
        Gallery.Add("home/me", static () => Home(static () => HomeGroupUI.Open(HomePlace.Me, "home_me")), 3);
        Gallery.Add(
            "home/challenges",
            static () => Home(static () => HomeGroupUI.Open(HomePlace.Challenges, "home_challenges"), stages: 64),
            4
        );
        Gallery.Add("home/cards", Cards);
        Gallery.Add(
            "home/heroes",
            static () => Home(static () => HomeController.instance?.ShowTab(Tabbar.Heroes, true)),
            3
        );
        Gallery.Add(
            "home/craft",
            static () => Home(static () => HomeController.instance?.ShowTab(Tabbar.Craft, true)),
            3
        );
        Gallery.Add("home/boxes", static () => Home(static () => Boxes()), 3);
        Gallery.Add("home/box-keys", static () => Home(static () => Boxes(static pack => pack.OpenTreasureByKey())), 3);
        Gallery.Add("home/box-opens", static () => Home(static () => Boxes(static pack => pack.OpenTreasure(1))), 3.6f);
        Gallery.Add(
            "home/box-later",
            static () =>
                Home(static () =>
                    Boxes(static _ =>
                    {
                        foreach (var box in Stage.FindAll<CaseCellUI>())
                            if (box.Box.treasurePriceType == TreasurePriceType.IAP)
                                box.Click();
                    })
                ),
            3
        );
        Gallery.Add(
            "home/map",
            static () => Home(static () => MainController.GetInstance().ShowPopupCampaignDetail()),
            3
        );
        Gallery.Add(
            "home/stages",
            static () => Home(static () => PopupManager.Open<CityMapDetailUI>().ShowMapDetail(1)),
            3
        );
        Gallery.Add("home/zones", static () => Home(static () => MainController.GetInstance().ShowPopupZones(5)), 3);
        Gallery.Add(
            "home/zones-sweep",
            static () =>
                Home(static () =>
                {
                    Player.raidTicket = 12;
                    MainController.GetInstance().ShowPopupZones(4);
                    var stage = Stage.FindAll<LevelCell>()[4];
                    stage.Selected!(stage);
                }),
            3
        );
        Gallery.Add(
            "home/zone-map",
            static () => Home(static () => PopupManager.Open<MapZoneUI>().UpgradeMapDataWithZone(5)),
            3
        );
        Gallery.Add(
            "home/material-places",
            static () => Home(static () => MainController.ShowPlacesOf!(Game.GetItemWithId(604)!)),
            3
        );
        Gallery.Add(
            "home/sweep",
            static () =>
                Home(static () =>
                {
                    Player.raidTicket = 12;
                    new StagePlace(2, 5).Prepare();
                }),
            3
        );
        Gallery.Add("home/sweep-show", static () => Home(static () => Sweep()), 2.6f);
        Gallery.Add("home/sweep-found", static () => Home(static () => Sweep()), 9);
        Gallery.Add("home/level-start", static () => Home(static () => StagePlace.Next.Prepare()), 3);
        Gallery.Add(
            "home/star-rewards",
            static () => Home(static () => MainController.GetInstance().ShowPopupStarReward(), stages: 6),
            3
        );
        Gallery.Add(
            "home/team-lesson",
            static () =>
                Home(static () =>
                {
                    StagePlace.Next.Prepare();
                    Lesson.Begin(new TutorialChangeTeamControl());
                }),
            7
        );
        Gallery.Add("home/craft-lesson", static () => Home(static () => CraftLesson()), 9.5f);
        Gallery.Add(
            "home/hero-lesson",
            static () =>
                Home(static () =>
                {
                    TutorialHeroInfo.Known.Value = false;
                    PopupManager.Open<HeroDetailUI>().SetHeroData(Owned.GetMainHeroWithId(1)!);
                }),
            7
        );
        Gallery.Add(
            "home/box-lesson",
            static () => Home(static () => Boxes(static _ => Lesson.Begin(new TutorialTreasure()))),
            9
        );
        Gallery.Popup("home/choose-hero", static () => PopupManager.Open<ChoseHeroUI>(), 6, "scene/title");
    }

    /// <summary>Each kind of card that a group can show.</summary>
    static Widget Cards()
    {
        Player.zoneID = 4;
        Player.stageID = 5;
        SeenFeatures.Raise(Feature.Wheel, Seen.Visited);
        HomeEntry[] small =
        [
            new(HomePlace.Gifts, Feature.Wheel)
            {
                Ready = static () => 1,
                State = static () => Texts.Of("wheel_free_today", 1),
            },
            new(HomePlace.Gifts, Feature.FreeGifts) { Clock = static () => "08:20" },
            new(HomePlace.Gifts, Signs.Star, "stars_title"),
            new(HomePlace.Gifts, Feature.StarLadder),
        ];
        HomeEntry[] wide =
        [
            new(HomePlace.Challenges, "", "boss_hunter_title")
            {
                State = static () => Texts.Of("boss_hunter_left", 3),
                Scene = static () => Field("bosses/22-stone-golem"),
            },
            new(HomePlace.Challenges, "", "pvp_title")
            {
                Ready = static () => 1,
                Clock = static () => "05:12:40",
                Scene = static () => Field("heroes/06-x-06"),
            },
        ];
        return new()
        {
            Children =
            [
                new Scenery("scene/city-04"),
                new Dim(),
                new PopupFrame("home_gifts")
                {
                    Body = new Column
                    {
                        Gap = 24,
                        Across = null,
                        Children =
                        [
                            new Grid
                            {
                                Columns = 2,
                                Gap = 16,
                                GapDown = 24,
                                Fills = true,
                                Children = [.. small.Select(static entry => new HomeCard(entry))],
                            },
                            .. wide.Select(static entry => new HomeCard(entry)),
                        ],
                    },
                },
            ],
        };
    }

    static PlaceView Field(string who) =>
        new("scene/field-boss", 560)
        {
            Children = [new FigureView(who, 0.9f) { Anchor = new(1, 0.5f), Margin = new(0, 0, 20, 0) }],
        };

    static void Boxes(Action<TreasurePackUI>? then = null)
    {
        DevuriSaveGameManager.instance.AddTreasureKey(1, null, 12);
        DevuriSaveGameManager.instance.AddTreasureKey(7, null, 2);
        DevuriSaveGameManager.instance.treasureSaveData.OpenTreasure(1, 12);
        DevuriSaveGameManager.instance.treasureSaveData.SetFreeTreasureOpen(5);
        HomeController.instance!.ShowTab(Tabbar.Shop, true);
        if (then is not null)
            HomeController.instance.Node.Add(new After(1, () => then(Stage.Find<TreasurePackUI>()!)));
    }

    /// <summary>When the hammer falls.</summary>
    static void CraftLesson()
    {
        Lesson.Begin(new TutorialCraftControl());
        HomeController.instance!.Node.Add(
            new After(5, static () => HomeController.instance.ShowTab(Tabbar.Craft, true))
        );
        HomeController.instance.Node.Add(
            new After(
                7.5,
                static () =>
                {
                    MainController
                        .GetInstance()
                        .ShowPopupRecipe(
                            CraftManager.GetInstance().GetListCraftAll().Find(static recipe => recipe.numbCraft > 0)!
                        );
                    Stage.Find<DetailCraftUI>()!.CraftItemAction();
                }
            )
        );
    }

    static void Sweep()
    {
        Player.raidTicket = 10;
        PopupManager.Open<PopupRaid>().Show(new(5, 5), StageSweep.Do(new(3, 5), 10));
    }

    /// <summary>Leaves the screen to what is pictured: the gift of the day and the lesson on crafts would lie over it.</summary>
    internal static void Greeted()
    {
        GreetingQueue.JustStarted.Value = false;
        TutorialCraftControl.Known.Value = TutorialHeroInfo.Known.Value = TutorialTreasure.Known.Value = true;
    }

    /// <summary>As it is after so many stages.</summary>
    internal static Node Home(Action? then = null, int stages = 46, bool known = true)
    {
        foreach (var feature in known ? Enum.GetValues<Feature>() : [])
        {
            SeenFeatures.Introduce(feature);
            SeenFeatures.Raise(feature, Seen.Visited);
        }
        if (known)
            Greeted();
        RemoteSettingSaveGame.GetInstance().saleOff = true;
        var results = GameStageManager.GetInstance();
        foreach (var hero in (int[])[1, 2, 6])
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        foreach (var (place, hero) in (stages < 10 ? (int[])[1] : [1, 2, 6]).Index())
            Squad.Set(place, hero);
        for (var stage = 1; stage <= stages; stage++)
            results.SaveGameStage(
                new()
                {
                    zoneID = StagePlace.Of(stage).Zone,
                    stageID = StagePlace.Of(stage).Stage,
                    numbStar = 3 - stage % 7 / 5,
                }
            );
        results.UnlockStage(StagePlace.Of(stages + 1).Zone, StagePlace.Of(stages + 1).Stage);
        Player.zoneID = stages / 10 + 1;
        Player.stageID = stages % 10;
        Player.money = 12480;
        Player.diamond = 1260;
        Player.Tutorial = 9;
        var home = HomeController.Build();
        if (then is not null)
            home.Add(new After(1, then));
        return home;
    }
}
