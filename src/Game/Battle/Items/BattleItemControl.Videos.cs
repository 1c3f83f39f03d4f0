namespace Tolvane.QV.Battle;

public abstract partial class BattleItemControl
{
    const int MaxVideos = 20;
    const int FewVideos = 5;

    /// <summary>The number of videos watched today, by item ID.</summary>
    static readonly Stored<int> videosToday = Stored.ForDay("numbAdsSkillDaily_").Within(0, MaxVideos);

    /// <summary>
    /// Whether there is a daily limit for the rewarded videos that the player can watch to get this item.
    /// </summary>
    protected virtual bool LimitsVideos => true;

    /// <summary>
    /// The number of rewarded videos that the player can still watch today to get this item. Always 20 if
    /// <see cref="LimitsVideos"/> is false.
    /// </summary>
    public int VideosLeft { get; private set; } = MaxVideos;

    protected override void OnStart()
    {
        if (LimitsVideos)
            VideosLeft = MaxVideos - videosToday[skillID];
    }

    /// <summary>
    /// Whether five or fewer rewarded videos for this item are left today. Always false if there is no daily limit.
    /// </summary>
    public bool HasFewVideosLeft => VideosLeft <= FewVideos;

    /// <summary>
    /// Plays a video and then gives the player the item. Does nothing if the item isn't offered for a video.
    /// </summary>
    public void UsedSkillAds()
    {
        if (IsReady && Source == ItemSource.Video)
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

    /// <summary>
    /// Called when the player has watched a video. Adds an item to the stock. Overrides may use it immediately.
    /// </summary>
    protected virtual void EndVideoAds() => InCreaseSkillNumb(1);
}
