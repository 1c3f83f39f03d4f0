using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Tests;

public sealed class QuestTests : TestHost
{
    public QuestTests()
    {
        Ringwall.Register();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
    }

    static DailyQuestManager DailyQuests => DailyQuestManager.GetInstance();

    static void WinStage(int stage)
    {
        Player.Tutorial = 9;
        Player.zoneID = StageId.FromNumber(stage).Zone;
        Player.stageID = StageId.FromNumber(stage).Stage;
        GameStageManager
            .GetInstance()
            .SaveGameStage(
                new()
                {
                    zoneID = Player.zoneID,
                    stageID = Player.stageID,
                    numbStar = 3,
                }
            );
    }

    static void RestartOn(DateTime? date = null)
    {
        Device.FixedTime = date ?? Device.Now;
        RestartGame();
        Ringwall.Register();
        SplashController.CheckDailyLogin(Device.Now);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(15)]
    [InlineData(36)]
    [InlineData(330)]
    public void EveryQuestOpensPageOfItsTask(int stage)
    {
        WinStage(stage);
        List<Action> ways =
        [
            .. QuestBook
                .StoryQuests.Concat(QuestBook.DailyQuests)
                .Where(static quest => !quest.CanClaim && !quest.IsFinalDailyQuest)
                .Select(static quest => (Action)quest.OpenTaskScreen),
            .. DailyQuests.listDailyQuestModels.Skip(1).Select(static quest => (Action)quest.Counter.OpenTaskScreen),
        ];
        Assert.True(ways.Count >= 8);
        foreach (var go in ways)
        {
            Scenes.LoadNow(GameDataManager.HomeScene);
            Engine.Play(0.5);
            go();
            Engine.Play(0.5);
            Assert.True(PopupManager.Top is not null || HomeController.instance!.curHomeTab != HomeTab.Fight);
        }
        Assert.Empty(Log.Errors);
    }

    [Theory]
    [InlineData(39, 0, "4-10")]
    [InlineData(39, 2, "3-10")]
    [InlineData(9, 2, "1-5")]
    [InlineData(330, 2, "33-10")]
    public void BossQuestAvoidsStageThatPlayerHasOnlyLost(int wonStage, int plays, string bossStage)
    {
        WinStage(wonStage);
        var next = StageId.NextToPlay;
        var result = GameStageManager.GetInstance().GetGameStage(next.Zone, next.Stage);
        result ??= new() { zoneID = next.Zone, stageID = next.Stage };
        result.totalPlay = plays;
        GameStageManager.GetInstance().SaveGameStage(result);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(0.5);
        DayCounter.HardStages.OpenTaskScreen();
        Assert.Contains(
            Engine.Find<RaidLevelController>()!.Node.FindAll<Label>(),
            label => label.Text.EndsWith(" " + bossStage, StringComparison.Ordinal)
        );
    }

    [Fact]
    public void OpenQuestPageShowsBadgeOfNewDay()
    {
        WinStage(60);
        RestartOn(Device.Now.Date.AddDays(2).AddSeconds(-5));
        PopupManager.Open<QuestPanel>();
        Engine.Play(1);
        var today = Engine.Find<SegmentedControl>()![0];
        Assert.Equal("1", today.BadgeText);
        Engine.Play(8);
        Assert.Equal((Device.Now.Date.AddDays(1), "1"), (GameDay.Today, today.BadgeText));
    }

    [Fact]
    public void QuestStepIsPaidOnceAndNextStepFollows()
    {
        WinStage(8);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 4);
        var first = QuestBook.StoryQuests.Single(static quest => quest.Quest.id == 1);
        var coins = Player.money;
        Assert.Equal((true, 0), (first.CanClaim, first.CurrentStepIndex));
        var step = first.CurrentStep;
        first.Claim();
        GameItemManager.GetInstance().ClaimQuestReward(false, step, first.Quest.id, null);
        RestartOn();
        first = new(first.Quest);
        Assert.Equal((coins + 1000, 1, false), (Player.money, first.CurrentStepIndex, first.CanClaim));
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 1);
        Assert.True(first.CanClaim);
    }

    [Fact]
    public void QuestForOneKindOfEnemyNamesIt()
    {
        PlayerManager.GetInstance().SaveKillQuestData(new() { [1] = 2, [8] = 5 });
        Assert.Equal(
            (
                Texts.Localize("quest_step_kill", "7/100"),
                Texts.Localize("quest_step_kill", Texts.Localize("enemy_8_name") + " 5/100")
            ),
            (Describe(0), Describe(8))
        );

        static string Describe(int enemy) =>
            new QuestSequence(
                new()
                {
                    id = 99,
                    listQuestType =
                    [
                        new()
                        {
                            Id = 1,
                            questType = QuestType.Kill,
                            RequestValue1 = 100,
                            TargetID = enemy,
                        },
                    ],
                }
            ).Description;
    }

    /// <summary>
    /// A quest that is copied from the story quests to the errands may still be one that players do only once.
    /// </summary>
    [Fact]
    public void ErrandWithoutResetIsPaidOnce()
    {
        WinStage(8);
        var errand = Game._listDailyQuestModel.listQuestModel.Single(static quest => quest.id == 101);
        errand.SequenceType = QuestSequenceType.Complete;
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 5);
        Assert.NotNull(QuestBook.ClaimDaily().First());
        Assert.Equal(1, new QuestSequence(errand).CurrentStepIndex);
    }

    [Fact]
    public void DailyErrandsResetOnlyOnNewDay()
    {
        WinStage(8);
        foreach (var day in (int[])[-1, 0])
            SplashController.CheckDailyLogin(Device.Now.AddDays(day));
        var errand = Game._listDailyQuestModel.listQuestModel.Single(static quest => quest.id == 101);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 5);
        new QuestSequence(errand).Claim();
        var today = Device.Now;
        foreach (
            var (days, place, count) in (ReadOnlySpan<(int, int, int)>)
                [(0, 1, 5), (-1, 1, 5), (1, 0, 0), (0, 0, 0), (1, 0, 0)]
        )
        {
            RestartOn(today.AddDays(days));
            Assert.Equal(
                (place, count),
                (
                    new QuestSequence(errand).CurrentStepIndex,
                    PlayerManager
                        .GetInstance()
                        .GetCurrentUpgradeQuest(QuestSequenceType.Daily, UpgradeQuestTarget.Heroes)
                )
            );
        }
    }

    /// <summary>The goals for hero upgrades never exceed the levels that the heroes can still gain.</summary>
    [Theory]
    [InlineData(60, 5, 10, true)]
    [InlineData(3, 3, 3, true)]
    [InlineData(0, 5, 1, false)]
    public void QuestGoalsAreLimitedToAvailableLevels(int levelsLeft, int errandGoal, int quest, bool isErrandOffered)
    {
        WinStage(20);
        var hero = Squad.OwnedHeroes.Single();
        hero.level = HeroUpgrade.GetEvolution(hero).maxLevel - levelsLeft;
        QuestSequence CreateErrand() =>
            new(Game._listDailyQuestModel.listQuestModel.Single(static quest => quest.id == 101));
        Assert.Equal(isErrandOffered, QuestBook.DailyQuests.Any(static quest => quest.Quest.id == 101));
        Assert.EndsWith($"0/{errandGoal}", CreateErrand().Description);
        Assert.Equal(
            (quest, levelsLeft == 0),
            (
                DailyQuests.listDailyQuestModels[1].requestValue,
                DailyQuests.listDailyQuestModels[1].questStatus == DailyQuestStatus.Finished
            )
        );
        if (levelsLeft != 3)
            return;
        hero.level += 3;
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 3);
        DailyQuests.CheckQuest(DailyQuestType.UpgradeHero, 3);
        Assert.True(CreateErrand().CanClaim);
        CreateErrand().Claim();
        Assert.False(CreateErrand().CanClaim);
        Assert.Equal(DailyQuestStatus.Finished, DailyQuests.listDailyQuestModels[1].questStatus);
    }

    [Fact]
    public void TrainingAlliesDoesNotCountAsTrainingHeroes()
    {
        WinStage(8);
        Player.money = 1e6;
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, Id: 1)], CurrencySource.Other);
        var ally = Owned.listSupportCharacter.listCharacters.Single();
        Assert.Equal(UpgradeRefusal.None, AllyUpgrade.LevelUp(ally));
        Assert.Equal(0, DailyQuests.listDailyQuestModels[1].currentValue);
        Assert.Equal(UpgradeRefusal.None, HeroUpgrade.LevelUpWithCoins(Squad.OwnedHeroes.Single()));
        Assert.Equal(1, DailyQuests.listDailyQuestModels[1].currentValue);
    }

    [Fact]
    public void ClaimedQuestPointsSoundLikeReward()
    {
        WinStage(8);
        var quest = DailyQuests.listDailyQuestModels[0];
        DailyQuests.CheckQuest(quest.questType, quest.requestValue);
        Scenes.Current.Add(new Canvas { Children = [PopupDailyQuest.Create()] });
        Engine.Play(0.1);
        Engine.FindAll<Button>().First(static button => button is { Text: "claim", ActiveInHierarchy: true }).Click();
        Assert.Equal(quest.activePoint, DailyQuests.GetActivePoint());
        Assert.Single(Audio.RequestedCues, SoundManager.CollectReward);
    }

    [Fact]
    public void CompletedDailyQuestsUnlockAllFiveChestsOnce()
    {
        WinStage(8);
        Assert.Empty(DailyChests.Claim(0, 1));
        foreach (var quest in DailyQuests.listDailyQuestModels)
        {
            DailyQuests.CheckQuest(quest.questType, quest.requestValue);
            Assert.True(DailyQuests.ClaimPoints(quest));
            Assert.False(DailyQuests.ClaimPoints(quest));
        }
        Assert.Equal(5, DailyChests.ClaimableCount);
        for (var chest = 0; chest < 5; chest++)
            Assert.Single(DailyChests.Claim(chest, chest == 1 ? 2 : 1));
        RestartOn();
        DevuriSaveGameManager.instance.InitAllData();
        Assert.Equal(
            (0, 5, 3),
            (
                DailyChests.ClaimableCount,
                DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(11),
                Player.goldenStar
            )
        );
        Assert.Empty(DailyChests.Claim(4, 1));
    }

    [Fact]
    public void OldQuestSavesKeepProgressButUseNewGoals()
    {
        var saved = PlayerManager.GetInstance().ds.connection;
        saved.Execute("drop table DailyQuestDBModel");
        saved.Execute(
            "create table DailyQuestDBModel (questID integer primary key not null, questType integer, requestValue integer, currentValue integer, activePoint integer, status integer)"
        );
        saved.Execute(
            "insert into DailyQuestDBModel values (2, 1, 99, 4, 99, 0), (3, 3, 5000, 1500, 99, 0), (5, 5, 5, 5, 20, 2), (77, 3, 1, 1, 500, 2)"
        );
        RestartOn();
        Assert.Equal(
            [
                (1, 1, 10, DailyQuestStatus.Finished),
                (4, 10, 15, DailyQuestStatus.Doing),
                (1500, 1000, 20, DailyQuestStatus.Finished),
                (5, 5, 20, DailyQuestStatus.Claimed),
            ],
            DailyQuests
                .listDailyQuestModels.Where(static quest => quest.questID is 1 or 2 or 3 or 5)
                .Select(static quest => (quest.currentValue, quest.requestValue, quest.activePoint, quest.questStatus))
        );
        Assert.Equal(20, DailyQuests.GetActivePoint());
        DailyQuests.CheckQuest(DailyQuestType.UpgradeHero, 1);
        RestartOn();
        Assert.Equal(5, DailyQuests.listDailyQuestModels[1].currentValue);
    }

    [Fact]
    public void UnclaimedQuestRewardsArePaidOnNewDay()
    {
        WinStage(20);
        SplashController.CheckDailyLogin(Device.Now);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 5);
        var coins = Player.money;
        foreach (var isPaid in (bool[])[true, false])
        {
            RestartOn(Device.Now.AddDays(1));
            Assert.Equal(isPaid, Player.money > coins);
            // The letter remains until the player reads it.
            Assert.Contains(
                HomeEntries.GetAvailable(HomeSection.Letters),
                static letter => letter.NameKey == "letters_left"
            );
            coins = Player.money;
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(5, false)]
    public void OpenChestQuestionDelaysNewDay(int videos, bool asksQuestion)
    {
        WinStage(8);
        SplashController.CheckDailyLogin(Device.Now);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(0.5);
        foreach (var quest in DailyQuests.listDailyQuestModels)
            quest.questStatus = DailyQuestStatus.Claimed;
        PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward = videos;
        PopupManager.Open<QuestPanel>();
        Engine.Play(0.5);
        Engine.Find<MilestoneBar>()!.Find<Pressable>()!.Click();
        Engine.Play(0.5);
        Assert.Equal(asksQuestion, PopupManager.Top is DoubleClaimUI);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddDays(1).ToUniversalTime());
        Assert.Equal(!asksQuestion, NewDay.TryStart());
        if (asksQuestion)
            Engine.Find<VideoButton>()!.Watched!();
        // If no question was open, the new day has also given the prizes of the other chests.
        Assert.Equal(asksQuestion ? 2 : 4, DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(11));
        Assert.Equal(asksQuestion, NewDay.TryStart());
        Assert.Equal((0, false), (DailyQuests.GetActivePoint(), DailyChests.IsClaimed(0)));
    }
}
