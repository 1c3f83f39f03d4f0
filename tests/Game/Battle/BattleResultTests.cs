namespace Tolvane.QV.Tests;

public sealed class BattleResultTests : BattleHost
{
    static PopupWinController VictoryPopup => Engine.Find<PopupWinController>()!;

    static void WinStage(int zone, int stage, double castleLeft = 1)
    {
        StartStage(zone, stage);
        Castle.curBlood = Castle.blood * castleLeft;
        Battle.ShowPopupWin();
    }

    [Theory]
    [InlineData(100f, 3)]
    [InlineData(90f, 3)]
    [InlineData(89.99f, 2)]
    [InlineData(60.01f, 2)]
    [InlineData(60f, 1)]
    public void StarsDependOnCastleHealth(float percent, int stars) =>
        Assert.Equal(stars, StageWin.GetStarCount(percent));

    /// <summary>Exactly 60 % is not enough, as the test above shows.</summary>
    [Fact]
    public void VictoryPageSaysHowToWinSecondStar()
    {
        WinStage(1, 1, 0.5);
        Engine.Play(5);
        Texts.SetLanguage("en");
        Assert.Contains(
            VictoryPopup.Node.FindAll<Label>(),
            static label =>
                label.ActiveInHierarchy && label.DisplayedText.Contains("more than 60% of the castle for two stars")
        );
    }

    [Theory]
    [InlineData(70f, 100f, 3)]
    [InlineData(100f, 70f, 3)]
    public void StageKeepsBestStars(float first, float second, int stars)
    {
        foreach (var left in (float[])[first, second])
            _ = new StageWin(new() { zoneId = 1, id = 1 }, left);
        Assert.Equal(stars, GameStageManager.GetInstance().GetGameStage(1, 1)!.numbStar);
    }

    [Theory]
    [InlineData(1, 0.7f, 0.7f)]
    [InlineData(2, 0.9f, 1)]
    public void EnemiesAreWeakerWhenStageIsRetried(int zone, float health, float damage)
    {
        var weakened = EnemyWeakening.Apply(
            new() { levelBloodFactor = 1, levelDamageFactor = 1 },
            new() { zoneID = zone, totalPlay = 1 }
        );
        Assert.Equal((health, damage), (weakened.levelBloodFactor, weakened.levelDamageFactor));
    }

    /// <summary>Players also lose on stages that they repeat for more stars.</summary>
    [Fact]
    public void DefeatsOnWonStageWeakenEnemiesUntilNextWin()
    {
        WinStage(2, 3, castleLeft: 0.7);
        Assert.Equal([0, 0], GetWeakening());
        foreach (var percent in (int[])[10, 27])
        {
            StartStage(2, 3);
            Castle.EnemyAttack(1e9, 0, null);
            Engine.Play(5);
            Assert.Equal([percent, 0], GetWeakening());
            Assert.Contains(
                Engine.Find<PopupLoseController>()!.Node.FindAll<Label>(),
                label => label is { Text: "battle_worn_out", Active: true } && label.Values.Contains(percent)
            );
        }
        WinStage(2, 3, castleLeft: 0.7);
        Assert.Equal([0, 0], GetWeakening());

        static IEnumerable<int> GetWeakening() =>
            ((int[])[3, 4]).Select(static stage =>
                EnemyWeakening.GetPercent(GameStageManager.GetInstance().GetGameStage(2, stage))
            );
    }

    [Theory]
    [InlineData(0.4, false, 1)]
    [InlineData(0.4, true, 1)]
    [InlineData(0.6, false, 0)]
    public void LeavingBattleCountsAsDefeatIfCastleIsBadlyDamaged(double castleLeft, bool restarts, int defeats)
    {
        GameStageManager.GetInstance().UnlockStage(2, 3);
        StartStage(2, 3);
        Castle.curBlood = Castle.blood * castleLeft;
        if (restarts)
            Battle.ReplayGame();
        else
            Battle.HomeScene();
        Assert.Equal(defeats, GameStageManager.GetInstance().GetGameStage(2, 3)!.totalPlay);
    }

    /// <summary>Trial battles use the number of stage 1-2.</summary>
    [Fact]
    public void LeavingTrialBattleIsNoDefeatOnStage()
    {
        GameStageManager.GetInstance().UnlockStage(1, 2);
        BattleMode.Current = new TrialMode(10);
        Scenes.LoadNow(TrialMode.TrialScene);
        Engine.Play(8);
        Castle.curBlood = Castle.blood * 0.4;
        Battle.HomeScene();
        Assert.Equal(0, GameStageManager.GetInstance().GetGameStage(1, 2)!.totalPlay);
    }

    /// <summary>Checks the page after a trial battle, and the heroes page with the same hero.</summary>
    [Theory, InlineData(8, "9 章起"), InlineData(9, "")]
    public void ButtonForChestsShowsWhenTheyCanContainHero(int zone, string badge)
    {
        Player.zoneID = zone;
        BattleMode.Current = new TrialMode(7);
        Scenes.LoadNow(TrialMode.TrialScene);
        Engine.Play(4);
        Battle.ShowPopupWin();
        MainController.GetRecruitAction = static _ => null;
        Scenes.Current.Add(new Canvas { Children = [HeroHomeTab.Create()] });
        Engine.Find<HeroHomeTab>()!.SelectHero(Game.GetMainHeroWithId(7)!);
        Assert.Equal(
            [badge, badge],
            Engine
                .FindAll<Button>()
                .Where(static button => button.Text == "treasure_boxes")
                .Select(static button => button.NewBadgeText)
        );
    }

    [Theory]
    [InlineData(1, 1, 200)]
    [InlineData(1, 2, 211)]
    [InlineData(2, 3, 402)]
    [InlineData(10, 1, 37892)]
    public void StageScrapGrowsWithStageNumber(int zone, int stage, double scrap) =>
        Assert.Equal(scrap, StagePayout.Scrap(new StageId(zone, stage).Number));

    [Theory]
    [InlineData(1, 9, 1, 10, 2, 0)]
    [InlineData(1, 4, 1, 5, 1, 5)]
    [InlineData(2, 3, 1, 10, 2, 3)]
    [InlineData(2, 3, 2, 2, 2, 3)]
    [InlineData(33, 9, 33, 10, 33, 10)]
    public void CampaignProgressNeverGoesBack(int zone, int stage, int wonZone, int wonStage, int newZone, int newStage)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        StageWin.AdvanceProgress(Player, new() { zoneID = wonZone, stageID = wonStage });
        Assert.Equal((newZone, newStage), (Player.zoneID, Player.stageID));
    }

    /// <summary>Checks the second hero of the tutorial, and a hero that a boss gives.</summary>
    [Theory]
    [InlineData(1, 2, false, 0)]
    [InlineData(1, 2, true, 1)]
    [InlineData(4, 4, false, 0)]
    [InlineData(4, 4, true, 1)]
    public void OwnedHeroComesWithKey(int zone, int hero, bool isOwned, int keys)
    {
        Player.zoneID = zone;
        Player.stageID = 9;
        if (isOwned)
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        _ = new StageWin(new StageId(zone, 10).Level!, 100);
        Assert.NotNull(Owned.GetMainHeroWithId(hero));
        var save = DevuriSaveGameManager.instance;
        Assert.Equal((1, keys), (save.GetHeroCard(hero), save.treasureSaveData.GetTreasureKey(13)));
    }

    /// <summary>Checks a player who has already won the second hero, or a third one, in a chest.</summary>
    [Theory]
    [InlineData(2, false, 5, 1)]
    [InlineData(2, true, 7, 0)]
    [InlineData(3, false, 5, 1)]
    [InlineData(3, true, 7, 0)]
    public void SquadTutorialIsSkippedOnlyWhenTwoHeroesFight(
        int heroFromChest,
        bool isInSquad,
        int tutorial,
        int readyTutorial
    )
    {
        Player.zoneID = 1;
        Player.stageID = 9;
        Player.Tutorial = 5;
        GameItemManager.GetInstance().UnlockMainHero(heroFromChest, 1, 0);
        if (isInSquad)
            Squad.SetHero(1, heroFromChest);
        SaveStars(9);
        var win = new StageWin(new() { zoneId = 1, id = 10 }, 50);
        Assert.Equal(
            (tutorial, readyTutorial, !isInSquad),
            (Player.Tutorial, Player.readyTutorial, win.MustReturnHome)
        );
    }

    /// <summary>
    /// Checks a player who restarts stage 1-10 for more stars. The next stage must still wait for the tutorial about the
    /// squad.
    /// </summary>
    [Fact]
    public void RestartedStageLeadsHomeIfTutorialIsDue()
    {
        Player.zoneID = 1;
        Player.stageID = 9;
        Player.Tutorial = 5;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        SaveStars(9);
        foreach (var castleHealth in (float[])[50, 100])
            Assert.True(new StageWin(new() { zoneId = 1, id = 10 }, castleHealth).MustReturnHome);
    }

    /// <summary>
    /// Checks players with only one hero in the squad. The first has ignored the tutorial about the squad, and the
    /// second has removed the other hero.
    /// </summary>
    [Theory, InlineData(6, 2), InlineData(7, 1)]
    public void SecondHeroJoinsSquadWhenItsTutorialIsReplaced(int tutorial, int heroes)
    {
        Player.Tutorial = tutorial;
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        SaveStars(30);
        _ = new StageWin(new() { zoneId = 4, id = 1 }, 50);
        Assert.Equal((8, heroes), (Player.Tutorial, Squad.Members.Count()));
    }

    /// <summary>Checks a player who has won another hero in a chest and made it the main hero.</summary>
    [Fact]
    public void SecondHeroIsNewWhenMainHeroIsFromChest()
    {
        const int Squirrel = 2;
        const int RedEyes = 3;
        GameItemManager.GetInstance().UnlockMainHero(RedEyes, 1, 0);
        Player.mainHero = RedEyes;
        WinStage(1, 10);
        Engine.Play(8);
        Assert.NotNull(Owned.GetMainHeroWithId(Squirrel));
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == Texts.Localize("tutorial_hero_info2"));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void MissedHeroIsWonAtNextBoss(bool isOwned, int cards)
    {
        const int RedEyes = 3;
        Player.zoneID = 3;
        Player.stageID = 9;
        if (isOwned)
            GameItemManager.GetInstance().UnlockMainHero(RedEyes, 1, 0);
        _ = new StageWin(new() { zoneId = 3, id = 10 }, 100);
        Assert.Equal(
            (true, cards),
            (Owned.GetMainHeroWithId(RedEyes) is not null, DevuriSaveGameManager.instance.GetHeroCard(RedEyes))
        );
    }

    [Theory]
    [InlineData(1, 0, 4, true)]
    [InlineData(18, 0, 5, false)]
    // The player has won an even better weapon in a chest, but hasn't equipped it.
    [InlineData(1, 18, 4, true)]
    public void WonWeaponLeadsHomeOnlyWhenHeroCanHaveBetterOne(
        int equippedItem,
        int unusedItem,
        int tutorial,
        bool leadsHome
    )
    {
        Player.zoneID = 1;
        Player.stageID = 7;
        Player.Tutorial = 3;
        SaveStars(7);
        HeroEquipment.Equip(
            Owned.GetMainHeroWithId(1)!,
            Owned.AddNewItems(Game.GetItemWithId(equippedItem)!, 1, 1)._itemModel!
        );
        if (unusedItem > 0)
            Owned.AddNewItems(Game.GetItemWithId(unusedItem)!, 1, 1);
        var win = new StageWin(new() { zoneId = 1, id = 8 }, 50);
        Assert.Equal(
            (tutorial, leadsHome ? 1 : 0, leadsHome, leadsHome),
            (Player.Tutorial, Player.readyTutorial, win.MustReturnHome, win.ShowHint is not null)
        );
        Assert.Equal(1, CraftManager.GetInstance().GetAvailableUnits(5));
    }

    [Fact]
    public void BossPaysScrapForMissedStarsOnce()
    {
        Player.zoneID = 2;
        Player.stageID = 4;
        int[] stars = [3, 2, 1, 3];
        foreach (var (i, count) in stars.Index())
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = 2,
                        stageID = i + 1,
                        numbStar = count,
                    }
                );
        static double WinAndGetBonusScrap()
        {
            var before = Player.scrap;
            _ = new StageWin(new() { zoneId = 2, id = 5 }, 70);
            return Player.scrap - before - BattlePayout.GetRegularScrap(StagePayout.Scrap(15));
        }
        Assert.Equal(Math.Floor((StagePayout.Scrap(12) + StagePayout.Scrap(13)) * 0.75), WinAndGetBonusScrap());
        Assert.Equal(0, WinAndGetBonusScrap());
    }

    [Fact]
    public void GemsArePaidOnlyForMoreStars()
    {
        WinStage(1, 1, 0.7);
        Engine.Play(5);
        var gems = Player.diamond;
        var scrap = Player.scrap;
        Assert.Equal(2, GameStageManager.GetInstance().GetGameStage(1, 1)!.numbStar);
        Player.Tutorial = 7;
        WinStage(1, 1, 0.7);
        Engine.Play(5);
        Assert.Equal((gems, scrap + 50, 7), (Player.diamond, Player.scrap, Player.Tutorial));
        WinStage(1, 1);
        Engine.Play(5);
        Assert.Equal((gems + 5, scrap + 50 + 250), (Player.diamond, Player.scrap));
    }

    [Fact]
    public void VictoryIsSavedWhenLastEnemyFalls()
    {
        StartStage(1, 1);
        var scrap = Player.scrap;
        for (var i = 0; i < 200 && !Battle.IsDecided; i++)
        {
            KillAllEnemies();
            Engine.Play(0.5);
        }
        Assert.Null(PopupManager.Top);
        Castle.EnemyAttack(1e9, 0, null);
        var won = Player.scrap;
        Assert.True(won > scrap);
        Assert.Equal(3, GameStageManager.GetInstance().GetGameStage(1, 1)!.numbStar);
        Engine.Play(8);
        Assert.Equal((PopupWinController.PopupWinStatus.showButton, won), (VictoryPopup.curPopupStatus, Player.scrap));
    }

    [Fact]
    public void LeavingBattlePaysItsCoinsOnce()
    {
        StartStage(1, 1);
        Player.money = 0;
        Waves.curMoney = 300;
        PressBack();
        PressButton("battle_again");
        Assert.Equal(300, Player.money);
        Engine.Play(4);
        PressBack();
        PressButton("battle_home");
        Assert.Equal((GameDataManager.HomeScene, 300), (Scenes.CurrentName, Player.money));
    }

    [Fact]
    public void VictoryCoinsIncreaseWithPerkAndVideo()
    {
        DevuriSaveGameManager.instance.listReSearchSkillModel.Add(
            new()
            {
                skillType = ReSearchSkillType.Gold,
                curLevel = 1,
                percentUp = 15,
            }
        );
        var money = Player.money;
        StartStage(1, 1);
        Waves.curMoney = 1000;
        Battle.ShowPopupWin();
        Engine.Play(5);
        Assert.Equal(money + 1150, Player.money);
        VictoryPopup.ClaimX2Coins();
        Assert.Equal(money + 2300, Player.money);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void DoubledCoinsSoundLikeReward(bool won)
    {
        StartStage(1, 1);
        Waves.curMoney = 1000;
        if (won)
            Battle.ShowPopupWin();
        else
            Battle.Lose();
        Engine.Play(5);
        Audio.RequestedCues.Clear();
        if (PopupManager.Top is PopupLoseController defeat)
            defeat.ClaimX2Coins();
        else
            VictoryPopup.ClaimX2Coins();
        Assert.Equal([SoundManager.CollectReward], Audio.RequestedCues);
    }

    [Fact]
    public void VideoDoublesCoinsFiveTimesPerDay()
    {
        for (var win = 1; win <= 6; win++)
        {
            WinStage(1, 1);
            Engine.Play(5);
            Assert.Equal(
                win <= 5,
                VictoryPopup
                    .Node.FindAll<VideoButton>()
                    .Single(static offer => offer.Text == "battle_video_more")
                    .IsInteractable
            );
            VictoryPopup.ClaimX2Coins();
        }
    }

    [Fact]
    public void VipDoublesScrapOfflineWithoutVideo()
    {
        Player.vipLevel = 2;
        Device.NetworkOverride = false;
        WinStage(1, 1);
        Engine.Play(5);
        var scrap = Player.scrap;
        PressButton("battle_first_three");
        Assert.True(Player.scrap > scrap);
    }

    [Fact]
    public void SecondStagePaysBattleItems()
    {
        int Held() =>
            SkillManager.instance.GetSkillItemDBModel(2).numb + SkillManager.instance.GetSkillItemDBModel(3).numb;
        var held = Held();
        WinStage(1, 2);
        Assert.Equal(held + 2, Held());
        Assert.Equal(
            2,
            VictoryPopup
                .Node.FindAll<BonusItemUI>()
                .Count(static cell => cell is { Active: true, Caption: "battle_item_2" or "battle_item_3" })
        );
    }

    [Fact]
    public void BackKeyKeepsVictoryRewards()
    {
        var gems = Player.diamond;
        WinStage(1, 1);
        Input.PressKey(Key.Back);
        Engine.Play(2);
        Assert.Equal((GameDataManager.HomeScene, gems + 5), (Scenes.CurrentName, Player.diamond));
    }

    /// <summary>The player presses the back key to pause the battle, and it ends at the same moment.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void BackKeyDoesNotSkipNewResult(bool isVictory)
    {
        StartStage(1, 1);
        if (isVictory)
            Battle.Win();
        else
            Battle.Lose();
        for (var frames = 0; frames < 300 && PopupManager.Top is null; frames++)
            Engine.Step(0.02f);
        var result = PopupManager.Top;
        Assert.NotNull(result);
        Engine.Play(0.2);
        Input.PressKey(Key.Back);
        Engine.Play(1);
        Assert.Same(result, PopupManager.Top);
        Input.PressKey(Key.Back);
        Engine.Play(2);
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
    }

    [Fact]
    public void DoubleClickOnNextStageSkipsNoStage()
    {
        WinStage(1, 1);
        Engine.Play(6);
        VictoryPopup.NextStageAction();
        VictoryPopup.NextStageAction();
        Assert.Equal(2, Game.curLevelSelect!.id);
        Engine.Play(3);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
    }

    [Theory]
    [InlineData(1, 2, 1, "hero_train", "battle_next")]
    [InlineData(2, 1, 2, "hero_train", "battle_next")]
    [InlineData(1, 2, 20, "battle_home", "battle_next")]
    [InlineData(33, 10, 33, "battle_again", "battle_home")]
    public void VictoryPopupOffersNextStep(int zone, int stage, int playerZone, string first, string last)
    {
        Player.zoneID = playerZone;
        Player.Tutorial = 9;
        Player.money = 1e6;
        WinStage(zone, stage);
        Engine.Play(6);
        Button[] buttons =
        [
            .. VictoryPopup
                .Node.FindAll<Button>()
                .Where(static button => button.ActiveInHierarchy && button is not VideoButton),
        ];
        Assert.Equal((first, last), (buttons[0].Text, buttons[^1].Text));
        Assert.Equal(ButtonKind.Primary, buttons[^1].Kind);
    }

    [Fact]
    public void BackKeyLeavesVictoryWithoutTraining()
    {
        Player.Tutorial = 9;
        Player.money = 1e6;
        WinStage(1, 2);
        Engine.Play(6);
        Input.PressKey(Key.Back);
        Engine.Play(2);
        Assert.Equal((GameDataManager.HomeScene, false), (Scenes.CurrentName, PopupManager.IsOpen<HeroDetailUI>()));
    }

    [Fact]
    public void TrainButtonOpensHeroPageBeforeOtherPrompts()
    {
        HomePrompts.Clear();
        HomePrompts.Register(
            HomePromptPriority.Lesson,
            static () => true,
            static () => MainController.GetInstance().ShowAlert("", "ok")
        );
        Game.lastTabSelect = Tabbar.Heroes;
        Player.zoneID = 1;
        Player.Tutorial = 9;
        Player.money = 1e6;
        WinStage(1, 2);
        Engine.Play(6);
        PressButton("hero_train");
        Engine.Play(5);
        Assert.True(PopupManager.Top is HeroDetailUI { curHero: { } hero } && HeroUpgrade.CanLevelUp(hero));
        PressBack();
        Assert.Equal((null, HomeTab.Fight), (PopupManager.Top, HomeController.instance!.curHomeTab));
        Engine.Play(2);
        Assert.NotNull(PopupManager.Top);
    }

    [Fact]
    public void HomeButtonBadgeCountsUsefulItemsAndGifts()
    {
        Player.zoneID = 2;
        Player.Tutorial = 9;
        Owned.listMainHeroesDB[1].level = 1000;
        Reward.Give([new(BonusItems.BonusItemType.ItemWeapon, Id: 10)], CurrencySource.Other);
        WinStage(1, 2);
        Engine.Play(6);
        var home = VictoryPopup.Node.FindAll<Button>().Single(static button => button.Text == "battle_home");
        Assert.Equal(Numbers.Format(1 + HomeEntries.GetBadgeCount(HomeSection.Gifts)), home.BadgeText);
    }

    [Fact]
    public void TrainButtonBadgeDoesNotCountGifts()
    {
        Player.zoneID = 2;
        Player.Tutorial = 9;
        Player.money = 1e6;
        WinStage(1, 2);
        Engine.Play(6);
        var train = VictoryPopup.Node.FindAll<Button>().Single(static button => button.Text == "hero_train");
        Assert.Equal("1", train.BadgeText);
    }

    [Theory]
    [InlineData(0, 1)] // the next castle level is free
    [InlineData(1000, 2)]
    public void HomeButtonAfterDefeatCountsUpgrades(double coins, int upgradeCount)
    {
        Player.zoneID = 2;
        Player.Tutorial = 9;
        StartStage(1, 5);
        Player.money = coins;
        Castle.EnemyAttack(1e9, 0, null);
        Engine.Play(5);
        var home = PopupManager.Top!.Node.FindAll<Button>().Single(static button => button.Text == "battle_home");
        Assert.Equal(Numbers.Format(upgradeCount + HomeEntries.GetBadgeCount(HomeSection.Gifts)), home.BadgeText);
    }

    [Fact]
    public void ReplayedStagePaysScrapAgain()
    {
        WinStage(1, 1);
        Engine.Play(6);
        var scrap = Player.scrap;
        VictoryPopup.ReplayAction();
        Engine.Play(5);
        Battle.ShowPopupWin();
        Engine.Play(5);
        Assert.Equal(scrap + 50, Player.scrap);
    }

    [Theory]
    [InlineData(101, 2, 151)]
    [InlineData(101, 1, 101)]
    public void DefeatPaysMoreCoinsToVip(double coins, int vip, double paid)
    {
        Player.vipLevel = vip;
        Assert.Equal(paid, BattlePayout.GetDefeatCoins(coins));
    }

    [Fact]
    public void DefeatPaysFlyingCoinsAndStopsSkills()
    {
        MainHeroAuto.AutoSkillSetting.Value = true;
        StartStage(1, 5);
        var money = Player.money;
        Waves.listEnemy[0].EnemyDie(default, 1);
        Castle.EnemyAttack(1e9, 0, null);
        Assert.True(Player.money > money);
        Engine.Play(15);
        Assert.DoesNotContain(Scenes.Current.FindAll<SkillInGameControl>(), static skill => skill.isUsedSkill);
    }

    [Fact]
    public void HeroPageShowsDamageGainedByKills()
    {
        StartStage(1, 5);
        Scenes.Current.FindAll<InGameTabbarControl>().Single().Open();
        Engine.Play(1);
        string GetShownTexts() =>
            string.Concat(
                Engine
                    .FindAll<HeroIngameCellUI>()
                    .First(static cell => cell.curHero != null)
                    .FindAll<Label>()
                    .Select(static label => label.DisplayedText)
            );
        var before = GetShownTexts();
        Castle.listMainHero[0].mainHeroController!.bonusDamage = 80;
        Engine.Play(1);
        Assert.NotEqual(before, GetShownTexts());
    }

    [Fact]
    public void UpgradePanelShowsBalance()
    {
        StartStage(1, 5);
        Player.money = 12_345;
        Player.scrap = 678;
        var panel = Scenes.Current.FindAll<InGameTabbarControl>().Single();
        string GetShownBalance() =>
            string.Concat(Engine.Find<CoinGroup>()!.FindAll<Label>().Select(static label => label.DisplayedText));
        string GetBalanceAfter(Action change)
        {
            change();
            Engine.Play(0.1);
            return GetShownBalance();
        }
        Assert.Equal(
            ("12.3K", "678", "0"),
            (GetBalanceAfter(panel.Open), GetBalanceAfter(() => panel.SelectedTab = 1), GetBalanceAfter(panel.Close))
        );
    }

    [Fact]
    public void WeaponUpgradesShareScrap()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Squad.SetHero(1, 2);
        foreach (var hero in Squad.Members)
            HeroEquipment.Equip(hero, Owned.AddNewItems(Game.GetItemWithId(5)!, 1, 1)._itemModel!);
        StartStage(1, 5);
        var panel = Scenes.Current.FindAll<InGameTabbarControl>().Single();
        var weapon = panel.listWeaponInGame[0];
        Player.scrap = weapon.curItem!.NextLevelPrice;
        panel.Open();
        panel.SelectedTab = 1;
        var otherPrice = panel.listWeaponInGame[1].Find<PriceButton>()!;
        Assert.True(otherPrice.IsAffordable);
        weapon.UpgradeAction();
        Engine.Play(1);
        Assert.False(otherPrice.IsAffordable);
    }

    [Fact]
    public void DefeatPopupOffersHeroUpgrades()
    {
        StartStage(1, 1);
        Player.money = 1e6;
        var before = Castle.listMainHero[0].mainHeroController!.heroDataModel.damage;
        Castle.EnemyAttack(1e9, 0, null);
        Engine.Play(2);
        PopupLoseController.UpgradeHEro();
        Engine.Play(1);
        var popup = Engine.Find<UpgradePopupControl>()!;
        Input.Tap(
            popup.Node.FindAll<HeroUpgradeWidget>().First(static cell => cell.curHero != null).Find<PriceButton>()!
        );
        Assert.True(Player.money < 1e6 && Castle.listMainHero[0].mainHeroController!.heroDataModel.damage > before);
    }

    [Fact]
    public void DefeatPopupCountsHeroesThatCanBeTrained()
    {
        Player.zoneID = 2;
        Player.Tutorial = 9;
        StartStage(1, 1);
        Player.money = 1000;
        Battle.Lose();
        Engine.Play(1);
        var buttons = PopupManager.Top!.Node.FindAll<IconButton>();
        var upgrade = buttons.Single(static button => button.Text == "battle_upgrade");
        var home = buttons.Single(static button => button.Text == "battle_home");
        var homeCount = int.Parse(home.BadgeText);
        // The player hasn't opened the gifts yet. A "new" badge would hide the number.
        Assert.Contains(HomeEntries.GetAvailable(HomeSection.Gifts), static gift => gift.IsNew);
        Assert.Equal("", home.NewBadgeText);
        Assert.Equal(Numbers.Format(Squad.Members.Count()), upgrade.BadgeText);
        Player.DecreaseMoney(Player.money, CurrencySpendSource.UpgradeHero);
        Engine.Play(0.1);
        Assert.Equal(("", Numbers.Format(homeCount - 1)), (upgrade.BadgeText, home.BadgeText));
    }

    /// <summary>
    /// Checks players who have restarted a stage after winning it, although a tutorial is due on the home screen, and
    /// then lose. They can't get to the next stage by trying again.
    /// </summary>
    [Theory]
    [InlineData(4, 1, true)]
    [InlineData(4, 0, false)]
    [InlineData(5, 1, false)]
    public void DefeatPopupPointsHomeWhenTutorialIsDueThere(int stage, int readyTutorial, bool pointsHome)
    {
        SaveStars(4);
        Player.zoneID = 1;
        Player.stageID = 4;
        StartStage(1, stage);
        Player.readyTutorial = readyTutorial;
        Battle.Lose();
        Engine.Play(1);
        var popup = PopupManager.Top!.Node;
        Assert.Equal(
            (pointsHome, !pointsHome),
            (popup.FindAll<PointingHand>().Any(static hand => hand.Active), popup.FindAll<Button>().Any(IsDefaultRetry))
        );

        static bool IsDefaultRetry(Button button) => button is { Text: "battle_retry", IsDefault: true };
    }

    [Theory]
    [InlineData(1e9, 0, false)]
    [InlineData(1e3, 1e6, true)]
    public void BestAffordableUpgradeIsRecommended(double coins, double scrap, bool isWeapon)
    {
        StartStage(1, 1);
        Player.money = coins;
        Player.scrap = scrap;
        PopupLoseController.UpgradeHEro();
        Engine.Play(1);
        var card = Engine.Find<HeroUpgradeCard>()!;
        Assert.Equal((!isWeapon, isWeapon), (card.IsRecommended, card.Weapon.IsRecommended));
        var damage = Castle.listMainHero[0].mainHeroController!.heroDataModel.damage;
        var level = card.Weapon.curItem!.level;
        if (isWeapon)
            Input.Tap(card.Weapon.Find<PriceButton>()!);
        Assert.Equal(
            (isWeapon, isWeapon ? level + 1 : level),
            (Castle.listMainHero[0].mainHeroController!.heroDataModel.damage > damage, card.Weapon.curItem!.level)
        );
    }

    [Fact]
    public void ContinueButtonWorksAfterEarlyPause()
    {
        Player.Tutorial = 9;
        MainController.GetInstance().goToScecen("GamePlay_City1");
        for (var i = 0; i < 30 && Battle is not { gameStatus: GameStatus.Pause }; i++)
            PressBack();
        Engine.Play(2);
        Input.Tap(Engine.FindAll<PrimaryButton>().Single());
        Engine.Play(1);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
    }

    [Fact]
    public void BackKeyPausesAndContinuesBattle()
    {
        StartStage(1, 1);
        Player.Tutorial = 9;
        Battle.ShowPopupUpgrade(castleTab: true);
        void PressBackAndExpect(GameStatus expected)
        {
            Input.PressKey(Key.Back);
            Engine.Play(1);
            Assert.Equal(expected, Battle.gameStatus);
        }
        PressBackAndExpect(GameStatus.Play);
        PressBackAndExpect(GameStatus.Pause);
        Assert.Equal(0, Time.Scale);
        PressBackAndExpect(GameStatus.Play);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void TutorialBattleGivesHeroButNoStage()
    {
        Player.Tutorial = 0;
        Owned.listMainHeroesDB.Clear();
        Scenes.LoadNow("TutorialScene");
        Engine.Play(5);
        Assert.True(Castle.blood > 0);
        var greeting = Engine.Find<TutorialInGameStep1>()!;
        greeting.FinishAction();
        Engine.Play(3);
        Assert.Equal(0, Waves.curWave);
        greeting.NextAction();
        greeting.NextAction();
        greeting.FinishAction();
        Engine.Play(3);
        Assert.Equal(1, Waves.curWave);
        Engine.Find<TutorialController>()!.SkipTutorial();
        Engine.Play(2);
        // The enemies must be gone when the victory popup is open.
        Assert.Empty(Waves.listEnemy);
        Assert.Equal((1, 1, 0), (Player.Tutorial, Player.mainHero, Player.stageID));
        Assert.Equal(1, CastleManager.GetInstance().curCastleDBModel.mainHero1);
        Assert.True(Owned.listMainHeroesDB[1].itemWeapon > 0);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void EnterKeyClosesHintAfterVictory()
    {
        StartStage(1, 5);
        Battle.ShowPopupWin();
        Engine.Play(3);
        BattleTutorials.ShowTutorialNewHero();
        Engine.Play(8);
        Assert.True(Game.onTutorial);
        Input.PressKey(Key.Enter);
        Engine.Play(2);
        Assert.False(Game.onTutorial);
    }
}
