namespace Tolvane.QV.Tests;

/// <summary>The daily gifts and the two lucky wheels.</summary>
public sealed class GiftTests : TestHost
{
    public GiftTests()
    {
        Ringwall.Register();
        Player.Tutorial = 9;
        Player.zoneID = 2;
        Player.stageID = 4;
        FirstHero.GiveIfMissing();
        WinStage();
    }

    static void WinStage() =>
        GameStageManager
            .GetInstance()
            .SaveGameStage(
                new()
                {
                    zoneID = 2,
                    stageID = 4,
                    numbStar = 3,
                }
            );

    static void RestartOn(DateTime day)
    {
        Device.FixedTime = day;
        RestartGame();
        Ringwall.Register();
        SplashController.CheckDailyLogin(day);
    }

    [Fact]
    public void DailyGiftIsGivenOncePerDayInEveryCalendar()
    {
        var first = Device.Now;
        var calendars = new HashSet<GiftCalendar>();
        foreach (var day in (int[])[0, 1, 6, 7, 29, 30, 31, 57, 58, 87, 88])
        {
            RestartOn(first.AddDays(day));
            Player.gift7day = day;
            calendars.Add(DailyGifts.Calendar);
            Assert.NotEmpty(DailyGifts.Claim());
            Assert.Empty(DailyGifts.Claim());
            if (day != 30)
                continue;
            // Neither a restart nor setting the clock back gives a second gift.
            foreach (var again in (ReadOnlySpan<int>)[day, day - 1, day])
            {
                RestartOn(first.AddDays(again));
                Assert.False(DailyGifts.CanClaim);
            }
        }
        Assert.Equal(4, calendars.Count);
        Assert.Empty(Log.Errors);
    }

    [Theory]
    [InlineData(typeof(Popup7DayBonusUI), 3)]
    [InlineData(typeof(PopupDailyGiftUI), 12)]
    [InlineData(typeof(NewDailyGiftUI), 31)]
    [InlineData(typeof(DailyGiftController), 60)]
    public void GiftCalendarClaimsTodaysGiftWithOneTap(Type calendar, int taken)
    {
        Player.gift7day = taken;
        HomeEntries.Find(Feature.DailyGift)!.Visit();
        Engine.Play(0.5);
        Assert.IsType(calendar, PopupManager.Top);
        Input.Tap(Engine.FindAll<PrimaryButton>().Last(static button => button.ActiveInHierarchy));
        Engine.Play(0.5);
        // One gift is a set of items, which the player has to choose in another popup.
        if (PopupManager.Top is RareSetUI)
            Input.Tap(Engine.FindAll<PrimaryButton>().Last());
        Engine.Play(0.5);
        Assert.Equal((taken + 1, false), (Player.gift7day, DailyGifts.CanClaim));
        Assert.IsNotType(calendar, PopupManager.Top);
    }

    /// <summary>The player may press Enter twice to claim the gift, but gets only one of the sets.</summary>
    [Fact]
    public void EnterKeyChoosesNoGearSet()
    {
        Player.gift7day = 31;
        Scenes.LoadNow(GameDataManager.HomeScene);
        HomeEntries.Find(Feature.DailyGift)!.Visit();
        for (var press = 0; press < 2; press++)
        {
            Engine.Play(1);
            Input.PressKey(Key.Enter);
        }
        Engine.Play(1);
        Assert.IsType<RareSetUI>(PopupManager.Top);
    }

    [Fact]
    public void GiftSetsToChooseFromAreEquallyRare() =>
        Assert.Single(
            Enumerable
                .Range(0, GreatWeek.SetCount)
                .Select(static set =>
                    string.Join(' ', GreatWeek.GetGifts(GreatWeek.SetDay, set).Select(static gift => gift.View!.Rarity))
                )
                .Distinct()
        );

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.30001f, 1)]
    [InlineData(0.97f, 10)]
    [InlineData(1f, 11)]
    public void LuckyWheelDrawsPrizesByProbability(float x, int prize) => Assert.Equal(prize, LuckyWheel.Draw(x));

    [Fact]
    public void EachPrizeOfLuckyWheelHasChance() =>
        Assert.True(
            Enumerable.Range(0, 100_001).Select(static i => LuckyWheel.Draw(i / 100_000f)).Distinct().Count()
                == new LuckyWheel().Prizes.Count,
            "cumulativeChances must contain a larger number for each prize of the wheel"
        );

    [Fact]
    public void LuckyWheelHasCooldownAfterHundredSpins()
    {
        var wheel = new LuckyWheel();
        for (var spin = 1; spin < 100; spin++)
            wheel.Spin();
        Assert.Equal(0, LuckyWheel.SecondsUntilNextSpin);
        wheel.Spin();
        Assert.Equal(60, LuckyWheel.SecondsUntilNextSpin);
    }

    [Fact]
    public void LuckyWheelHasOneFreeSpinPerDay()
    {
        SplashController.CheckDailyLogin(Device.Now);
        Assert.Equal(1, LuckyWheel.FreeSpins);
        MainController.GetInstance().ShowPopupLuckySpin();
        Engine.Play(0.5);
        var wheel = (LuckySpinWheel)PopupManager.Top!;
        Input.Tap(Engine.FindAll<PrimaryButton>().First(static button => button.Text == "wheel_free"));
        Engine.Play(0.5);
        PressBack();
        Assert.Same(wheel, PopupManager.Top);
        Assert.Equal(
            (0, 1),
            (LuckyWheel.FreeSpins, PlayerManager.GetInstance().GetCurrentLuckySpinQuest(QuestSequenceType.Complete, 0))
        );
        Engine.Play(6);
        RestartOn(Device.Now);
        Assert.Equal(0, LuckyWheel.FreeSpins);
        RestartOn(Device.Now.AddDays(1));
        Assert.Equal(1, LuckyWheel.FreeSpins);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void LuckyWheelShowsAmountOfCoins()
    {
        Player.zoneID = 5;
        MainController.GetInstance().ShowPopupLuckySpin();
        Assert.Contains(PopupManager.Top!.Node.FindAll<Label>(), static label => label.Text == "2M");
    }

    [Theory, InlineData(false, "wheel_hero"), InlineData(true, "×1")]
    public void LuckyWheelPromisesHeroOnlyToPlayersWithoutIt(bool hasHeroes, string text)
    {
        Player.zoneID = 5;
        foreach (var hero in hasHeroes ? (int[])[3, 4, 5, 6] : [])
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        MainController.GetInstance().ShowPopupLuckySpin();
        Assert.Contains(PopupManager.Top!.Node.FindAll<Label>(), label => label.Text == text);
    }

    /// <summary>
    /// While the wheel spins, the balances are not updated. The golden wheel would not show that a spin was bought.
    /// </summary>
    [Fact]
    public void GoldenWheelStaysClosedWhileLuckyWheelSpins()
    {
        MainController.GetInstance().ShowPopupLuckySpin();
        Engine.Play(0.5);
        var wheel = PopupManager.Top!;
        Button FindButton(string text) => wheel.Node.FindAll<Button>().Single(button => button.Text == text);
        Input.Tap(FindButton("wheel_free"));
        Engine.Play(0.5);
        Input.Tap(FindButton("wheel_golden"));
        Engine.Play(0.5);
        Assert.Same(wheel, PopupManager.Top);
        Engine.Play(5);
        Assert.True(FindButton("wheel_golden").IsInteractable);
    }

    [Fact]
    public void DailyFreeSpinIsUsedBeforeGiftedSpins()
    {
        Stored.ForPlayer("luckyspin.numb").Value = 2;
        Assert.True(LuckyWheel.UseFreeSpin());
        Assert.Equal(2, LuckyWheel.FreeSpins);
        RestartOn(Device.Now.AddDays(1));
        Assert.Equal(3, LuckyWheel.FreeSpins);
    }

    [Fact]
    public void UnreadLetterKeepsItsRewardsWhenMoreArrive()
    {
        var letter = new Rewards.Letter("letter", Icons.Gems, "reward");
        letter.Register();
        foreach (var gift in (Reward[])[new(BonusItems.BonusItemType.Gem, 5), new(BonusItems.BonusItemType.Coins, 700)])
            letter.AddRewards([gift.View!]);
        HomeEntries.GetAvailable(HomeSection.Letters).Single().Open!();
        Engine.Play(3);
        Assert.Equal(["5", "700"], Engine.FindAll<BonusItemUI>().Select(static cell => cell.Amount).Take(2));
    }

    [Fact]
    public void PaidSpinOfGoldenWheelSurvivesRestart()
    {
        ListIAPManager.GetInstance().GetInAppModelWithPackID(GoldenWheel.PackId)!.Give();
        RestartOn(Device.Now);
        var gems = Player.diamond;
        Assert.Equal(1, GoldenWheel.SpinsLeft);
        GoldenWheel.Spin();
        Assert.Equal((0, gems + 500), (GoldenWheel.SpinsLeft, Player.diamond));
    }

    /// <summary>The order continues where the player stopped, maybe days ago.</summary>
    [Theory, InlineData(0, "500"), InlineData(4, "1000"), InlineData(6, "wheel_prize")]
    public void GoldenWheelNamesNextPrizeBeforePurchase(int earlierSpins, string prize)
    {
        for (var spin = 0; spin < earlierSpins; spin++)
        {
            GoldenWheel.AddSpin();
            GoldenWheel.Spin();
        }
        MainController.GetInstance().ShowPopupLuckySpinGold();
        var title = Engine.FindAll<Label>().Single(static label => label.Text == "wheel_golden_next");
        Assert.Equal(prize, title.Parent!.FindAll<Label>().Last().Text);
    }

    /// <summary>The payment may take a while, so the player may have left the golden wheel by then.</summary>
    [Fact]
    public void PaidSpinOfGoldenWheelHasBadgeUntilItIsUsed()
    {
        LuckyWheel.UseFreeSpin();
        ListIAPManager.GetInstance().GetInAppModelWithPackID(GoldenWheel.PackId)!.Give();
        var entry = HomeEntries.Find(Feature.Wheel)!;
        Assert.Equal(1, entry.GetClaimableCount());
        MainController.GetInstance().ShowPopupLuckySpin();
        Engine.Play(0.5);
        var golden = Engine.FindAll<Button>().Single(static button => button.Text == "wheel_golden");
        Assert.Equal("1", golden.BadgeText);
        Input.Tap(golden);
        Engine.Play(0.5);
        Input.Tap(Engine.FindAll<Button>().Single(static button => button.Text == "spin"));
        Engine.Play(8);
        Assert.Equal((0, ""), (entry.GetClaimableCount(), golden.BadgeText));
    }
}
