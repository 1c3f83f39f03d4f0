namespace Tolvane.QV.Tests;

/// <summary>The tutorials of a new player, with restarts in between.</summary>
public sealed class OnboardingTests : TestHost
{
    static void StartGame(bool isRestart = true)
    {
        if (isRestart)
            RestartGame();
        Ringwall.Register();
        Scenes.LoadNow(SplashController.Scene);
        Engine.Play(5);
    }

    /// <summary>A save that was damaged right after the first battle may have lost the hero.</summary>
    [Fact]
    public void ChosenHeroIsGivenEvenIfSaveHasNone()
    {
        Player.Tutorial = 1;
        StartGame();
        Engine.Find<ChoseHeroUI>()!.SelectHero(2);
        PressButton("home_go_fight");
        Assert.Equal(("GamePlay_NewUser", 2), (Scenes.CurrentName, Squad.Members.Single().charID));
        Assert.NotNull(HeroEquipment.FindEquipped(Squad.Members.Single(), ItemType.Weapon));
    }

    [Fact]
    public void NewPlayerReachesSecondStageDespiteRestarts()
    {
        StartGame(isRestart: false);
        Assert.Equal("TutorialScene", Scenes.CurrentName);
        StartGame();
        Engine.Find<TutorialController>()!.SkipTutorial();
        Engine.Play(2);
        StartGame();
        Assert.Equal((SplashController.Scene, 1), (Scenes.CurrentName, Player.mainHero));

        Engine.Find<ChoseHeroUI>()!.SelectHero(2);
        Engine.Play(5);
        PressButton("home_go_fight");
        Assert.Equal("GamePlay_NewUser", Scenes.CurrentName);
        StartGame();
        Assert.Null(Engine.Find<ChoseHeroUI>());
        PressButton("tap_play");
        Assert.Equal((GameDataManager.HomeScene, 2), (Scenes.CurrentName, Player.mainHero));
        Assert.Equal([2], Owned.listMainHeroesDB.Keys);
        var weapon = Owned.GetItemModelWithCounter(Owned.listMainHeroesDB[2].itemWeapon)!;
        Assert.Equal(2, weapon._itemModel!.heroQuipID);

        PressButton("home_start");
        PressButton("home_start");
        Assert.Equal(1, Game.curLevelSelect!.id);
        var coins = Player.money;
        GamePlayController.instance!.ShowPopupWin();
        Engine.Play(7);
        StartGame();
        PressButton("tap_play");
        Assert.Equal((2, 2, new StageId(1, 2)), (Player.Tutorial, Player.mainHero, StageId.NextToPlay));
        Assert.True(Player.money >= coins);
        Player.money = 3000;
        // The player should upgrade the hero first, so the next battle isn't offered yet.
        Assert.Null(Engine.Find<RaidLevelController>());
        Engine.Play(5);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Heroes));
        Engine.Play(5);
        PressButton("hero_train");
        for (var level = 1; level < 4; level++)
            PressButton("level_up");
        Engine.Play(8);
        Assert.Equal(4, Owned.listMainHeroesDB[2].level);
        Assert.NotNull(Engine.Find<RaidLevelController>());
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void ResettingGameCreatesNewPlayer()
    {
        OpenHomeAfterBattle(stages: 10, tutorialStep: 9);
        Engine.Play(4);
        SettingController.AskToStartOver();
        Engine.Play(1);
        Assert.Equal(10, GameStageManager.GetInstance().GetTotalStar() / 3);
        PressButton("settings_reset");
        Engine.Play(4);
        Assert.Equal("TutorialScene", Scenes.CurrentName);
        Assert.Equal(
            (0, 0, 1, 0),
            (GameStageManager.GetInstance().GetTotalStar(), Owned.listMainHeroesDB.Count, Player.zoneID, Player.stageID)
        );
        Assert.NotNull(CastleManager.GetInstance().curCastleDBModel);
        Assert.Empty(Log.Errors);
    }

    /// <summary>Opens the home screen after a battle that has made a tutorial available.</summary>
    static void OpenHomeAfterBattle(int stages, int tutorialStep)
    {
        Ringwall.Register();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        CastleManager.GetInstance().curCastleDBModel.mainHero1 = 1;
        SaveStars(stages, starsPerStage: 3);
        Player.zoneID = StageId.FromNumber(stages).Zone;
        Player.stageID = StageId.FromNumber(stages).Stage;
        Player.Tutorial = tutorialStep;
        Player.readyTutorial = 1;
        Scenes.LoadNow(GameDataManager.HomeScene);
    }

    [Fact]
    public void TutorialEquipsNewWeapon()
    {
        var gun = Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        OpenHomeAfterBattle(stages: 4, tutorialStep: 4);
        Engine.Play(7);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Craft));
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Heroes));
        // While the page opens, the player can't leave it by accident.
        Engine.Play(0.1);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Shop));
        AssertTextIsBelow(TutorialTargets.WeaponSlot);
        Engine.Play(5);
        Assert.Equal(HomeTab.Heroes, HomeController.instance!.curHomeTab);
        // The second click of a double-click doesn't skip the tutorial.
        var slot = (Widget)Scenes.Current.Find(TutorialTargets.WeaponSlot)!;
        var centre = slot.PointToScreen(slot.Size / 2);
        for (var click = 0; click < 2; click++)
        {
            Input.Press(centre);
            Input.Release(centre);
            Engine.Play(0.15);
        }
        Engine.Play(1);
        PressButton("equip");
        Engine.Play(5);
        Assert.Equal(
            (gun.counterID, 5, 0),
            (Owned.listMainHeroesDB[1].itemWeapon, Player.Tutorial, Player.readyTutorial)
        );
        Assert.Equal((HomeTab.Fight, false), (HomeController.instance!.curHomeTab, Game.onTutorial));
        Assert.Empty(Log.Errors);
    }

    /// <summary>Checks players who press "Skip", and those who have already skipped two other tutorials.</summary>
    [Theory, InlineData(""), InlineData("TutorialTrainHero,TutorialTreasure")]
    public void NewWeaponIsEquippedWhenItsTutorialIsSkipped(string skippedBefore)
    {
        var gun = Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        OpenHomeAfterBattle(stages: 4, tutorialStep: 4);
        Stored.ForPlayer("Lessons.Skipped", "").Value = skippedBefore;
        Engine.Play(4);
        if (skippedBefore.Length == 0)
            PressButton("battle_skip");
        Assert.Equal((gun.counterID, 5), (Owned.listMainHeroesDB[1].itemWeapon, Player.Tutorial));
    }

    /// <summary>Checks a player who has won a new weapon, but looks at the chests first.</summary>
    [Fact]
    public void WeaponTutorialIsStillDueAfterSkippingAnother()
    {
        Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        OpenHomeAfterBattle(stages: 4, tutorialStep: 4);
        Tutorial.Begin(new TutorialTreasure());
        Engine.Play(0.6);
        Engine.Find<TutorialTreasure>()!.Node.FindAll<Button>().Single(static b => b.Text == "battle_skip").Clicked!();
        Assert.Equal((4, 1), (Player.Tutorial, Player.readyTutorial));
    }

    /// <summary>
    /// Checks a player who presses the start button while the tutorial appears. The popup would cover the tab bar, so
    /// that the player could only skip the tutorial.
    /// </summary>
    [Fact]
    public void TutorialClosesPopupThatOpensWithIt()
    {
        Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        OpenHomeAfterBattle(stages: 4, tutorialStep: 4);
        for (var frame = 0; frame < 300 && !Game.onTutorial; frame++)
            Engine.Step(1 / 60f);
        StageId.NextToPlay.OpenBattlePopup();
        Engine.Play(7);
        Assert.Equal((true, null), (Game.onTutorial, PopupManager.Top));
    }

    /// <summary>
    /// Checks a player who has ignored the tutorial about the new weapon until the second hero was unlocked.
    /// </summary>
    [Fact]
    public void SquadTutorialFollowsPostponedWeaponTutorial()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        OpenHomeAfterBattle(stages: 10, tutorialStep: 4);
        Engine.Play(4);
        Assert.NotNull(Engine.Find<TutorialEquipNewWeaponControl>());
        PressButton("battle_skip");
        PressButton("home_start");
        Assert.NotNull(Engine.Find<TutorialChangeTeamControl>());
    }

    [Fact]
    public void SquadTutorialWaitsIfPlayerClosesItsPopupAtOnce()
    {
        OpenHomeAfterBattle(stages: 9, tutorialStep: 6);
        Engine.Play(5);
        foreach (var closesPopup in (bool[])[true, false])
        {
            StageId.NextToPlay.OpenBattlePopup();
            Engine.Play(0.35);
            if (closesPopup)
                PressBack();
            Engine.Play(1);
            Assert.Equal(!closesPopup, Game.onTutorial);
        }
    }

    /// <summary>
    /// Checks players who press both start buttons before the tutorial appears. The second one has done so since winning a
    /// better gun, which must not get lost.
    /// </summary>
    [Theory, InlineData(5), InlineData(4)]
    public void SquadTutorialStartsIfPlayerOpensItsPopupFirst(int tutorialStep)
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        var gun = Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        OpenHomeAfterBattle(stages: 10, tutorialStep);
        for (var click = 0; click < 2; click++)
        {
            Engine.Play(0.4);
            Input.Tap(Engine.FindAll<Button>().Last(static button => button.Text == "home_start"));
        }
        Engine.Play(4);
        Assert.Single(Engine.FindAll<TutorialChangeTeamControl>());
        PressButton("battle_skip");
        Assert.Equal((7, 2), (Player.Tutorial, Squad.Members.Count()));
        Assert.Equal(tutorialStep == 4, Owned.listMainHeroesDB[1].itemWeapon == gun.counterID);
    }

    /// <summary>
    /// Checks a player who is pressing the start button while the home screen opens the popup with the tutorial.
    /// </summary>
    [Fact]
    public void SquadTutorialStartsOnceIfPlayerAlsoOpensItsPopup()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        OpenHomeAfterBattle(stages: 10, tutorialStep: 5);
        PlayWithLayout(0.4);
        var start = Engine.FindAll<Button>().Last(static button => button.Text == "home_start");
        var centre = start.PointToScreen(start.Size / 2);
        Input.Press(centre);
        TutorialManagerControl.CheckTutorial();
        Engine.Play(0.1);
        Input.Release(centre);
        Engine.Play(1);
        Assert.Single(Engine.FindAll<RaidLevelController>());
        Assert.Single(Engine.FindAll<TutorialChangeTeamControl>());
    }

    /// <summary>
    /// Checks players who don't follow the tutorial before it ends, and those who choose the next stage in the list of
    /// its zone.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void NoBattleStartsBeforeSquadTutorial(bool usesStageList)
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        OpenHomeAfterBattle(stages: 10, tutorialStep: 5);
        if (usesStageList)
            StageId.NextToPlay.Fight();
        else
        {
            Engine.Play(35);
            Assert.False(Game.onTutorial);
            PressButton("home_start");
        }
        Engine.Play(4);
        Assert.NotNull(Engine.Find<TutorialChangeTeamControl>());
        PressButton("battle_skip");
        PressButton("home_start");
        Assert.NotNull(GamePlayController.instance);
        Assert.Equal(2, Squad.Members.Count());
    }

    /// <summary>
    /// Checks a player who opens another popup just before the tutorial starts. Only "Skip" would lead out if the tutorial
    /// covered it.
    /// </summary>
    [Fact]
    public void TutorialWaitsWhilePopupCoversItsControl()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        OpenHomeAfterBattle(stages: 10, tutorialStep: 6);
        Engine.Play(3);
        StageId.NextToPlay.OpenBattlePopup();
        Engine.Play(0.4);
        PopupManager.Open<SettingController>();
        Engine.Play(6);
        Assert.True(Input.CanTap(Engine.Find<SettingController>()!.Node.FindAll<PopupFrame>().First().CloseButton));
        PopupManager.Top!.Close();
        Engine.Play(1);
        Assert.True(Input.CanTap(Engine.FindAll<Button>().First(static button => button.Text == "home_team")));
    }

    /// <summary>
    /// Checks players who skip the tutorial about the new gun, or leave it alone until the third day or until the one
    /// about the cannons replaces it. They get the better gun, unless they have already chosen another one.
    /// </summary>
    [Theory]
    [InlineData("third day", 1, 18)]
    [InlineData("cannons", 1, 18)]
    [InlineData("skip", 5, 5)]
    public void OnlyFirstGunIsReplacedWhenItsTutorialIsMissed(string reason, int equippedGun, int expectedGun)
    {
        OpenHomeAfterBattle(stages: 30, tutorialStep: 4);
        var hero = Owned.GetMainHeroWithId(1)!;
        HeroEquipment.Equip(hero, Owned.AddNewItems(Game.GetItemWithId(equippedGun)!, 1, 1)._itemModel!);
        Owned.AddNewItems(Game.GetItemWithId(18)!, 1, 1);
        if (reason == "cannons")
            _ = new StageWin(new() { zoneId = 4, id = 1 }, 50);
        else if (reason == "skip")
        {
            Engine.Play(4);
            PressButton("battle_skip");
        }
        else
        {
            Player.loginDay = 3;
            SplashController.SkipTutorialsIfExperienced(Player);
        }
        Assert.Equal(expectedGun, HeroEquipment.FindEquipped(hero, ItemType.Weapon)?.itemID);
    }

    /// <summary>Checks players who have removed the second hero from the squad after the tutorial about it.</summary>
    [Theory, InlineData(7), InlineData(4)]
    public void RemovedHeroStaysOutOfSquadOnThirdDay(int tutorialStep)
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1);
        Squad.SetHero(1, 2);
        OpenHomeAfterBattle(stages: 10, tutorialStep);
        Engine.Play(4);
        if (tutorialStep == 4)
            PressButton("battle_skip");
        Squad.SetHero(1, 0);
        Player.loginDay = 3;
        SplashController.SkipTutorialsIfExperienced(Player);
        Assert.Equal((9, 1), (Player.Tutorial, Squad.Members.Count()));
    }

    /// <summary>
    /// Checks players who press "Skip", and those who closed the game right after winning the second hero and return on
    /// the third day.
    /// </summary>
    [Theory, InlineData(false, 7), InlineData(true, 9)]
    public void SecondHeroJoinsSquadWhenItsTutorialIsSkipped(bool isThirdDay, int expectedStep)
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        OpenHomeAfterBattle(stages: 10, tutorialStep: 5);
        if (isThirdDay)
        {
            Player.loginDay = 3;
            SplashController.SkipTutorialsIfExperienced(Player);
        }
        else
        {
            Engine.Play(4);
            PressButton("battle_skip");
            Assert.Empty(Engine.FindAll<IconButton>().First(static button => button.Text == "home_team").BadgeText);
        }
        Assert.Equal([1, 2], Squad.Members.Select(static hero => hero.charID));
        Assert.Equal((expectedStep, 0), (Player.Tutorial, Player.readyTutorial));
    }

    /// <summary>
    /// Checks a player who skipped the tutorials on the third day in an earlier version, which left one marked as due.
    /// </summary>
    [Fact]
    public void VictoryLeadsHomeOnlyToTutorialThatCanStart()
    {
        OpenHomeAfterBattle(stages: 12, tutorialStep: 9);
        SplashController.SkipTutorialsIfExperienced(Player);
        Engine.Play(8);
        Assert.False(new StageWin(new() { zoneId = 2, id = 3 }, 50).MustReturnHome);
    }

    [Fact]
    public void TutorialCraftsAndEquipsFirstRecipe()
    {
        SeenFeatures.MarkIntroduced(Feature.Workshop);
        OpenHomeAfterBattle(stages: 10, tutorialStep: 6);
        Player.money = 120;
        Player.scrap = 0;
        // The recipe is for the first hero of the squad, even if the player has looked at another hero since.
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        HomeController.instance!.ShowTab(Tabbar.Heroes, true);
        PlayWithLayout(0.4);
        Engine.Find<HeroHomeTab>()!.SelectHero(Owned.GetMainHeroWithId(2)!);
        HomeController.instance.ShowTab(Tabbar.Fight, true);
        PlayWithLayout(9);
        Assert.True(Game.onTutorial);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Craft));
        PlayWithLayout(5);
        Input.Tap(Engine.Find<ItemRecipeUI>()!.FindAll<ItemCell>().First());
        PlayWithLayout(1);
        Input.Tap(Scenes.Current.Find(TutorialTargets.Craft) ?? Scenes.PersistentRoot.Find(TutorialTargets.Craft)!);
        PlayWithLayout(7);
        PressButton("reward_take");
        PlayWithLayout(7);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Heroes));
        PlayWithLayout(1);
        Input.Tap(Scenes.Current.Find(TutorialTargets.ArtifactSlot)!);
        PlayWithLayout(1);
        PressButton("equip");
        PlayWithLayout(7);
        Assert.Equal(
            (120, 406, 0),
            (
                (int)Player.money,
                HeroEquipment.FindEquipped(Owned.GetMainHeroWithId(1)!, ItemType.Artifact)?.itemID,
                Owned.GetCraftDBModel(406)!.craftNumb
            )
        );
        Assert.False(Game.onTutorial || TutorialCraftControl.IsDue);
        Assert.Empty(Log.Errors);
    }

    /// <summary>
    /// Checks a player who has skipped two tutorials, so that the one about crafting doesn't start. The player may open
    /// the workshop before the repair drone introduces it.
    /// </summary>
    [Theory, InlineData(0.1), InlineData(4)]
    public void FirstRecipeDoesNotDependOnTutorials(double secondsAtHome)
    {
        OpenHomeAfterBattle(stages: 9, tutorialStep: 5);
        Player.readyTutorial = 0;
        Stored.ForPlayer("Lessons.Skipped", "").Value = "TutorialTrainHero,TutorialUsedItemInGame";
        foreach (var earlier in (Feature[])[Feature.Shop, Feature.Upgrade, Feature.Quests])
            SeenFeatures.MarkIntroduced(earlier);
        PlayWithLayout(secondsAtHome);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Craft));
        PlayWithLayout(1);
        Assert.Null(Crafting.GetCraftRefusal(Engine.Find<ItemRecipeUI>()!.curRecipe!));
    }

    [Theory]
    [InlineData("", 406)]
    [InlineData("201 406", 404)]
    [InlineData("404 10", 201)]
    [InlineData("404 10 201", 406)]
    public void FirstRecipeIsForMissingEquipment(string equippedItems, int expectedRecipe)
    {
        OpenHomeAfterBattle(stages: 10, tutorialStep: 6);
        var hero = Owned.GetMainHeroWithId(1)!;
        hero.level = 7;
        foreach (var item in equippedItems.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            HeroEquipment.Equip(hero, Owned.AddNewItems(Game.GetItemWithId(int.Parse(item))!, 1, 1)._itemModel!);
        TutorialCraftControl.GiveFirstRecipe();
        Assert.Equal(
            expectedRecipe,
            CraftManager.GetInstance().GetListCraftAll().Single(static craft => craft.numbCraft > 0).craftId
        );
    }

    /// <summary>
    /// Runs the game with layout updates, which create the cells of lists. Normally, drawing a frame does this.
    /// </summary>
    static void PlayWithLayout(double seconds)
    {
        for (var left = seconds; left > 0; left -= 0.2)
        {
            Engine.Play(0.2);
            UpdateLayout();
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void TutorialAddsSecondHeroToSquad(bool isInterrupted)
    {
        OpenHomeAfterBattle(stages: 10, tutorialStep: 5);
        Engine.Play(3);
        Assert.True(Game.onTutorial);
        PressBack();
        Engine.Play(3.3);
        if (isInterrupted)
        {
            // The player closes the game and starts it again.
            Squad.SetHero(0, 1);
            StartGame();
            PressButton("tap_play");
            StageId.NextToPlay.OpenBattlePopup();
            Engine.Play(4);
            Assert.True(Game.onTutorial);
        }
        PressButton("home_team");
        Input.Tap(Engine.FindAll<HeroUICell>().First(static cell => !cell.HasCheckMark));
        Engine.Play(1);
        PressButton("squad_done");
        Assert.False(Game.onTutorial);
        Assert.Equal((7, 0), (Player.Tutorial, Player.readyTutorial));
        Assert.Equal(2, CastleManager.GetInstance().curCastleDBModel.mainHero2);
        PressButton("home_start");
        Assert.Equal((2, 1), (Game.curLevelSelect!.zoneID, Game.curLevelSelect.id));
        Assert.Empty(Log.Errors);
    }

    /// <summary>
    /// Checks that the player deploys the first ally even if the game is closed after the castle upgrade.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void TutorialUpgradesCastleAndDeploysAlly(bool isInterrupted)
    {
        OpenHomeAfterBattle(stages: 6, tutorialStep: 5);
        Player.readyTutorial = 0;
        Engine.Play(1);
        HomeController.instance!.ShowTab(Tabbar.Upgrade, true);
        Engine.Play(7);
        Input.Tap(Scenes.Current.Find(TutorialTargets.CastleUpgrade)!);
        Assert.Equal((2, 1), (CastleManager.GetInstance().curCastleDBModel.level, Owned.listAllyHeroesDB.Count));
        if (isInterrupted)
        {
            PlayerManager.GetInstance().FlushRows();
            RestartGame();
            Ringwall.Register();
            Scenes.LoadNow(GameDataManager.HomeScene);
            Engine.Play(1);
            HomeController.instance!.ShowTab(Tabbar.Upgrade, true);
        }
        Engine.Play(8);
        Assert.True(Game.onTutorial);
        Input.Tap(Scenes.Current.Find(TutorialTargets.AllySlot)!);
        Engine.Play(1);
        Input.Tap(Engine.Find<ChooseFighterUI>()!.FirstCell!);
        Engine.Play(1);
        // The player has followed the tutorial, so closing the final message doesn't count as skipping it.
        PressButton("battle_skip");
        Assert.True(Tutorial.CanStart<TutorialUpgradeCastle>());
        Assert.Equal((1, false), (AllyLineUp.AlliesBySlot[1].charID, Game.onTutorial));
        // The tutorial doesn't return if the player takes the ally out again.
        var ally = AllyLineUp.AlliesBySlot[1];
        AllyLineUp.SetAlly(1, null);
        Assert.False(TutorialUpgradeCastle.IsDue);
        AllyLineUp.SetAlly(1, ally);
        PlayerManager.GetInstance().FlushRows();
        RestartGame();
        Ringwall.Register();
        BattleMode.Current = new CampaignMode(new StageId(1, 1));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Play(4);
        Assert.Single(Engine.FindAll<SupportHeroInGameController>());
        Assert.Empty(Log.Errors);
    }

    /// <summary>
    /// Checks that the text of a tutorial doesn't cover the control that it is about, even while the text is still
    /// appearing.
    /// </summary>
    static void AssertTextIsBelow(string target)
    {
        PlayWithLayout(0.6);
        var control = (Widget)Scenes.Current.Find(target)!;
        Assert.True(Engine.Find<ChatBox>()!.PointToScreen(default).Y > control.PointToScreen(control.Size).Y);
    }

    static void FollowTutorial(params ReadOnlySpan<string> targets)
    {
        Engine.Play(7);
        Input.Tap(Engine.Find<GameTabbar>()!.FindButton(Tabbar.Upgrade));
        AssertTextIsBelow(targets[0]);
        Engine.Play(6);
        foreach (var target in targets)
        {
            Input.Tap(Scenes.Current.Find(target)!);
            Engine.Play(1);
        }
    }

    [Fact]
    public void TutorialUnlocksFirstCannon()
    {
        OpenHomeAfterBattle(stages: 31, tutorialStep: 8);
        FollowTutorial(TutorialTargets.CannonPage, TutorialTargets.Cannon);
        Engine.Play(2);
        Assert.Equal(
            (true, 10, 0, false),
            (
                CannonManager.GetInstance().listCannonModel[0].isUnlock,
                Player.Tutorial,
                Player.readyTutorial,
                Engine.Find<TutorialUnlockCannon>() is not null
            )
        );
        // This was the first visit to the tab, so the tutorial about the castle follows.
        Assert.NotNull(Engine.Find<TutorialUpgradeCastle>());
        Assert.Empty(Log.Errors);
    }

    [Theory, InlineData(500, 1), InlineData(499, 0)]
    public void TutorialDrawsFirstPerkWhenAffordable(int points, int perks)
    {
        Player.Tutorial = 9;
        Player.reSearchPoint = points;
        OpenHomeAfterBattle(stages: 35, tutorialStep: 9);
        if (perks == 0)
            Engine.Play(3);
        else
        {
            FollowTutorial(TutorialTargets.ResearchPage, TutorialTargets.Research, TutorialTargets.ResearchDraw);
            Engine.Play(6);
            // Choose the last of the three cards, because the tutorial must accept any of them.
            Input.Tap(Scenes.Current.Find(TutorialTargets.ResearchGet)!.FindAll<SlotRollPerkUI>().Last());
            Input.Tap(
                Scenes
                    .Current.Find(TutorialTargets.ResearchGet)!
                    .FindAll<PriceButton>()
                    .First(static button => button.Prices is [{ Icon: var icon }] && icon == Icons.Research)
            );
            Engine.Play(3);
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
