using System.Globalization;

namespace Tolvane.QV.Tests;

public sealed class CityTaxTests : TestHost
{
    static readonly CityTaxModel city = new()
    {
        id = 1,
        bonusCoinsPerMinutes = 200,
        _2starBonus = 120,
        _3starBonus = 150,
        listbonusItem = [new() { bonusItemTypes = BonusItems.BonusItemType.Coins, bonusValue = 5000 }],
    };
    static CityTaxManager Taxes => CityTaxManager.GetInstance();

    static void WinCity(int stars)
    {
        Player.zoneID = 4;
        Player.stageID = 0;
        for (var stage = 0; stage < 30; stage++)
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = stage / 10 + 1,
                        stageID = stage % 10 + 1,
                        numbStar = stars,
                    }
                );
    }

    static string FormatMinutesAgo(double minutes) =>
        Device.Now.AddMinutes(-minutes).ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);

    /// <summary>Returns the number of coins that an action adds.</summary>
    static long MeasureCoins(Action claim)
    {
        var before = Player.money;
        claim();
        return (long)(Player.money - before);
    }

    [Fact]
    public void WonCityPaysTaxAndOneDailyGift()
    {
        Assert.Equal((0, 0), (Taxes.ReloadCityData(city).isUnlock, MeasureCoins(static () => Taxes.ClaimTax(1, city))));
        WinCity(1);
        Assert.Equal(
            (4000, 0),
            (MeasureCoins(static () => Taxes.ClaimTax(1, city)), MeasureCoins(static () => Taxes.ClaimTax(5, city)))
        );
        Assert.Equal(1, Taxes.GetNumbNotifiDaily());
        Assert.Equal(10_000, MeasureCoins(static () => Taxes.ClaimDaily(city, 2)));
        Assert.Empty(Taxes.ClaimDaily(city, 2));
    }

    [Theory]
    [InlineData(1, 119.9, 0, 23980, 119)]
    [InlineData(1, 5000, 0, 24000, 120)]
    [InlineData(2, 100, 0, 24000, 100)]
    [InlineData(3, 100, 0, 30000, 100)]
    [InlineData(1, 500, 350, 24000, 360)]
    [InlineData(1, 500, 360, 0, 360)]
    [InlineData(1, -60, 10, 0, 10)]
    public void TaxDependsOnTimeStarsAndDailyLimit(
        int stars,
        double minutesAgo,
        int takenToday,
        long coins,
        int takenAfterwards
    )
    {
        WinCity(stars);
        var row = Taxes.ReloadCityData(city);
        row.lastTimeClaimBonus = FormatMinutesAgo(minutesAgo);
        row.todayBonusTime = takenToday;
        Assert.Equal(
            (coins, takenAfterwards),
            (MeasureCoins(static () => Taxes.ClaimTax(1, city)), row.todayBonusTime)
        );
    }

    [Fact]
    public void TotalTaxIncludesNewStars()
    {
        WinCity(1);
        Taxes.StartTaxOfWonCities();
        WinCity(3);
        var shown = Taxes.GetTotalTax(Taxes.PayingCities);
        Assert.Equal(Math.Floor(shown.Coins), MeasureCoins(static () => Taxes.ClaimTax(1, [.. Taxes.PayingCities])));
    }

    /// <summary>Checks a player who has claimed the tax of one city a moment ago. It pays again after a minute.</summary>
    [Fact]
    public void TotalTaxLeavesOutCitiesThatDoNotPayYet()
    {
        WinCity(1);
        Player.zoneID = 7;
        Taxes.StartTaxOfWonCities();
        Taxes.GetCityTaxSaveModel(Taxes.PayingCities[1].id).lastTimeClaimBonus = FormatMinutesAgo(0.5);
        var shown = Taxes.GetTotalTax(Taxes.PayingCities);
        Assert.Equal(Math.Floor(shown.Coins), MeasureCoins(static () => Taxes.ClaimTax(1, [.. Taxes.PayingCities])));
    }

    [Fact]
    public void RatePerMinuteMatchesTotal()
    {
        Ringwall.Register();
        WinCity(2);
        Player.Tutorial = 9;
        Taxes.StartTaxOfWonCities();
        Taxes.GetCityTaxSaveModel(Taxes.PayingCities[0].id).lastTimeClaimBonus = FormatMinutesAgo(100);
        MainController.GetInstance().ShowPopupCityTax();
        Engine.Play(1);
        // The totals are 13,440 coins, 240 scrap and 120 research points.
        Assert.Equal(
            ["134", "2.4", "1.2"],
            Engine
                .FindAll<Label>()
                .Where(static label => label.Text == "city_tax_rate")
                .Select(static label => label.Values[0])
        );
    }

    [Theory, InlineData(0, false), InlineData(4, true)]
    public void CityPageShowsPerkThatIncreasesTax(int perkLevel, bool isShown)
    {
        Ringwall.Register();
        WinCity(1);
        Player.Tutorial = 9;
        DevuriSaveGameManager.instance.InitAllData();
        if (perkLevel > 0)
            LearnPerk(11, perkLevel);
        MainController.GetInstance().ShowPopupCityTax();
        Assert.Equal(isShown, Engine.FindAll<Label>().Any(static label => label.Text.Contains("+8%")));
    }

    [Fact]
    public void CityPageShowsBonusOfMissingStars()
    {
        Ringwall.Register();
        WinCity(2);
        Player.Tutorial = 9;
        MainController.GetInstance().ShowPopupCityTax();
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "+50% (0 / 30)");
    }

    [Theory, InlineData(4), InlineData(7), InlineData(10)]
    public void TaxPerMinuteIsAtLeastOfflineEarnings(int zone)
    {
        Player.zoneID = zone;
        Player.stageID = 9;
        Assert.All(
            CityTaxManager.AllCities,
            static city => Assert.True(CityTaxManager.GetTaxPerMinute(city).Coins >= OfflineCoinManager.CoinsPerMinute)
        );
    }

    [Fact]
    public void AllCitiesPayAgainWhenClockWasAhead()
    {
        WinCity(1);
        Player.zoneID = 7;
        Taxes.StartTaxOfWonCities();
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddYears(1).ToUniversalTime());
        Taxes.ClaimTax(1, [.. Taxes.PayingCities]);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.ToUniversalTime());
        Taxes.StartTaxOfWonCities();
        AntiCheatManager.AddSleepTime(3600);
        Assert.Equal([60, 60], Taxes.listCityTaxSave.Select(Taxes.GetTaxMinutes));
    }

    [Fact]
    public void FutureClaimTimeIsResetToNow()
    {
        WinCity(1);
        var row = Taxes.ReloadCityData(city);
        row.lastTimeClaimBonus = FormatMinutesAgo(-3e6);
        Assert.Equal(0, Taxes.GetTaxMinutes(row));
        Taxes.ReloadCityData(city);
        Assert.Equal(FormatMinutesAgo(0), row.lastTimeClaimBonus);
    }

    [Fact]
    public void DailyTaxLimitIsResetOnlyWhenOnline()
    {
        Http.BaseAddress = "http://game.test";
        WinCity(1);
        Taxes.ClaimTax(1, city);
        Taxes.ClaimDaily(city, 1);
        Stored.ForDay("NEW DAY").Value = 1;
        Device.NetworkOverride = false;
        Taxes.CheckDataNewDay();
        Assert.Equal((0, 1), (Taxes.GetNumbNotifiDaily(), Stored.ForDay("NEW DAY").Value));
        Device.NetworkOverride = true;
        // Save the claimed rewards first, so that only the new day can change them.
        PlayerManager.GetInstance().FlushRows();
        Taxes.CheckDataNewDay();
        RestartGame();
        Assert.Equal(
            (1, 0, 0),
            (Taxes.GetNumbNotifiDaily(), Taxes.listCityTaxSave[0].todayBonusTime, Stored.ForDay("NEW DAY").Value)
        );
    }

    [Fact]
    public void DailyTaxLimitIsResetWithoutNetworkIfServerIsEmbedded()
    {
        GameServer.Register();
        Device.NetworkOverride = false;
        WinCity(1);
        Taxes.ClaimTax(1, city);
        Taxes.ClaimDaily(city, 1);
        Stored.ForDay("NEW DAY").Value = 1;
        Taxes.CheckDataNewDay();
        Assert.Equal((1, 0), (Taxes.GetNumbNotifiDaily(), Taxes.listCityTaxSave[0].todayBonusTime));
    }

    [Fact]
    public void PageExplainsThatNewTaxNeedsNetwork()
    {
        Ringwall.Register();
        Http.BaseAddress = "http://game.test";
        Device.NetworkOverride = false;
        WinCity(1);
        Taxes.StartTaxOfWonCities();
        Taxes.GetCityTaxSaveModel(1).todayBonusTime = 360;
        MainController.GetInstance().ShowPopupCityTax();
        Engine.Play(1);
        Assert.Contains(
            "no_internet",
            Engine.FindAll<Label>().Where(static label => label.ActiveInHierarchy).Select(static label => label.Text)
        );
    }

    [Fact]
    public void VideosDoubleTaxThreeTimesPerDay()
    {
        for (var video = 1; video <= 4; video++)
        {
            Assert.Equal(video <= 3, CityTaxManager.AvailableTaxFactors.Contains(2));
            Taxes.ClaimDoubleTax(city);
        }
    }

    /// <summary>Operators can turn off the sale of five times the tax, but not that of five times the gift.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void SettingOnlyDisablesSaleOfTax(bool sellsTax)
    {
        Ringwall.Register();
        WinCity(1);
        Player.Tutorial = 9;
        RemoteSettingSaveGame.GetInstance().x5CityTaxIAP = sellsTax;
        Taxes.StartTaxOfWonCities();
        Assert.Equal(sellsTax, CityTaxManager.AvailableTaxFactors.Contains(CityTaxManager.PurchaseFactor));
        MainController.GetInstance().ShowPopupCityTax();
        Engine.Play(1);
        Engine.FindAll<Button>().First(static button => button.Text == "claim").Click();
        Engine.Play(1);
        Assert.Single(PopupManager.Top!.Node.FindAll<PackButton>());
    }

    [Fact]
    public void CityGiftsAreOfferedOneAfterAnother()
    {
        Ringwall.Register();
        for (var stage = 1; stage <= 60; stage++)
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = StageId.FromNumber(stage).Zone,
                        stageID = StageId.FromNumber(stage).Stage,
                        numbStar = 1,
                    }
                );
        Player.Tutorial = 9;
        Player.zoneID = 7;
        Player.stageID = 0;
        Taxes.StartTaxOfWonCities();
        MainController.GetInstance().ShowPopupCityTax();
        Engine.Play(1);
        // The badge on the home screen counts the gifts, so their button also has one.
        Engine.FindAll<Button>().Single(static button => button.BadgeText == "!").Click();
        for (var left = 2; left > 0; left--)
        {
            Assert.Equal(left, Taxes.GetNumbNotifiDaily());
            Engine.Play(1);
            Engine.FindAll<Button>().Single(static button => button.Text == "quest_chest_take").Click();
            Engine.Play(3);
        }
        Assert.Equal((0, typeof(CityTaxUIControl)), (Taxes.GetNumbNotifiDaily(), PopupManager.Top!.GetType()));
    }

    [Fact]
    public void NoGemsAreSpentWhenTaxIsAlreadyClaimed()
    {
        Ringwall.Register();
        WinCity(1);
        Player.Tutorial = 9;
        Player.diamond = 100;
        Taxes.StartTaxOfWonCities();
        MainController.GetInstance().ShowPopupTotalTax();
        Engine.Play(1);
        Engine.FindAll<MoneyButton>().Single(static button => button.ActiveInHierarchy).Click();
        Taxes.ClaimTax(1, [.. Taxes.PayingCities]);
        ConfirmQuestion();
        Assert.Equal(100, Player.diamond);
    }

    [Fact]
    public void ClaimedTaxStaysVisibleWhilePageCloses()
    {
        Ringwall.Register();
        WinCity(1);
        Player.Tutorial = 9;
        Player.vipLevel = 10;
        Taxes.StartTaxOfWonCities();
        Taxes.GetCityTaxSaveModel(Taxes.PayingCities[0].id).lastTimeClaimBonus = FormatMinutesAgo(60);
        MainController.GetInstance().ShowPopupTotalTax();
        Engine.Play(1);
        var page = Engine.Find<TotalTaxUI>()!;
        var button = page.Node.FindAll<PrimaryButton>().Single(static button => button.ActiveInHierarchy);
        button.Click();
        Engine.Play(0.1);
        Assert.Equal((true, true), (page.IsClosing, button.ActiveInHierarchy));
    }

    /// <summary>While a city owes nothing, its page must not promise the coins of an impossible purchase.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(360, false)]
    public void CityWithoutTaxShowsNoPurchasedCoins(int takenToday, bool hasFactors)
    {
        Ringwall.Register();
        WinCity(1);
        Player.Tutorial = 9;
        RemoteSettingSaveGame.GetInstance().x5CityTaxIAP = true;
        Taxes.StartTaxOfWonCities();
        var row = Taxes.GetCityTaxSaveModel(Taxes.PayingCities[0].id);
        row.lastTimeClaimBonus = FormatMinutesAgo(0);
        row.todayBonusTime = takenToday;
        MainController.GetInstance().ShowPopupCityTax();
        Engine.Play(0.1);
        var factors = Engine.FindAll<SegmentedControl>().Where(static choice => choice.ActiveInHierarchy).ToList();
        Assert.Equal(hasFactors, factors.Count > 0);
        factors.ForEach(static choice => choice.SelectedIndex = 2);
        Assert.Equal(3, Engine.FindAll<Label>().Count(static label => label.Text == "+0"));
    }

    static InAppModel AllCitiesPack =>
        ListIAPManager.GetInstance().GetInAppModelWithPackID(CityTaxManager.AllCitiesPack)!;

    [Fact]
    public void LatePaymentGivesTaxShownAtPurchase()
    {
        Ringwall.Register();
        WinCity(1);
        Player.Tutorial = 9;
        Player.zoneID = 4;
        Player.stageID = 0;
        Taxes.StartTaxOfWonCities();
        Taxes.GetCityTaxSaveModel(Taxes.PayingCities[0].id).lastTimeClaimBonus = FormatMinutesAgo(20);
        var shownScrap = Taxes.GetTotalTax(Taxes.PayingCities).Scrap;
        var order = AllCitiesPack.CreateOrderNote(CityTaxManager.FormatCityIds(Taxes.PayingCities));
        MeasureCoins(static () => Taxes.ClaimTax(1, [.. Taxes.PayingCities]));
        RestartGame();
        Ringwall.Register();
        var scrap = Player.scrap;
        // This early in the game, the tax is below the minimum of coins that the pack guarantees.
        Assert.Equal(
            CityTaxManager.GetMinPackCoins(CityTaxManager.AllCitiesPack),
            MeasureCoins(() => AllCitiesPack.Give(order))
        );
        Assert.Equal(Math.Floor(shownScrap) * 5, Player.scrap - scrap);
        Assert.Equal(default, Taxes.GetTotalTax(Taxes.PayingCities));
    }
}
