using static Tolvane.QV.Data.UserDetailManager.UserGroupTypeDetail;

namespace Tolvane.QV.Online;

/// <summary>Ads between battles: every third counted one or rarer, none for beginners and none for who has bought something.</summary>
public static class Interstitials
{
    const int FirstStage = 7;

    /// <summary>How often one might have come since the game began.</summary>
    static readonly Stored<int> numbAds = Stored.Run("numbAds", 0);

    /// <summary>For moments in which the player waits for nothing. Returns whether an ad comes.</summary>
    public static bool ShowAds()
    {
        if (!RemoteSettingSaveGame.GetInstance().adsInterstitial || Player.Progress < FirstStage || Player.removeAds == 1) return false;
        numbAds.Value++;
        var (period, ad) = (Period(), Ads.Instance.Interstitial);
        if (period == 0 || numbAds.Value % period != 0) return false;
        var ready = ad.Ready;
        if (ready) ad.Show(closed: static () => Ads.Instance.Interstitial.Load()); else ad.Load();
        return ready;
    }

    static int Period()
    {
        var (most, user) = (RemoteSettingSaveGame.GetInstance().numbAdsInterstitial, UserDetailManager.GetInstance());
        user.GetUserDetail();
        return Math.Min(most, user.userGroupTypeDetail switch { NoPaySub1 => 3, NoPaySub2 => 4, NoPaySub3 => 5, _ => most });
    }
}
