using static Tolvane.QV.Data.UserDetailManager.UserGroupTypeDetail;

namespace Tolvane.QV.Online;

/// <summary>Shows ads between battles. Beginners and players who have bought something see none.</summary>
public static class Interstitials
{
    const int FirstStage = 7;

    /// <summary>The number of occasions for an ad since the game was started.</summary>
    static readonly Stored<int> numbAds = Stored.ForSession("numbAds", 0);

    /// <summary>
    /// Shows an ad if one is due, then continues. Call it when the player leaves a result screen. Returns whether an ad
    /// is shown.
    /// </summary>
    /// <param name="onCompleted">Called after the ad, or immediately if none is shown.</param>
    public static bool ShowAds(Action onCompleted)
    {
        var ad = Ads.Instance.Interstitial;
        var shows = IsDue() && ad.IsReady;
        if (!shows)
            onCompleted();
        else
            ad.Show(onClosed: () =>
            {
                ad.Load();
                onCompleted();
            });
        return shows;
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
        var interval = GetInterval();
        if (interval == 0 || numbAds.Value % interval != 0)
            return false;
        if (!Ads.Instance.Interstitial.IsReady)
            Ads.Instance.Interstitial.Load();
        return true;
    }

    /// <summary>
    /// Returns after how many battles an ad is shown. 3 means that an ad is shown after every third battle, and 0 that
    /// no ads are shown.
    /// </summary>
    static int GetInterval()
    {
        var maxInterval = RemoteSettingSaveGame.GetInstance().numbAdsInterstitial;
        var user = UserDetailManager.GetInstance();
        user.GetUserDetail();
        return Math.Min(
            maxInterval,
            user.userGroupTypeDetail switch
            {
                NoPaySub1 => 3,
                NoPaySub2 => 4,
                NoPaySub3 => 5,
                _ => maxInterval,
            }
        );
    }
}
