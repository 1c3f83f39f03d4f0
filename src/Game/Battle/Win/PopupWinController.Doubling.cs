namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    const int X2Rewared = 1, VipWithoutVideo = 2;

    bool x2Coins, x2Scrap, scrapDoubled;

    /// <summary>Doublings left today.</summary>
    static readonly Stored<int> left = Stored.Daily("x2Remain", 5).Within(0, 5);
    /// <summary>Gone with the day's first doubling.</summary>
    static readonly Stored<bool> firstToday = Stored.Daily("AdsDailyGift", true);

    protected override void OnStart()
    {
        Ads.Instance.Video.Rewarded += VideoRewarded;
        Until(() => Ads.Instance.Video.Rewarded -= VideoRewarded);
        Ads.Instance.Video.Load();
    }

    public void X2GoldAction()
    {
        if (!Device.Reachable || left.Value <= 0 || !Ads.Instance.Video.ReadyOrLoad()) return;
        (x2Coins, x2Scrap) = (true, false);
        left.Value--;
        ShowRemaining();
        Ads.Instance.Video.Show();
    }

    public void X2ScrapAction()
    {
        if (scrapDoubled) return;
        if (Player.vipLevel >= VipWithoutVideo) { ClaimX2Scrap(); return; }
        if (!Ads.Instance.Video.ReadyOrLoad()) return;
        (x2Coins, x2Scrap) = (false, true);
        Ads.Instance.Video.Show();
    }

    void VideoRewarded()
    {
        if (!Node.ActiveInHierarchy || !x2Coins && !x2Scrap) return;
        Delay(0.5, x2Scrap ? ClaimX2Scrap : ClaimX2Coins);
        (x2Coins, x2Scrap) = (false, false);
        EndGameVideo.Count();
    }

    public void ClaimX2Coins()
    {
        btnX2Coins.Active = false;
        UserDetailManager.DoubledWins.Value++;
        firstToday.Value = false;
        var more = Math.Truncate(coinBonus * X2Rewared);
        Player.IncreaseMoney(more, CurrencySource.AdsEndGame);
        itemCoins.ShowMoney(coinBonus * (X2Rewared + 1));
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        PlayerEvents.Instance.RaiseMoneyGiven(more, 0);
    }

    public void ClaimX2Scrap()
    {
        if (scrapDoubled) return;
        scrapDoubled = true;
        bonusObj.Interactable = false;
        var scrap = ScrapFor(currentLevel);
        lblBonus1St.Text = MPHelper.FormatNumber(2 * scrap);
        Player.IncreaseScrap(scrap, CurrencySource.AdsEndGame);
        Owned.SavePlayerData();
    }
}

static class EndGameVideo
{
    /// <summary>Notes one more video watched to its end.</summary>
    public static void Count()
    {
        var store = PlayerManager.GetInstance();
        store.gameStatsDBModel.todayAdsReward++;
        store.gameStatsDBModel.totalAdsReward++;
        store.SaveGameStats();
    }
}
