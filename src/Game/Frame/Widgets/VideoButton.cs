namespace Tolvane.QV.Frame;

/// <summary>A button that gives the player a reward for watching a video. It is busy until the video ends.</summary>
public sealed class VideoButton : Button
{
    /// <param name="source">The occasion for the video, which is used in reports.</param>
    public VideoButton(AdsSource source, string textKey = "")
        : base(textKey, Icons.Video)
    {
        Source = source;
        Clicked = Watch;
        Kind = ButtonKind.Video;
        Attach(new OfferReport(this));
    }

    /// <summary>The offer for which the player watches the video. It is only used for analytics.</summary>
    public AdsSource Source { private get; set; }

    /// <summary>
    /// Called when the player has watched the whole video. Give and save the reward first, then show it. If the reward
    /// is available only once, also disable or hide the button.
    /// </summary>
    public Action? Watched { get; set; }

    void Watch()
    {
        IsBusy = true;
        RewardedVideo.Watch(
            Source,
            () =>
            {
                ClearBusy();
                Watched?.Invoke();
            },
            ClearBusy
        );
    }

    void ClearBusy()
    {
        if (IsBusy)
            IsBusy = false;
    }

    sealed class OfferReport(VideoButton button) : Component
    {
        protected override void OnStart() => Publisher.Instance.Report("AdsShow", button.Source);
    }
}

/// <summary>Plays videos for rewards. For a button, use <see cref="VideoButton"/> instead.</summary>
public static class RewardedVideo
{
    /// <summary>
    /// Plays a rewarded video, or shows that none is available. <paramref name="onWatched"/> is called if the player
    /// has watched the whole video, and <paramref name="onEnded"/> in any case. <paramref name="source"/> is the offer,
    /// as reported to analytics.
    /// </summary>
    /// <param name="onEnded">
    /// Called when the video has ended, was interrupted or couldn't be loaded. Also called if another video is already
    /// playing.
    /// </param>
    public static void Watch(AdsSource source, Action onWatched, Action? onEnded = null)
    {
        var main = MainController.GetInstance();
        AdUnit[] networks = [Ads.Instance.Video, Ads.Instance.FallbackVideo];
        if (Array.Exists(networks, static video => video.IsShowing))
        {
            onEnded?.Invoke();
            return;
        }
        var pause = Time.Pause();
        if (Array.Find(networks, static video => video.IsReady) is { } video)
        {
            Show(video);
            return;
        }
        main.ShowAlertVideoAds();
        TryLoad(0);

        void TryLoad(int network) =>
            networks[network]
                .Load(isReady =>
                {
                    if (isReady)
                    {
                        main.ClosePopupAlertAds();
                        Show(networks[network]);
                    }
                    else if (network + 1 < networks.Length)
                        TryLoad(network + 1);
                    else
                    {
                        main.ShowAlertVideoAdsFailed();
                        End();
                    }
                });
        void Show(AdUnit video) =>
            video.Show(
                () =>
                {
                    CountVideo(source);
                    onWatched();
                },
                () =>
                {
                    End();
                    networks[0].Load();
                }
            );
        void End()
        {
            pause.End();
            onEnded?.Invoke();
        }
    }

    static void CountVideo(AdsSource source)
    {
        var store = PlayerManager.GetInstance();
        store.gameStatsDBModel.todayAdsReward++;
        store.gameStatsDBModel.totalAdsReward++;
        store.SaveGameStats();
        Publisher.Instance.Report("AdsViewed", source);
    }
}
