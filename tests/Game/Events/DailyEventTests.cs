namespace Tolvane.QV.Tests;

public sealed class DailyEventTests : TestHost
{
    static DailyEventManager Events => DailyEventManager.GetInstance();
    static IEnumerable<(int, int, int)> Goals =>
        Events.listDailyEventModel.Select(goal => (goal.id, goal.eventPrizeModel.id, goal.eventDBModel.eventStatus));

    [Theory]
    [InlineData(15, 3, 4)]
    [InlineData(16, 5, 5)]
    [InlineData(17, 5, 5)]
    public void DailyGoalsStayTheSameUntilNextDay(int day, int min, int max)
    {
        Device.FixedTime = new DateTime(2024, 3, day, 12, 0, 0, DateTimeKind.Local);
        Events.CheckDailyEvent();
        Assert.InRange(Events.listDailyEventModel.DistinctBy(goal => goal.name).Count(), min, max);
        Assert.Equal(
            Enumerable.Range(1, Events.listDailyEventModel.Count),
            Events.listDailyEventModel.Select(goal => goal.eventDBModel.id)
        );
        var goals = Goals.ToList();
        RestartGame();
        Events.CheckDailyEvent();
        Assert.Equal(goals, Goals);
        Stored.ForDay("DailyEvent").Value = 1;
        Events.CheckDailyEvent();
        Assert.NotEqual(goals, Goals);
    }

    [Fact]
    public void ReachedGoalsAreCountedUntilClaimed()
    {
        Events.CheckDailyEvent();
        Assert.Equal(0, Events.totalNotifi);
        var today = PlayerManager.GetInstance().gameStatsDBModel;
        today.todayenemyKill = 9999;
        today.todayBossKill = 9999;
        today.todayLevelPass = 9999;
        today.todayLevelHardPass = 9999;
        MainController.GetInstance().timeOnline = 9999;
        Events.CheckDailyEvent();
        Assert.Equal(Events.listDailyEventModel.Count, Events.totalNotifi);
        Events.listDailyEventModel[0].eventStatus = DailyEventStatus.Claimed;
        Events.CheckDailyEvent();
        Assert.Equal(Events.listDailyEventModel.Count - 1, Events.totalNotifi);
    }

    [Fact]
    public void OpenGoalsStopOfferingVipPassAfterPurchase()
    {
        Player.zoneID = 9;
        var offer = PopupManager
            .Open<PopupEventUI>()
            .Node.FindAll<Button>()
            .Single(static button => button.Text == "event_vip");
        Engine.Play(1.1);
        Assert.True(offer.Active);
        Player.vipLevel = 2;
        Engine.Play(1.1);
        Assert.False(offer.Active);
    }

    [Fact]
    public void HarderGoalsHaveBetterPrizes()
    {
        Player.zoneID = 9;
        Player.stageID = 1;
        for (var day = 0; day < 30; day++)
        {
            Stored.ForDay("DailyEvent").Value = 1;
            Events.CheckDailyEvent();
            foreach (var goals in Events.listDailyEventModel.GroupBy(static goal => goal.eventTypeModel.eventType))
                Assert.Equal(
                    goals
                        .OrderBy(static goal => goal.eventDBModel.eventValue)
                        .Select(static goal => goal.eventPrizeModel.PrizeRare),
                    goals.Select(static goal => goal.eventPrizeModel.PrizeRare).Order()
                );
        }
    }

    [Fact]
    public void DailyEventPrizeIsPaidOnce()
    {
        Player.Tutorial = 9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        PlayerManager.GetInstance().gameStatsDBModel.todayenemyKill = PlayerManager
            .GetInstance()
            .gameStatsDBModel.todayBossKill = 9999;
        Events.CheckDailyEvent();
        static double SumBalances() =>
            Player.money
            + Player.diamond
            + Player.raidTicket
            + Owned.listAllItemsDB.Values.Sum(static row => row.numb)
            + Owned.listAllyHeroesDB.Count;
        foreach (var goal in Events.listDailyEventModel)
        {
            var before = SumBalances();
            var finished = goal.eventStatus == DailyEventStatus.Finished;
            Events.Claim(goal);
            Assert.Equal(finished, SumBalances() > before);
        }
        Assert.Equal(0, Events.totalNotifi);
        var balances = SumBalances();
        RestartGame();
        Events.CheckDailyEvent();
        Events.listDailyEventModel.ForEach(static goal => Events.Claim(goal));
        Assert.Equal(balances, SumBalances());
    }

    [Fact]
    public void GoalsOfNewDaySurviveRestart()
    {
        for (var day = 0; day < 20; day++)
        {
            PlayerManager.GetInstance().gameStatsDBModel.todayenemyKill = 9999;
            Events.CheckDailyEvent();
            Events.listDailyEventModel.ForEach(static goal => Events.Claim(goal));
            Stored.ForDay("DailyEvent").Value = 1;
            Events.CheckDailyEvent();
            var goals = Goals.ToList();
            RestartGame();
            Events.CheckDailyEvent();
            Assert.Equal(goals, Goals);
        }
    }

    [Theory]
    [InlineData(3, EventPrizeType.coins, 0, 1, 3000, 4000)]
    [InlineData(4, EventPrizeType.coins, 0, 1, 6000, 8000)]
    [InlineData(9, EventPrizeType.coins, 0, 1, 112000, 188000)]
    [InlineData(9, EventPrizeType.coins, 0, 2, 224000, 376000)]
    [InlineData(9, EventPrizeType.coins, 500, 2, 1000, 1000)]
    [InlineData(9, EventPrizeType.gem, 0, 1, 3000, 4999)]
    [InlineData(9, EventPrizeType.raidTicket, 5, 2, 10, 10)]
    public void CoinPrizesAreWholeThousandsAndGrowWithZone(
        int zone,
        EventPrizeType type,
        int amount,
        int factor,
        double min,
        double max
    )
    {
        Player.zoneID = zone;
        var prize = new EventPrizeModel
        {
            prizeType = type,
            minValue = 3000,
            maxValue = 5000,
            fixValue = amount,
        };
        var draws = Enumerable.Range(0, 50).Select(_ => prize.Draw(factor).Single().Amount).ToList();
        Assert.All(draws, draw => Assert.InRange(draw, min, max));
        if (type == EventPrizeType.coins)
            Assert.All(draws, static draw => Assert.Equal(0, draw % 1000));
    }

    [Fact]
    public void ZoneFinalesAreCountedPerDay()
    {
        foreach (var stage in (int[])[9, 10])
            _ = new StageWin(new() { id = stage, zoneId = 1 }, 100);
        var today = PlayerManager.GetInstance().gameStatsDBModel;
        Assert.Equal((2, 1), (today.todayLevelPass, today.todayLevelHardPass));
        PlayerManager.GetInstance().ResetDailyQuest();
        Assert.Equal((0, 0), (today.todayLevelPass, today.todayLevelHardPass));
    }

    [Fact]
    public void ItemPrizeIsDrawnFromItsList()
    {
        var prize = new EventPrizeModel
        {
            prizeType = EventPrizeType.items,
            fixValue = 2,
            listItemsNormal = [new() { items = new() { itemID = 8 } }],
        };
        Assert.Equal([8, 8], prize.Draw(1).Select(static reward => reward.Id));
    }

    [Fact]
    public void BossPrizesAreMostlyItems()
    {
        Assert.Null(Events.GetEventPrizeWithPercent(-1, 0, 0, 0));
        var prizes = Enumerable.Range(0, 300).Select(_ => Events.GetEventPrizeWithPercent(40, 30, 20, 10)!).ToList();
        Assert.Equal(4, prizes.DistinctBy(prize => prize.PrizeRare).Count());
        Assert.InRange(prizes.Count(prize => prize.prizeType is EventPrizeType.coins or EventPrizeType.gem), 0, 40);
    }
}
