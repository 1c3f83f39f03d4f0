using System.Globalization;

namespace Tolvane.QV.Tests;

public sealed class FestivalTests : TestHost
{
    public FestivalTests()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Player.zoneID = 4;
        Player.stageID = 5;
        RestartOn("2026-12-24");
    }

    static void RestartOn(string day)
    {
        PlayerManager.GetInstance().FlushRows();
        Device.FixedTime = DateTime.Parse(day, CultureInfo.InvariantCulture);
        RestartGame();
        DevuriSaveGameManager.instance.InitAllData();
    }

    static void FinishHalloweenMissions(int candies = 20)
    {
        var today = PlayerManager.GetInstance().gameStatsDBModel;
        today.todayenemyKill = 5000;
        today.todayBossKill = 50;
        today.todayLevelPass = 10;
        today.todayIdleKm = 20;
        HalloweenDBDataAsset.SetHalloweenCandy(candies);
    }

    [Theory]
    [InlineData("2026-10-17 23:59", null)]
    [InlineData("2026-10-18", Feature.Halloween)]
    [InlineData("2026-11-03 23:59", Feature.Halloween)]
    [InlineData("2026-11-04", null)]
    [InlineData("2026-12-06", Feature.Christmas)]
    [InlineData("2027-01-06 23:59", Feature.Christmas)]
    [InlineData("2027-01-07", null)]
    public void FestivalIsActiveOnlyOnItsDays(string day, Feature? feature)
    {
        RestartOn(day);
        Assert.Equal(feature, Festival.Active?.Feature);
        Assert.Equal(
            feature,
            HomeEntries.GetAvailable(HomeSection.Events).FirstOrDefault(static entry => entry.IsSeasonal)?.Feature
        );
        Player.zoneID = 1;
        Assert.Null(Festival.Active);
    }

    /// <summary>A festival that isn't active has a page on the home screen, but no creatures and no packs.</summary>
    [Fact]
    public void FestivalOnHomeScreenIsAlwaysActive()
    {
        const int SecondsPerDay = 24 * 60 * 60;
        RestartOn("2027-01-01");
        while (Now.Year == 2027)
        {
            var entry = HomeEntries.GetAvailable(HomeSection.Events).FirstOrDefault(static entry => entry.IsSeasonal);
            Assert.Equal((Now.Date, entry?.Feature), (Now.Date, Festival.Active?.Feature));
            AntiCheatManager.AddSleepTime(SecondsPerDay);
        }
    }

    [Theory]
    [InlineData(19, 0)]
    [InlineData(20, 1)]
    [InlineData(1999, 6)]
    [InlineData(2000, 7)]
    [InlineData(9999, 7)]
    public void CaughtReindeerUnlockChristmasGifts(int deer, int gifts)
    {
        XmasEventDBAssetData.SetXMasDeer(deer);
        Assert.Equal((gifts, gifts), (XMasEventManager.UnlockedGiftCount, XMasEventManager.ClaimableGiftCount));
        PopupManager.Open<XMasEventUI>();
        Engine.Play(2);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void ChristmasGiftIsClaimedOnceWhenReached()
    {
        XmasEventDBAssetData.SetXMasDeer(50);
        var gems = Player.diamond;
        foreach (var gift in (int[])[0, 0, 1, 2])
            XMasEventManager.ClaimAndShow(gift);
        Assert.Equal(gems + 200, Player.diamond);
        RestartOn("2027-01-02");
        Assert.Equal(
            (gems + 200, 0, 1),
            (
                Player.diamond,
                XMasEventManager.ClaimableGiftCount,
                DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(4)
            )
        );
    }

    [Theory]
    [InlineData("2026-12-24", "2027-01-06", 0)]
    [InlineData("2026-12-24", "2027-01-07", 2)]
    [InlineData("2026-12-24", "2027-03-01", 2)]
    [InlineData("2026-12-24", "2027-12-06", 0)]
    // Players can also catch reindeer around Halloween. Their gifts wait until Christmas.
    [InlineData("2026-10-25", "2026-10-26", 0)]
    [InlineData("2026-11-03", "2026-11-04", 0)]
    [InlineData("2026-11-20", "2026-12-06", 0)]
    [InlineData("2026-11-20", "2027-01-07", 0)]
    public void UnclaimedChristmasGiftsArriveByLetterAfterFestival(string last, string day, int gifts)
    {
        RestartOn(last);
        SplashController.CheckDailyLogin(Device.Now);
        XmasEventDBAssetData.SetXMasDeer(50);
        var gems = Player.diamond;
        RestartOn(day);
        SplashController.CheckDailyLogin(Device.Now);
        Assert.Equal((gems + 100 * gifts, 2 - gifts), (Player.diamond, XMasEventManager.ClaimableGiftCount));
        for (var start = 0; start < 2; start++)
        {
            RestartOn(day);
            SplashController.CheckDailyLogin(Device.Now);
            Assert.Equal(gifts > 0, HomeEntries.GetAvailable(HomeSection.Letters).Any());
        }
        if (gifts == 0)
            return;
        HomeEntries.GetAvailable(HomeSection.Letters).Single().Open!();
        Engine.Play(1);
        Assert.IsType<ClaimBonusItemUI>(PopupManager.Top);
        Assert.Empty(HomeEntries.GetAvailable(HomeSection.Letters));
    }

    [Theory]
    [InlineData("2026-11-02", 1)]
    [InlineData("2026-11-03", 1)]
    [InlineData("2026-12-20", 0)]
    public void UnclaimedHalloweenPrizeIsPaidOnlyInSeason(string day, int keys)
    {
        RestartOn(day);
        SplashController.CheckDailyLogin(Device.Now);
        FinishHalloweenMissions();
        PlayerManager.GetInstance().SaveGameStats();
        RestartOn(Device.Now.AddDays(1).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        SplashController.CheckDailyLogin(Device.Now);
        Assert.Equal(keys, DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(4));
    }

    [Theory]
    [InlineData(19, 0.99f, 0)]
    [InlineData(25, 1, 2)]
    public void HalloweenPrizeIsClaimedOncePerDay(int candies, float progress, int keys)
    {
        RestartOn("2026-10-30");
        Player.zoneID = 5;
        Player.stageID = 1;
        FinishHalloweenMissions(candies);
        Assert.Equal(progress, DevuriDailyEventManager.AverageProgress, 0.001f);
        DevuriDailyEventManager.Claim(2);
        DevuriDailyEventManager.Claim(2);
        Assert.Equal(keys, DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(4));
        PlayerValues.Instance.ClearDaily();
        Assert.Equal((false, 0), (DevuriDailyEventManager.IsClaimed, HalloweenDBDataAsset.GetHalloweenCandy()));
    }

    [Theory]
    [InlineData("2026-11-02", "event_renews", "end_in", 86_400)]
    [InlineData("2026-11-03", "end_in", "end_in", 0)]
    public void HalloweenShowsWhenMissionsStartAgain(string day, string text, string nextText, int secondsLeft)
    {
        RestartOn(day);
        SplashController.CheckDailyLogin(Device.Now);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddDays(1).AddSeconds(-5).ToUniversalTime());
        HalloweenDBDataAsset.SetHalloweenCandy(10);
        var countdown = PopupManager.Open<HalloweenEventPopupDetail>().Node.Find<CountDown>()!;
        Engine.Play(1);
        Assert.Equal((text, 10), (countdown.Text, HalloweenDBDataAsset.GetHalloweenCandy()));
        Assert.InRange(countdown.SecondsLeft, 1, 6);
        Engine.Play(7);
        Assert.Equal((nextText, 0), (countdown.Text, HalloweenDBDataAsset.GetHalloweenCandy()));
        Assert.InRange(countdown.SecondsLeft, secondsLeft - 10, secondsLeft + 1);
    }

    /// <summary>At midnight, the game sends the prize as a letter.</summary>
    [Fact]
    public void HalloweenPrizeIsNoLongerOfferedAfterMidnight()
    {
        RestartOn("2026-11-01");
        SplashController.CheckDailyLogin(Device.Now);
        // The page checks the missions every second, but not exactly at midnight.
        AntiCheatManager
            .GetInstance()
            .OnlineTimeCallback(true, Device.Now.AddDays(1).AddSeconds(-2.5).ToUniversalTime());
        FinishHalloweenMissions();
        var page = PopupManager.Open<HalloweenEventPopupDetail>().Node;
        bool CanClaim() =>
            page.FindAll<PrimaryButton>().Any(static button => button is { Text: "claim", Active: true });
        Engine.Play(1);
        Assert.True(CanClaim());
        var today = PlayerManager.GetInstance().gameStatsDBModel;
        for (var frame = 0; frame < 200 && today.todayenemyKill > 0; frame++)
            Engine.Play(0.02f);
        Assert.Equal((0, false), (today.todayenemyKill, CanClaim()));
    }

    [Fact]
    public void HalloweenHasNoEndlessMissionWhileModeIsLocked()
    {
        Assert.Equal(5, DevuriDailyEventManager.GetHalloweenEvent().Count);
        Player.zoneID = 2;
        Player.stageID = 5;
        Assert.Equal(4, DevuriDailyEventManager.GetHalloweenEvent().Count);
    }

    [Fact]
    public void CaughtBirdIsCountedOnce()
    {
        var gems = Player.diamond;
        var canvas = Scenes.Current.Add(new Canvas { Children = [EventBirds.Create(300, 600)] });
        canvas.Find<EventBirds>()!.SpawnCreature(Festival.Christmas);
        Engine.Play(4);
        var bird = Engine.Find<BirdSupplyUI>()!;
        Input.Tap(bird);
        bird.CollectPrize();
        Assert.Equal((1, 1), (XmasEventDBAssetData.GetXMasDeer(), HalloweenDBDataAsset.GetHalloweenCandy()));
        Assert.InRange(Player.diamond, gems + 3, gems + 5);
        Engine.Play(4);
        Assert.Null(Engine.Find<BirdSupplyUI>());

        // Every fifth bird counts more, and only the first birds of a day carry gems.
        for (var i = 0; i < 30; i++)
            canvas.Find<EventBirds>()!.SpawnCreature(Festival.Christmas);
        foreach (var other in Engine.FindAll<BirdSupplyUI>())
            other.CollectPrize();
        Assert.InRange(XmasEventDBAssetData.GetXMasDeer(), 1 + 24 + 12, 1 + 24 + 24);
        Assert.InRange(Player.diamond, gems + 30, gems + 65);
    }

    [Theory]
    [InlineData(false, 17, 27)]
    [InlineData(true, 28, 42)]
    public void CatcherAttractsMoreBirds(bool hasCatcher, int min, int max)
    {
        if (hasCatcher)
            PackServices.Get(4001).Apply("");
        Scenes.Current.Add(new Canvas { Children = [EventBirds.Create(300, 600)] });
        Engine.Play(1200);
        Assert.InRange(Stored.ForPlayer("NumbBat").Value, min, max);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void CatcherCatchesBirdsAutomatically(bool hasCatcher, int caught)
    {
        if (hasCatcher)
            PackServices.Get(4001).Apply("");
        var canvas = Scenes.Current.Add(new Canvas { Children = [EventBirds.Create(300, 600)] });
        Engine.Play(15);
        // With the catcher, the first bird also appears sooner.
        Assert.Equal(hasCatcher, Engine.Find<BirdSupplyUI>() is not null || XmasEventDBAssetData.GetXMasDeer() > 0);
        canvas.Find<EventBirds>()!.SpawnCreature(Festival.Christmas);
        Engine.Play(11);
        Assert.Equal(caught, XmasEventDBAssetData.GetXMasDeer() > 0 ? 1 : 0);
    }

    /// <summary>Players browse other pages while creatures fly across the home screen.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void OpenPageStopsCatcherOnlyInBattle(bool isBattle, int caught)
    {
        PackServices.Get(4001).Apply("");
        var canvas = Scenes.Current.Add(new Canvas { Children = [EventBirds.Create(300, 600, staysAtSide: isBattle)] });
        Engine.Play(0.1);
        canvas.Find<EventBirds>()!.SpawnCreature(Festival.Christmas);
        PopupManager.Open<BonusStarUI>();
        Engine.Play(11);
        Assert.Equal(caught, XmasEventDBAssetData.GetXMasDeer());
    }
}
