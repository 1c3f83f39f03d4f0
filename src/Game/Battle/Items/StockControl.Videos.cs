namespace Tolvane.QV.Battle;

public abstract partial class StockControl
{
    const int MostVideos = 20;

    /// <summary>Whose video is running: its reward is for nobody else.</summary>
    static StockControl? watching;

    /// <summary>By the id of the item.</summary>
    static readonly Stored<int> videosToday = Stored.Daily("numbAdsSkillDaily_").Within(0, MostVideos);

    /// <summary>Videos that the player may still watch today for this item.</summary>
    public int VideosLeft { get; private set; } = MostVideos;

    protected override void OnStart()
    {
        VideosLeft = MostVideos - videosToday[skillID];
        Ads.Instance.Video.Rewarded += VideoRewarded;
        Until(() => Ads.Instance.Video.Rewarded -= VideoRewarded);
        if (!Ads.Instance.Video.Ready) Ads.Instance.Video.Load();
    }

    /// <summary>The battle waits while the video runs.</summary>
    public void UsedSkillAds()
    {
        if (!Ready || Way != ItemWay.Video) return;
        if (!Ads.Instance.Video.ReadyOrLoad()) return;
        watching = this;
        GamePlayController.instance?.AskPause();
        Ads.Instance.Video.Show();
    }

    void VideoRewarded()
    {
        if (watching != this) return;
        watching = null;
        GamePlayController.instance?.OnVideoAdsCallBack();
        EndGameVideo.Count();
        CountVideo();
        Delay(0.5, EndVideoAds);
    }
    void CountVideo() => videosToday[skillID] = MostVideos - --VideosLeft;
    /// <summary>Pays for the video: with one more of the item, unless it is used at once.</summary>
    protected virtual void EndVideoAds() => InCreaseSkillNumb(1);
}
