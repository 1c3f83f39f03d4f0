namespace Tolvane.QV.Tests;

public sealed class DailyEventTests : TestHost
{
    static DailyEventManager Events => DailyEventManager.GetInstance();
    static IEnumerable<(int, int, int)> Goals => Events.listDailyEventModel.Select(goal => (goal.id, goal.eventPrizeModel.id, goal.eventDBModel.eventStatus));

    [Theory]
    [InlineData(15, 3, 4)]
    [InlineData(16, 5, 5)]
    [InlineData(17, 5, 5)]
    public void TheDaysGoalsStayUntilTheNext(int day, int fewest, int most)
    {
        Device.FixedTime = new DateTime(2024, 3, day, 12, 0, 0, DateTimeKind.Local);
        Events.CheckDailyEvent();
        Assert.InRange(Events.listDailyEventModel.DistinctBy(goal => goal.name).Count(), fewest, most);
        Assert.Equal(Enumerable.Range(1, Events.listDailyEventModel.Count), Events.listDailyEventModel.Select(goal => goal.eventDBModel.id));
        var goals = Goals.ToList();
        Restart();
        Events.CheckDailyEvent();
        Assert.Equal(goals, Goals);
        Stored.Daily("DailyEvent").Value = 1;
        Events.CheckDailyEvent();
        Assert.NotEqual(goals, Goals);
    }

    [Fact]
    public void AReachedGoalWaitsForItsClaim()
    {
        Events.CheckDailyEvent();
        Assert.Equal(0, Events.totalNotifi);
        var today = PlayerManager.GetInstance().gameStatsDBModel;
        (today.todayenemyKill, today.todayBossKill, today.todayLevelPass, MainController.GetInstance().timeOnline) = (9999, 9999, 9999, 9999);
        Events.CheckDailyEvent();
        Assert.Equal(Events.listDailyEventModel.Count, Events.totalNotifi);
        Events.listDailyEventModel[0].eventStatus = DailyEventStatus.Claimed;
        Events.CheckDailyEvent();
        Assert.Equal(Events.listDailyEventModel.Count - 1, Events.totalNotifi);
    }

    [Fact]
    public void APrizeOfABossIsAThing()
    {
        Assert.Null(Events.GetEventPrizeWithPercent(-1, 0, 0, 0));
        var prizes = Enumerable.Range(0, 300).Select(_ => Events.GetEventPrizeWithPercent(40, 30, 20, 10)!).ToList();
        Assert.Equal(4, prizes.DistinctBy(prize => prize.PrizeRare).Count());
        Assert.InRange(prizes.Count(prize => prize.prizeType is EventPrizeType.coins or EventPrizeType.gem), 0, 40);
    }
}
