using static Tolvane.QV.Data.UserDetailManager.UserGroupTypeDetail;

namespace Tolvane.QV.Online;

/// <summary>Shows ads between battles. Beginners and players who have bought something see none.</summary>
public static class Interstitials
{
    const int FirstStage = 7;

    /// <summary>The number of occasions for an ad since the game was started.</summary>
    static readonly Stored<int> numbAds = Stored.ForRun("numbAds", 0);

    /// <summary>
    /// Shows an ad if one is due, then continues. Call it when the player leaves a result screen. Returns whether an ad
    /// is shown.
    /// </summary>
    /// <param name="completed">Called after the ad, or immediately if none is shown.</param>
    public static bool ShowAds(Action completed)
    {
        var ad = Ads.Instance.Interstitial;
        var shows = IsDue() && ad.IsReady;
        if (!shows)
            completed();
        else
            ad.Show(onClosed: () =>
            {
                ad.Load();
                completed();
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
        if (GetInterval() is not (> 0 and var interval) || numbAds.Value % interval != 0)
            return false;
        if (!Ads.Instance.Interstitial.IsReady)
            Ads.Instance.Interstitial.Load();
        return true;
    }

    /// <summary>Returns the number of occasions per ad. 0 means no ads.</summary>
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
