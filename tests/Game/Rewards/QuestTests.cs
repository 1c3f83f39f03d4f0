using static Tolvane.QV.Rewards.QuestModel;

namespace Tolvane.QV.Tests;

public sealed class QuestTests : TestHost
{
    public QuestTests()
    {
        Ringwall.Register();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
    }

    static DailyQuestManager Today => DailyQuestManager.GetInstance();

    static void Reach(int stage)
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

    static void StartAgain(DateTime? on = null)
    {
        Device.FixedTime = on ?? Device.Now;
        Restart();
        Ringwall.Register();
        SplashController.CheckDailyLogin(Device.Now);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(15)]
    [InlineData(36)]
    [InlineData(330)]
    public void EveryQuestLeadsToWhereItIsDone(int stage)
    {
        Reach(stage);
        List<Action> ways =
        [
            .. QuestBook
                .Story.Concat(QuestBook.Daily)
                .Where(static quest => !quest.IsReady && !quest.IsLastOfDay)
                .Select(static quest => (Action)quest.OpenLocation),
            .. Today.listDailyQuestModels.Skip(1).Select(static quest => (Action)quest.Counter.OpenLocation),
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

    [Fact]
    public void AStepPaysOnceAndTheNextOneFollows()
    {
        Reach(8);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 4);
        var first = QuestBook.Story.Single(static quest => quest.Quest.id == 1);
        var coins = Player.money;
        Assert.Equal((true, 0), (first.IsReady, first.StepIndex));
        var step = first.Step;
        first.Claim();
        GameItemManager.GetInstance().ClaimQuestReward(false, step, first.Quest.id, null);
        StartAgain();
        first = new(first.Quest);
        Assert.Equal((coins + 1000, 1, false), (Player.money, first.StepIndex, first.IsReady));
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 1);
        Assert.True(first.IsReady);
    }

    [Fact]
    public void ErrandsBeginAnewWithTheDayAndOnlyThen()
    {
        Reach(8);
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
            StartAgain(today.AddDays(days));
            Assert.Equal(
                (place, count),
                (
                    new QuestSequence(errand).StepIndex,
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
    public void NobodyIsAskedForMoreLevelsThanThereAre(int left, int errand, int quest, bool isThere)
    {
        Reach(20);
        var hero = Squad.Heroes.Single();
        hero.level = HeroUpgrade.GetEvolution(hero).maxLevel - left;
        QuestSequence Errand() => new(Game._listDailyQuestModel.listQuestModel.Single(static quest => quest.id == 101));
        Assert.Equal(isThere, QuestBook.Daily.Any(static quest => quest.Quest.id == 101));
        Assert.EndsWith($"0/{errand}", Errand().Description);
        Assert.Equal(
            (quest, left == 0),
            (
                Today.listDailyQuestModels[1].requestValue,
                Today.listDailyQuestModels[1].questStatus == DailyQuestStatus.Finished
            )
        );
        if (left != 3)
            return;
        hero.level += 3;
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 3);
        Today.CheckQuest(DailyQuestType.UpgradeHero, 3);
        Assert.True(Errand().IsReady);
        Errand().Claim();
        Assert.False(Errand().IsReady);
        Assert.Equal(DailyQuestStatus.Finished, Today.listDailyQuestModels[1].questStatus);
    }

    [Fact]
    public void AllQuestsOpenAllFiveChestsOnceAlsoBeforeTheEndlessRoad()
    {
        Reach(8);
        Assert.Empty(DailyChests.Claim(0, 1));
        foreach (var quest in Today.listDailyQuestModels)
        {
            Today.CheckQuest(quest.questType, quest.requestValue);
            Assert.True(Today.Claim(quest));
            Assert.False(Today.Claim(quest));
        }
        Assert.Equal(5, DailyChests.Ready);
        for (var chest = 0; chest < 5; chest++)
            Assert.Single(DailyChests.Claim(chest, chest == 1 ? 2 : 1));
        StartAgain();
        DevuriSaveGameManager.instance.InitAllData();
        Assert.Equal(
            (0, 5, 3),
            (DailyChests.Ready, DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(11), Player.goldenStar)
        );
        Assert.Empty(DailyChests.Claim(4, 1));
    }

    [Fact]
    public void SavesOfOlderGamesKeepTheirProgressButNotTheirGoals()
    {
        var saved = PlayerManager.GetInstance().ds.connection;
        saved.Execute("drop table DailyQuestDBModel");
        saved.Execute(
            "create table DailyQuestDBModel (questID integer primary key not null, questType integer, requestValue integer, currentValue integer, activePoint integer, status integer)"
        );
        saved.Execute(
            "insert into DailyQuestDBModel values (2, 1, 99, 4, 99, 0), (3, 3, 5000, 1500, 99, 0), (5, 5, 5, 5, 20, 2), (77, 3, 1, 1, 500, 2)"
        );
        StartAgain();
        Assert.Equal(
            [
                (1, 1, 10, DailyQuestStatus.Finished),
                (4, 10, 15, DailyQuestStatus.Doing),
                (1500, 1000, 20, DailyQuestStatus.Finished),
                (5, 5, 20, DailyQuestStatus.Claimed),
            ],
            Today
                .listDailyQuestModels.Where(static quest => quest.questID is 1 or 2 or 3 or 5)
                .Select(static quest => (quest.currentValue, quest.requestValue, quest.activePoint, quest.questStatus))
        );
        Assert.Equal(20, Today.GetActivePoint());
        Today.CheckQuest(DailyQuestType.UpgradeHero, 1);
        StartAgain();
        Assert.Equal(5, Today.listDailyQuestModels[1].currentValue);
    }

    [Fact]
    public void WhatWasEarnedAndNotFetchedIsPaidWithTheNextDay()
    {
        Reach(20);
        SplashController.CheckDailyLogin(Device.Now);
        PlayerManager.GetInstance().SaveCurrentUpgradeQuest(UpgradeQuestTarget.Heroes, 5);
        PlayerManager.GetInstance().SavePlayerData();
        var coins = Player.money;
        foreach (var isPaid in (bool[])[true, false])
        {
            StartAgain(Device.Now.AddDays(1));
            Assert.Equal(isPaid, Player.money > coins);
            // The letter remains until the player reads it.
            Assert.Contains(
                HomeEntries.GetAvailable(HomeSection.Letters),
                static letter => letter.Name == "letters_left"
            );
            coins = Player.money;
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(5, false)]
    public void AChestThatAsksGivesPastMidnight(int videos, bool asks)
    {
        Reach(8);
        SplashController.CheckDailyLogin(Device.Now);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(0.5);
        foreach (var quest in Today.listDailyQuestModels)
            quest.questStatus = DailyQuestStatus.Claimed;
        PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward = videos;
        PopupManager.Open<QuestPanel>();
        Engine.Play(0.5);
        Engine.Find<MilestoneBar>()!.Find<Pressable>()!.Click();
        Engine.Play(0.5);
        Assert.Equal(asks, PopupManager.Top is DoubleClaimUI);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddDays(1).ToUniversalTime());
        Assert.Equal(!asks, NewDay.Check());
        if (asks)
            Engine.Find<VideoButton>()!.Watched!();
        // If no question was open, the new day has also given the prizes of the other chests.
        Assert.Equal(asks ? 2 : 4, DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(11));
        Assert.Equal(asks, NewDay.Check());
        Assert.Equal((0, false), (Today.GetActivePoint(), DailyChests.IsTaken(0)));
    }
}
