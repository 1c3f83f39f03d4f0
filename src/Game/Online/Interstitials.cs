using static Tolvane.QV.Data.UserDetailManager.UserGroupTypeDetail;

namespace Tolvane.QV.Online;

/// <summary>Ads between battles: every third counted one or rarer, none for beginners and none for who has bought something.</summary>
public static class Interstitials
{
    const int FirstStage = 7;

    /// <summary>How often one might have come since the game began.</summary>
    static readonly Stored<int> numbAds = Stored.Run("numbAds", 0);

    /// <summary>For the moment in which the player has read all and leaves. Returns whether an ad comes.</summary>
    /// <param name="then">Where he goes: after the ad, or at once.</param>
    public static bool ShowAds(Action then)
    {
        var ad = Ads.Instance.Interstitial;
        var comes = IsDue() && ad.Ready;
        if (!comes)
            then();
        else
            ad.Show(closed: () =>
            {
                ad.Load();
                then();
            });
        return comes;
    }

    static bool IsDue()
    {
        if (
            !RemoteSettingSaveGame.GetInstance().adsInterstitial
            || Player.StagesWon < FirstStage
            || Player.removeAds == 1
        )
            return false;
        numbAds.Value++;
        if (GetInterval() is not (> 0 and var period) || numbAds.Value % period != 0)
            return false;
        if (!Ads.Instance.Interstitial.Ready)
            Ads.Instance.Interstitial.Load();
        return true;
    }

    static int GetInterval()
    {
        var most = RemoteSettingSaveGame.GetInstance().numbAdsInterstitial;
        var user = UserDetailManager.GetInstance();
        user.GetUserDetail();
        return Math.Min(
            most,
            user.userGroupTypeDetail switch
            {
                NoPaySub1 => 3,
                NoPaySub2 => 4,
                NoPaySub3 => 5,
                _ => most,
            }
        );
    }
}
