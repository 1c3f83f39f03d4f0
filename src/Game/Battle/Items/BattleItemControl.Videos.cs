namespace Tolvane.QV.Battle;

public abstract partial class BattleItemControl
{
    const int MaxVideos = 20;
    const int Last = 5;

    /// <summary>By the id of the item.</summary>
    static readonly Stored<int> videosToday = Stored.Daily("numbAdsSkillDaily_").Within(0, MaxVideos);

    /// <summary>Whether a day brings only so many.</summary>
    protected virtual bool LimitsVideos => true;

    /// <summary>Videos that the player may still watch today for this item.</summary>
    public int VideosLeft { get; private set; } = MaxVideos;

    protected override void OnStart()
    {
        if (LimitsVideos)
            VideosLeft = MaxVideos - videosToday[skillID];
    }

    /// <summary>The last ones are counted before the player's eyes.</summary>
    public bool HasFewVideosLeft => VideosLeft <= Last;

    /// <summary>The battle waits while the video runs.</summary>
    public void UsedSkillAds()
    {
        if (Ready && Way == ItemWay.Video)
            RewardedVideo.Watch(
                AdsSource.Item_Ingame,
                () =>
                {
                    CountVideo();
                    EndVideoAds();
                }
            );
    }

    void CountVideo()
    {
        if (LimitsVideos)
            videosToday[skillID] = MaxVideos - --VideosLeft;
    }

    /// <summary>Pays for the video: with one more of the item, unless it is used at once.</summary>
    protected virtual void EndVideoAds() => InCreaseSkillNumb(1);
}
