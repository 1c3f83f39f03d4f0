namespace Tolvane.QV.Battle;

public abstract partial class StockControl
{
    const int MostVideos = 20, ShownFrom = 14;

    /// <summary>Whose video is running: its reward is for nobody else.</summary>
    static StockControl? watching;

    /// <summary>By the id of the item.</summary>
    static readonly Stored<int> videosToday = Stored.Daily("numbAdsSkillDaily_").Within(0, MostVideos);

    /// <summary>Videos that the player may still watch today for this item.</summary>
    public int VideosLeft { get; private set; } = MostVideos;
    /// <summary>Only those that are used at once are counted.</summary>
    protected virtual bool CountsVideos => false;
    /// <summary>The number is told when it begins to run out.</summary>
    public bool TellsVideosLeft => MostVideos - VideosLeft > ShownFrom;
    public virtual bool OffersVideo => !Locked && _skillItemDBModel.numb == 0 && VideosLeft > 0 && Cover == 0;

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
        if (!OffersVideo || !Playing) return;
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
        if (CountsVideos) CountVideo();
        Delay(0.5, EndVideoAds);
    }
    void CountVideo() => videosToday[skillID] = MostVideos - --VideosLeft;
    /// <summary>Pays for the video: with one more of the item, unless it is used at once.</summary>
    protected virtual void EndVideoAds() => InCreaseSkillNumb(1);
}
