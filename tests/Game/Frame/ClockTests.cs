namespace Tolvane.QV.Tests;

public sealed class ClockTests : TestHost
{
    static AntiCheatManager Clock => AntiCheatManager.GetInstance();

    [Theory]
    [InlineData(1970)]
    [InlineData(9999)]
    public void ClockAcceptsOnlineTimeUnlessYearIsImpossible(int wrongYear)
    {
        Clock.OnlineTimeCallback(false, default);
        Assert.Equal(Device.Now, Clock._timeNow);
        var online = new DateTime(2025, 1, 2, 3, 4, 5, DateTimeKind.Utc);
        Clock.OnlineTimeCallback(true, online);
        Assert.Equal(online.ToLocalTime(), Clock._timeNow);
        Clock.OnlineTimeCallback(true, new(wrongYear, 12, 31, 23, 59, 59, DateTimeKind.Utc));
        Assert.Equal(Device.Now, Clock._timeNow);
    }

    [Fact]
    public void ClockCountsTimeOnTitleScreen()
    {
        var start = Clock._timeNow;
        Engine.Play(300);
        Clock.GetCurrentServerTime();
        Engine.Play(61);
        Assert.InRange((Clock.ExactNow - start).TotalSeconds, 360, 362);
    }

    [Fact]
    public void ClockIgnoresDeviceTimeAndRepeatedStarts()
    {
        var start = Clock._timeNow;
        Clock.GetCurrentServerTime();
        Clock.GetCurrentServerTime();
        Device.FixedTime = start.AddDays(3);
        Time.Pause();
        for (var i = 0; i < 125; i++)
            Engine.Step(1);
        Assert.Equal(start.AddMinutes(2), Clock._timeNow);
        // The computer sleeps for nine hours.
        AntiCheatManager.AddSleepTime(9 * 3600);
        Assert.Equal(start.AddHours(9).AddSeconds(125), Clock.ExactNow);
        for (var i = 0; i < 60; i++)
            Engine.Step(1);
        Assert.Equal(start.AddHours(9).AddMinutes(3), Clock._timeNow);
    }

    [Fact]
    public void ClockStaysExactWhenFramesAreLong()
    {
        Clock.GetCurrentServerTime();
        Engine.Step(20.5f);
        // The time service answers between two updates of the clock.
        Clock.OnlineTimeCallback(true, Clock.ExactNow.ToUniversalTime());
        var (start, startSeconds) = (Clock.ExactNow, Time.RealSeconds);
        for (var i = 0; i < 5000; i++)
            Engine.Step(0.7f);
        Assert.Equal(Time.RealSeconds - startSeconds, (Clock.ExactNow - start).TotalSeconds, 0.01);
        Assert.Equal(start.AddMinutes(58), Clock._timeNow);
    }
}
