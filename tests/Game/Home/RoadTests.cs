namespace Tolvane.QV.Tests;

/// <summary>A newcomer's first minutes, left and begun again at every point.</summary>
public sealed class RoadTests : TestHost
{
    static void Start(bool again = true)
    {
        if (again)
            Restart();
        Ringwall.Register();
        Scenes.Open(SplashController.Scene);
        Stage.Play(5);
    }

    [Fact]
    public void FromTheFirstStartToTheSecondStage()
    {
        Start(again: false);
        Assert.Equal("TutorialScene", Scenes.CurrentName);
        Start();
        Stage.Find<TutorialController>()!.SkipTutorial();
        Stage.Play(2);
        Start();
        Assert.Equal((SplashController.Scene, 1), (Scenes.CurrentName, Player.mainHero));

        Stage.Find<ChoseHeroUI>()!.SelectHero(2);
        Stage.Play(5);
        Press("home_go_fight");
        Assert.Equal("GamePlay_NewUser", Scenes.CurrentName);
        Start();
        Assert.Null(Stage.Find<ChoseHeroUI>());
        Press("tap_play");
        Assert.Equal((GameDataManager.HomeScene, 2), (Scenes.CurrentName, Player.mainHero));
        Assert.Equal([2], Owned.listMainHeroesDB.Keys);
        var weapon = Owned.GetItemModelWithCounter(Owned.listMainHeroesDB[2].itemWeapon)!;
        Assert.Equal(2, weapon._itemModel!.heroQuipID);

        Press("home_start");
        Press("home_start");
        Assert.Equal(1, Game.curLevelSelect!.id);
        var coins = Player.money;
        GamePlayController.instance!.ShowPopupWin();
        Stage.Play(7);
        Start();
        Press("tap_play");
        Assert.Equal((2, 2, new StagePlace(1, 2)), (Player.Tutorial, Player.mainHero, StagePlace.Next));
        Assert.True(Player.money >= coins);
        Player.money = 3000;
        // The first coins are spent on him before the next battle offers itself.
        Assert.Null(Stage.Find<RaidLevelController>());
        Stage.Play(5);
        Input.Tap(Stage.Find<GameTabbar>()!.ButtonOf(Tabbar.Heroes));
        Stage.Play(5);
        Press("hero_train");
        for (var level = 1; level < 4; level++)
            Press("level_up");
        Stage.Play(8);
        Assert.Equal(4, Owned.listMainHeroesDB[2].level);
        Assert.NotNull(Stage.Find<RaidLevelController>());
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void StartingOverMeetsANewPlayer()
    {
        ComeHome(stages: 10, lesson: 9);
        Stage.Play(4);
        SettingController.AskStartOver();
        Stage.Play(1);
        Assert.Equal(10, GameStageManager.GetInstance().GetTotalStar() / 3);
        Press("settings_reset");
        Stage.Play(4);
        Assert.Equal("TutorialScene", Scenes.CurrentName);
        Assert.Equal(
            (0, 0, 1, 0),
            (GameStageManager.GetInstance().GetTotalStar(), Owned.listMainHeroesDB.Count, Player.zoneID, Player.stageID)
        );
        Assert.NotNull(CastleManager.GetInstance().curCastleDBModel);
        Assert.Empty(Log.Errors);
    }

    /// <summary>Comes home with a lesson made ready by the battle before.</summary>
    static void ComeHome(int stages, int lesson)
    {
        Ringwall.Register();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        CastleManager.GetInstance().curCastleDBModel.mainHero1 = 1;
        foreach (var won in Enumerable.Range(1, stages).Select(StagePlace.Of))
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = won.Zone,
                        stageID = won.Stage,
                        numbStar = 3,
                    }
                );
        Player.zoneID = StagePlace.Of(stages).Zone;
        Player.stageID = StagePlace.Of(stages).Stage;
        Player.Tutorial = lesson;
        Player.readyTutorial = 1;
        Scenes.Open(GameDataManager.HomeScene);
    }

    [Fact]
    public void TheNewWeaponIsLedIntoAHand()
    {
        var gun = Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        ComeHome(stages: 4, lesson: 4);
        Stage.Play(7);
        Input.Tap(Stage.Find<GameTabbar>()!.ButtonOf(Tabbar.Craft));
        Input.Tap(Stage.Find<GameTabbar>()!.ButtonOf(Tabbar.Heroes));
        Stage.Play(6);
        Assert.Equal(HomeTab.Heroes, HomeController.instance!.curHomeTab);
        Input.Tap(Scenes.Current.Find(LessonMarks.WeaponSlot)!);
        Stage.Play(1);
        Press("equip");
        Stage.Play(5);
        Assert.Equal(
            (gun.counterID, 5, 0),
            (Owned.listMainHeroesDB[1].itemWeapon, Player.Tutorial, Player.readyTutorial)
        );
        Assert.Equal((HomeTab.Fight, false), (HomeController.instance!.curHomeTab, Game.onTutorial));
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void TheFirstRecipeIsHandedOverOnceHammeredAndWorn()
    {
        SeenFeatures.Introduce(Feature.Workshop);
        ComeHome(stages: 10, lesson: 6);
        Player.money = 120;
        Player.scrap = 0;
        // It is for the leader, whomever the player looked at last.
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        HomeController.instance!.ShowTab(Tabbar.Heroes, true);
        Watch(0.4);
        Stage.Find<HeroHomeTab>()!.SelectHero(Owned.GetMainHeroWithId(2)!);
        HomeController.instance.ShowTab(Tabbar.Fight, true);
        Watch(9);
        Assert.True(Game.onTutorial);
        Input.Tap(Stage.Find<GameTabbar>()!.ButtonOf(Tabbar.Craft));
        Watch(5);
        Input.Tap(Stage.Find<ItemRecipeUI>()!.FindAll<ItemCell>().First());
        Watch(1);
        Input.Tap(Scenes.Current.Find(LessonMarks.Craft) ?? Scenes.Kept.Find(LessonMarks.Craft)!);
        Watch(7);
        Press("reward_take");
        Watch(7);
        Input.Tap(Stage.Find<GameTabbar>()!.ButtonOf(Tabbar.Heroes));
        Watch(1);
        Input.Tap(Scenes.Current.Find(LessonMarks.ArtifactSlot)!);
        Watch(1);
        Press("equip");
        Watch(7);
        Assert.Equal(
            (120, 406, 0),
            (
                (int)Player.money,
                HeroItems.Worn(Owned.GetMainHeroWithId(1)!, ItemType.Artifact)?.itemID,
                Owned.GetCraftDBModel(406)!.craftNumb
            )
        );
        Assert.False(Game.onTutorial || TutorialCraftControl.IsDue);
        Assert.Empty(Log.Errors);
    }

    [Theory]
    [InlineData("", 406)]
    [InlineData("201 406", 404)]
    [InlineData("404 10", 201)]
    [InlineData("404 10 201", 406)]
    public void TheFirstRecipeIsForWhatTheHeroLacks(string worn, int recipe)
    {
        ComeHome(stages: 10, lesson: 6);
        var hero = Owned.GetMainHeroWithId(1)!;
        hero.level = 7;
        foreach (var item in worn.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            HeroItems.Wear(hero, Owned.AddNewItems(Game.GetItemWithId(int.Parse(item))!, 1, 1)._itemModel!);
        TutorialCraftControl.GiveFirst();
        Assert.Equal(
            recipe,
            CraftManager.GetInstance().GetListCraftAll().Single(static craft => craft.numbCraft > 0).craftId
        );
    }

    /// <summary>Cells of lists are made when they are laid out, as for a window.</summary>
    static void Watch(double seconds)
    {
        for (var left = seconds; left > 0; left -= 0.2)
        {
            Stage.Play(0.2);
            foreach (var canvas in Stage.FindAll<Canvas>())
                canvas.Layout();
        }
    }

    [Fact]
    public void TheSecondHeroIsLedToTheWall()
    {
        ComeHome(stages: 10, lesson: 5);
        Stage.Play(3);
        Assert.True(Game.onTutorial);
        PressBack();
        Stage.Play(3.3);
        Assert.Equal((7, 0), (Player.Tutorial, Player.readyTutorial));
        Press("home_team");
        Input.Tap(Stage.FindAll<HeroUICell>().First(static cell => !cell.Ticked));
        Stage.Play(1);
        Press("squad_done");
        Assert.False(Game.onTutorial);
        Assert.Equal(2, CastleManager.GetInstance().curCastleDBModel.mainHero2);
        Press("home_start");
        Assert.Equal((2, 1), (Game.curLevelSelect!.zoneID, Game.curLevelSelect.id));
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void TheFirstCastleIsLedToAnAllyWhoThenFights()
    {
        ComeHome(stages: 6, lesson: 5);
        Player.readyTutorial = 0;
        Stage.Play(1);
        HomeController.instance!.ShowTab(Tabbar.Upgrade, true);
        Stage.Play(7);
        Input.Tap(Scenes.Current.Find(LessonMarks.CastleUpgrade)!);
        Assert.Equal((2, 1), (CastleManager.GetInstance().curCastleDBModel.level, Owned.listAllyHeroesDB.Count));
        Stage.Play(8);
        Input.Tap(Scenes.Current.Find(LessonMarks.AllySlot)!);
        Stage.Play(1);
        Input.Tap(Stage.Find<ChooseFighterUI>()!.First!);
        Stage.Play(8);
        Assert.Equal((1, false), (AllyLineUp.Standing[1].charID, Game.onTutorial));
        PlayerManager.GetInstance().WriteRows();
        Restart();
        Ringwall.Register();
        BattleMode.Current = new CampaignMode(new StagePlace(1, 1));
        Scenes.Open(Game.GetGameplaySceneName());
        Stage.Play(4);
        Assert.Single(Stage.FindAll<SupportHeroInGameController>());
        Assert.Empty(Log.Errors);
    }

    static void Follow(params ReadOnlySpan<string> marks)
    {
        Stage.Play(7);
        Input.Tap(Stage.Find<GameTabbar>()!.ButtonOf(Tabbar.Upgrade));
        Stage.Play(6);
        foreach (var mark in marks)
        {
            Input.Tap(Scenes.Current.Find(mark)!);
            Stage.Play(1);
        }
    }

    [Fact]
    public void TheFirstCannonIsLedToTheWall()
    {
        ComeHome(stages: 31, lesson: 8);
        Follow(LessonMarks.CannonPage, LessonMarks.Cannon);
        Stage.Play(2);
        Assert.Equal(
            (true, 10, 0, false),
            (
                CannonManager.GetInstance().listCannonModel[0].isUnlock,
                Player.Tutorial,
                Player.readyTutorial,
                Game.onTutorial
            )
        );
        Assert.Empty(Log.Errors);
    }

    [Theory, InlineData(500, 1), InlineData(499, 0)]
    public void TheFirstPerkIsLedToWhoCanPayForIt(int points, int perks)
    {
        Player.Tutorial = 9;
        Player.reSearchPoint = points;
        ComeHome(stages: 35, lesson: 9);
        if (perks == 0)
            Stage.Play(3);
        else
        {
            Follow(LessonMarks.ResearchPage, LessonMarks.Research, LessonMarks.ResearchDraw);
            Stage.Play(6);
            // Any of the three cards may be chosen.
            Input.Tap(Scenes.Current.Find(LessonMarks.ResearchGet)!.FindAll<SlotRollPerkUI>().Last());
            Input.Tap(
                Scenes
                    .Current.Find(LessonMarks.ResearchGet)!
                    .FindAll<PriceButton>()
                    .First(static button => button.Prices is [{ Sign: var sign }] && sign == Signs.Research)
            );
            Stage.Play(3);
        }
        Assert.Equal(
            (perks, 500 * (1 - perks) - (1 - perks), 9, 0, false),
            (
                PerkUpgrade.Learned.Count,
                (int)Player.reSearchPoint,
                Player.Tutorial,
                Player.readyTutorial,
                Game.onTutorial
            )
        );
        Assert.Empty(Log.Errors);
    }
}
