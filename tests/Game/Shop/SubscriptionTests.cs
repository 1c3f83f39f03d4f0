namespace Tolvane.QV.Tests;

public sealed class SubscriptionTests : TestHost
{
    public SubscriptionTests() => Ringwall.Register();

    static DevuriSubscriptionManager Subscriptions => DevuriSubscriptionManager.GetInstance();

    static IReadOnlyList<RewardView> Buy(SubscriptionDBModel sub) =>
        ListIAPManager.GetInstance().GetInAppModelWithPackID(DevuriSubscriptionManager.GetPackId(sub))!.Give();

    [Fact]
    public void SubscriptionsAddUpAndAreBoughtOnce()
    {
        Assert.Equal(
            (0, 0, 0),
            (
                Subscriptions.GetPercentBonusCoins(),
                Subscriptions.GetBossTicketBonus(),
                Subscriptions.GetCurrentDailyBonus()
            )
        );
        Player.Tutorial = 1;
        var gems = Player.diamond;
        foreach (var sub in Subscriptions.listSubDBModel)
        {
            Assert.NotEmpty(Buy(sub));
            Assert.Empty(Buy(sub));
        }
        RestartGame();
        DevuriSaveGameManager.instance.InitAllData();
        Assert.Equal((gems + 100, 30), (Player.diamond, Player.goldenStar));
        Assert.Equal(
            (6, 6),
            (
                DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(12),
                DevuriSaveGameManager.instance.treasureSaveData.GetTreasureKey(13)
            )
        );
        Assert.Equal(
            (15, 15, 100),
            (Subscriptions.GetPercentBonusCoins(), Subscriptions.GetBossTicketBonus(), Subscriptions.GetCashBonus())
        );
        Assert.Equal((1, 2), (Subscriptions.GetCurrentDailyBonus(), Subscriptions.listSubDBModel.Count));
    }

    /// <summary>Also checks players without a network, for whom the game contains the server.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void PagesWithUnclaimedGiftsAreMarked(bool hasNetwork)
    {
        GameServer.Register();
        Device.NetworkOverride = hasNetwork;
        foreach (var sub in Subscriptions.listSubDBModel)
            Buy(sub);
        Player.vipLevel = 2;
        Assert.Equal(3, VipGifts.ClaimableCount);
        MainController.GetInstance().ShowPopupVipPack();
        var pages = Engine.Find<SegmentedControl>()!;
        Assert.True(pages.ActiveInHierarchy);
        string[] FindBadges() => [pages[0].BadgeText, pages[1].BadgeText, pages[2].BadgeText];
        Assert.Equal(["1", "1", "1"], FindBadges());
        Engine.FindAll<PrimaryButton>().Single(static button => button.Text == "claim").Click();
        Assert.Equal(["1", "", "1"], FindBadges());
    }

    [Theory, InlineData(0), InlineData(1)]
    public void DailyGiftContainsWhatSubscribersSee(int index)
    {
        GameServer.Register();
        var sub = Subscriptions.listSubDBModel[index];
        Buy(sub);
        PopupManager.Open<PopupSubUI>().ShowPopupVip(index + 1);
        var shown = Engine.FindAll<BonusItemUI>().Select(static cell => cell.ShownReward!.NameWithAmount).ToList();
        var received = Subscriptions.ClaimDaily(sub)!.Select(static reward => reward.NameWithAmount);
        Assert.NotEmpty(shown);
        Assert.Empty(shown.Except(received));
    }

    [Theory, InlineData(10, true), InlineData(11, false)]
    public void VipPassPromisesCoinsWhileAwayOnlyIfThereAreAny(int zone, bool isPromised)
    {
        Player.Tutorial = 9;
        Player.zoneID = zone;
        Assert.Equal(isPromised, VipGifts.Benefits.Any(static benefit => benefit.NameKey == "vip_away"));
    }

    [Theory]
    [InlineData(1, true, 100, 0)]
    [InlineData(1, false, 192, 10)]
    [InlineData(40, false, 192, 10)]
    public void UnclaimedSubscriptionGiftIsPaidOnNextDay(int daysLater, bool isClaimed, int gems, int balm)
    {
        SplashController.CheckDailyLogin(Device.Now);
        Buy(Subscriptions.listSubDBModel[0]);
        Player.vipLevel = 2;
        Player.Tutorial = 9;
        if (isClaimed)
            Subscriptions.ClaimDaily(Subscriptions.listSubDBModel[0]);
        PlayerManager.GetInstance().FlushRows();
        var before = (Player.diamond, Player.goldenStar);
        Device.FixedTime = Device.Now.AddDays(daysLater);
        RestartGame();
        Ringwall.Register();
        SplashController.CheckDailyLogin(Device.Now);
        Assert.Equal((gems, balm), (Player.diamond - before.diamond, Player.goldenStar - before.goldenStar));
    }

    [Fact]
    public void SubscriptionGiftIsClaimedOncePerDay()
    {
        var afk = Subscriptions.listSubDBModel[1];
        Buy(afk);
        afk.dayActive = 2;
        var gems = Player.diamond;
        Assert.NotNull(Subscriptions.ClaimDaily(afk));
        Assert.Equal((232, 3), (Player.diamond - gems, Owned.GetItemModelWithID(18)!.evolutionLevel));
        Subscriptions.CheckDailyBonus();
        Assert.Null(Subscriptions.ClaimDaily(afk));
        Device.FixedTime = Device.Now.AddDays(30);
        RestartGame();
        Subscriptions.CheckDailyBonus();
        Assert.Equal(2, Subscriptions.GetCurrentDailyBonus());
    }
}
