namespace Tolvane.QV.Tests;

public sealed class SubscriptionTests : TestHost
{
    static DevuriSubscriptionManager Subscriptions => DevuriSubscriptionManager.GetInstance();

    [Fact]
    public void WhatIsHeldAddsUpAndIsBoughtOnce()
    {
        Assert.Equal((0, 0, 0, 1), (Subscriptions.GetPercentBonusCoins(), Subscriptions.GetBossTicketBonus(), Subscriptions.GetCurrentDailyBonus(), Subscriptions.GetSubPage()));
        (Player.Tutorial, var gems) = (1, Player.diamond);
        foreach (var sub in Subscriptions.listSubDBModel)
        {
            Assert.Equal([12, 13], Subscriptions.Subscribe(sub)!.listBonusItems.Select(item => item.itemID));
            Assert.Null(Subscriptions.Subscribe(sub));
        }
        Restart();
        Assert.Equal((gems + 100, 30, 1), (Player.diamond, Player.goldenStar, Player.removeAds));
        Assert.Equal((15, 15, 100), (Subscriptions.GetPercentBonusCoins(), Subscriptions.GetBossTicketBonus(), Subscriptions.GetCashBonus()));
        Assert.Equal((1, 0, 2), (Subscriptions.GetCurrentDailyBonus(), Subscriptions.GetSubPage(), Subscriptions.listSubDBModel.Count));
    }

    [Fact]
    public void TheGiftOfTheDayIsTakenOnceADay()
    {
        var afk = Subscriptions.listSubDBModel[1];
        Subscriptions.Subscribe(afk);
        (afk.dayActive, var gems) = (2, Player.diamond);
        var gift = Subscriptions.ClaimDaily(afk)!;
        Assert.Equal((232, 232), (gift.gem, Player.diamond - gems));
        Assert.Contains(gift.listBonusItems, item => item is { itemID: 18, itemRank: 3 });
        Subscriptions.CheckDailyBonus();
        Assert.Null(Subscriptions.ClaimDaily(afk));
        Device.FixedTime = Device.Now.AddMonths(1);
        Restart();
        Subscriptions.CheckDailyBonus();
        Assert.Equal(2, Subscriptions.GetCurrentDailyBonus());
    }
}
