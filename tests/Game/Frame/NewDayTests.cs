using System.Globalization;

namespace Tolvane.QV.Tests;

public sealed class NewDayTests : TestHost
{
    public NewDayTests() => Ringwall.Register();

    static DateTime ParseDate(string time) =>
        DateTime.ParseExact(time, GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);

    [Theory]
    [InlineData("12/31/2025 23:59:59", "01/01/2026 00:00:10", true)]
    [InlineData("03/05/2026 10:00:00", "04/05/2026 09:00:00", true)]
    [InlineData("03/05/2026 00:00:01", "03/05/2026 23:59:59", false)]
    [InlineData("03/05/2026 10:00:00", "03/04/2026 10:00:00", true)]
    [InlineData("03/05/2099 10:00:00", "03/04/2026 10:00:00", true)]
    [InlineData("yesterday", "03/05/2026 10:00:00", false)]
    public void NewDayBeginsWhenDateChanges(string last, string now, bool newDay)
    {
        Player.lastTimePlay = last;
        Player.coinLootBox = 0;
        SplashController.CheckDailyLogin(ParseDate(now));
        Assert.Equal(newDay ? 5 : 0, Player.coinLootBox);
        Assert.Equal(now, Player.lastTimePlay);
    }

    [Fact]
    public void DailyRewardIsGivenOncePerDateDespiteClockChanges()
    {
        var days = 0;
        foreach (
            var date in (string[])
                [
                    "03/05",
                    "03/06",
                    "03/05",
                    "03/06",
                    "03/07",
                    "12/24",
                    "03/07",
                    "12/24",
                    "03/08",
                    "03/11",
                    "03/09",
                    "03/10",
                    "03/11",
                    "03/12",
                ]
        )
        {
            Player.coinLootBox = 0;
            SplashController.CheckDailyLogin(ParseDate(date + "/2026 10:00:00"));
            if (Player.coinLootBox > 0)
                days++;
            RestartGame();
        }
        Assert.Equal(9, days);
    }

    [Theory]
    [InlineData(4, 0, 9)]
    [InlineData(5, 0, 5)]
    [InlineData(0, 5, 10)]
    public void NewDayRefillsLowTicketsAndEnergy(int tickets, int fromSubscription, int expected)
    {
        if (fromSubscription > 0)
            PlayerManager.GetInstance().ds.connection.InsertOrReplace(new SubscriptionDBModel { id = 1, unlock = 1 });
        BossTicketDBAssetData.SetBossTicket(tickets);
        Player.pvpEnergy = 9;
        Player.stamina = 130;
        SplashController.CheckDailyLogin(ParseDate("01/01/2030 00:00:00"));
        Assert.Equal(
            (expected, expected + 1),
            (BossTicketDBAssetData.GetBossTicket(), ReRollPerkDBAssetData.GetNumbRerollPerk())
        );
        Assert.Equal((10, 100), (Player.pvpEnergy, Player.stamina));
    }

    [
        Theory,
        InlineData(Tabbar.Fight),
        InlineData(Tabbar.Craft),
        InlineData(Tabbar.Shop),
        InlineData(Tabbar.Heroes),
        InlineData(Tabbar.Upgrade),
        InlineData(Tabbar.Endless)
    ]
    public void NewDayKeepsOpenTabAndPage(Tabbar tab)
    {
        Player.Tutorial = 10;
        Player.zoneID = 8;
        Player.stageID = 1;
        Player.money = 1e9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Reward.Give([new(BonusItems.BonusItemType.AllyHero, 1, 2)], CurrencySource.Other);
        // Mark this tutorial as seen, because a new day doesn't begin during a tutorial.
        Stored.ForPlayer("Lessons.Treasure", false).Value = true;
        SplashController.CheckDailyLogin(Device.Now);
        Scenes.LoadNow(GameDataManager.HomeScene);
        HomeController.instance!.ShowTab(tab, true);
        for (var tries = 0; tries < 9 && PopupManager.Top is null; tries++)
            Engine.Play(1);
        PopupManager.CloseAll();
        Engine.Play(1);
        int[] Pages() =>
            [
                .. Engine
                    .FindAll<SegmentedControl>()
                    .Where(static choice => choice.ActiveInHierarchy)
                    .Select(static choice => choice.SelectedIndex),
            ];
        if (Engine.FindAll<SegmentedControl>().FirstOrDefault(static choice => choice.ActiveInHierarchy) is { } pages)
            pages.SelectedIndex = 99;
        Engine.Play(1);
        var before = Pages();
        var open = PopupManager.Open<SettingController>();
        Engine.Play(1);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddDays(1).ToUniversalTime());
        Engine.Play(25);
        Assert.Equal(Device.Now.Date, GameDay.Today);
        open.Close();
        Engine.Play(0.1);
        Assert.Equal(Device.Now.Date.AddDays(1), GameDay.Today);
        Assert.Equal(before, Pages());
        Assert.Empty(Log.Errors);
    }

    static void OpenHomeWithoutPopups()
    {
        Player.Tutorial = 10;
        Player.zoneID = 8;
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        // A new day doesn't begin during a tutorial.
        Stored.ForPlayer("Lessons.Treasure", false).Value = true;
        SplashController.CheckDailyLogin(Device.Now);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(5);
        PopupManager.CloseAll();
        Engine.Play(5);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void NewDayBeginsAsSoonAsComputerWakes()
    {
        OpenHomeWithoutPopups();
        TimeAway.AddSleepTime(24 * 3600);
        Engine.Play(1.1);
        Assert.Equal(Device.Now.Date.AddDays(1), GameDay.Today);
    }

    /// <summary>If the list of perks moved, the player's next tap would pay for another perk.</summary>
    [Fact]
    public void NewDayDoesNotScrollLists()
    {
        OpenHomeWithoutPopups();
        // With a castle of level 1, its tutorial would start.
        CastleUpgrade.Castle.level = 6;
        foreach (var perk in GameAssetDataManager.GetInstance().reSearchSkillAssetData.listReSearchSkill.Take(15))
            DevuriSaveGameManager.instance.AddReSearchSkill(perk, 1);
        // The page starts at the perk that it suggests, which exists only if the player can't afford a new one.
        Player.reSearchPoint = PerkUpgrade.GetLearnPrice() - 1;
        Assert.NotNull(PerkUpgrade.SuggestedPerk);
        HomeController.instance!.ShowTab(Tabbar.Upgrade, true);
        Engine.Play(1);
        Engine.Find<UpgradeTabController>()!.OpenPage(Feature.Research);
        UpdateLayout();
        var list = Engine.FindAll<ScrollView>().Single(static list => list.ActiveInHierarchy);
        Assert.NotEqual(0, list.MaxOffset);
        list.Offset = list.MaxOffset;
        TimeAway.AddSleepTime(24 * 3600);
        Engine.Play(1.1);
        UpdateLayout();
        Assert.Equal(Device.Now.Date.AddDays(1), GameDay.Today);
        Assert.Equal(list.MaxOffset, list.Offset);
    }

    [Fact]
    public void NewDayBeginsOnGroupPageUnlessPopupCoversIt()
    {
        OpenHomeWithoutPopups();
        HomeGroupUI.Open(HomeSection.Gifts, "home_gifts");
        CityTaxManager.GetInstance().GetCityTaxSaveModel(1).dailyBonus = 0;
        var cover = PopupManager.Open<SettingController>();
        TimeAway.AddSleepTime(24 * 3600);
        Engine.Play(1.1);
        Assert.Equal(Device.Now.Date, GameDay.Today);
        cover.Close();
        Engine.Play(1.1);
        Assert.IsType<HomeGroupUI>(PopupManager.Top);
        Assert.Equal(Device.Now.Date.AddDays(1), GameDay.Today);
        Assert.Equal(1, CityTaxManager.GetInstance().GetCityTaxSaveModel(1).dailyBonus);
    }

    [Fact]
    public void NewDayResetsDailyQuestsAndChests()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var quests = DailyQuestManager.GetInstance();
        quests.CheckQuest(DailyQuestType.UpgradeHero, 12);
        quests.CheckQuest(DailyQuestType.KillDevuri, 7);
        Assert.Equal(2, quests.GetNumMissionFinish());
        foreach (var quest in quests.listDailyQuestModels)
            quest.questStatus = DailyQuestStatus.Claimed;
        Assert.NotEqual(0, quests.GetActivePoint());
        DailyActivePointAssetDBData.SetDailyQuestActiveProgress(0, 4);
        SplashController.CheckDailyLogin(ParseDate("01/01/2030 00:00:00"));
        RestartGame();
        Assert.Equal(
            (1, 0),
            (DailyQuestManager.GetInstance().GetNumMissionFinish(), DailyQuestManager.GetInstance().GetActivePoint())
        );
        Assert.All(
            DailyQuestManager.GetInstance().listDailyQuestModels.Skip(1),
            static quest => Assert.Equal(0, quest.currentValue)
        );
        Assert.Equal(1, DailyActivePointAssetDBData.GetDailyQuestActiveProgress(4));
    }

    [Fact]
    public void LongestTimeAwayIsKept()
    {
        Player.lastTimePlay = "03/05/2026 10:00:00";
        SplashController.CheckDailyLogin(ParseDate("03/05/2026 12:00:00"));
        SplashController.CheckDailyLogin(ParseDate("03/05/2026 12:30:00"));
        Assert.Equal(120, TimeAway.LongestAbsenceMinutes);
    }

    /// <summary>After the sleep, the player claims the coins for it and immediately closes the game.</summary>
    [Fact]
    public void ComputerSleepCountsAsTimeAwayOnce()
    {
        var begin = Device.Now;
        Player.Tutorial = 1;
        SplashController.CheckDailyLogin(begin);
        AntiCheatManager.GetInstance();
        TimeAway.AddSleepTime(8 * 3600);
        Assert.Equal(480, TimeAway.LongestAbsenceMinutes);
        TimeAway.Reset();
        Engine.Play(10);
        RestartGame();
        SplashController.CheckDailyLogin(begin.AddHours(8));
        Assert.Equal(0, TimeAway.LongestAbsenceMinutes);
    }

    [Fact]
    public void TimeAwayIsKeptWhenGameLosesFocusWhileLoading()
    {
        Player.Tutorial = 9;
        Player.lastTimePlay = SavedDate.Format(Device.Now.AddHours(-8));
        RestartGame();
        _ = (MainController.GetInstance(), Player.money);
        Engine.NotifyPause(true);
        SplashController.CheckDailyLogin(Device.Now);
        Assert.Equal(480, TimeAway.LongestAbsenceMinutes);
    }

    [Fact]
    public void TimeZoneChangeDoesNotReduceTimeAway()
    {
        var zone = Stored.ForPlayer("zone.minutes", 0.0);
        var tax = Stored.ForPlayer("tax", DateTime.MinValue);
        var day = Stored.ForPlayer("day", DateTime.MinValue);
        // The save comes from a time zone that is eight hours ahead.
        zone.Value += 480;
        Player.lastTimePlay = SavedDate.Format(Device.Now.AddHours(8));
        tax.Value = Device.Now.AddHours(6);
        day.Value = Device.Now.Date;
        RestartGame();
        SplashController.CheckDailyLogin(Device.Now.AddHours(5));
        Assert.Equal(300, TimeAway.LongestAbsenceMinutes);
        Assert.Equal((Device.Now.AddHours(-2), Device.Now.Date), (tax.Value, day.Value));
    }

    [Fact]
    public void PlayingDoesNotCountAsTimeAway()
    {
        var begin = Device.Now;
        Player.Tutorial = 1;
        SplashController.CheckDailyLogin(begin);
        AntiCheatManager.GetInstance().GetCurrentServerTime();
        MainController.GetInstance();
        Engine.Play(3700);
        RestartGame();
        SplashController.CheckDailyLogin(begin.AddHours(1.5));
        Assert.InRange(TimeAway.LongestAbsenceMinutes, 28, 30);
    }

    /// <summary>The player uses another window for an hour, and then returns or closes the game there.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void TimeInBackgroundCountsAsTimeAwayOnce(bool returns)
    {
        var begin = Device.Now;
        Player.Tutorial = 1;
        SplashController.CheckDailyLogin(begin);
        AntiCheatManager.GetInstance().GetCurrentServerTime();
        MainController.GetInstance();
        Engine.Play(600);
        Engine.NotifyPause(true);
        Engine.Play(3660);
        if (returns)
        {
            Engine.NotifyPause(false);
            Assert.InRange(TimeAway.LongestAbsenceMinutes, 60, 61);
            TimeAway.Reset();
            Engine.Play(100);
        }
        RestartGame();
        SplashController.CheckDailyLogin(begin.AddSeconds(600 + 3660 + 100));
        Assert.InRange(TimeAway.LongestAbsenceMinutes, returns ? 0 : 60, returns ? 2 : 63);
    }
}
