namespace Tolvane.QV.Frame;

/// <summary>Every button that gives something for a video. It waits until the video is over, and can be pressed again.</summary>
public sealed class VideoButton : Button
{
    /// <param name="source">What the video is offered for, as reports name it.</param>
    public VideoButton(AdsSource source, string word = "")
        : base(word, Icons.Video)
    {
        Source = source;
        Clicked = Watch;
        Kind = ButtonKind.Video;
        Attach(new Offered(this));
    }

    public AdsSource Source { private get; set; }

    /// <summary>
    /// The video was watched to its end, by this button's doing: give and save first, then show. What can be had only once
    /// disables or hides the button here.
    /// </summary>
    public Action? Watched { get; set; }

    void Watch()
    {
        Busy = true;
        RewardedVideo.Watch(
            Source,
            () =>
            {
                Release();
                Watched?.Invoke();
            },
            Release
        );
    }

    void Release()
    {
        if (Busy)
            Busy = false;
    }

    sealed class Offered(VideoButton button) : Component
    {
        protected override void OnStart() => Publisher.Instance.Report("AdsShow", button.Source);
    }
}

/// <summary>For videos that are not started by a button.</summary>
public static class RewardedVideo
{
    /// <summary>Shows a video as soon as there is one, or says that none came. Game time stands still meanwhile.</summary>
    /// <param name="watched">Runs at once when it was watched to its end. No other video's reward comes here.</param>
    /// <param name="over">Runs however it ended.</param>
    public static void Watch(AdsSource source, Action watched, Action? over = null)
    {
        var main = MainController.GetInstance();
        AdUnit[] networks = [Ads.Instance.Video, Ads.Instance.FallbackVideo];
        if (Array.Exists(networks, static video => video.IsShowing))
        {
            over?.Invoke();
            return;
        }
        var hold = Time.Pause();
        if (Array.Find(networks, static video => video.Ready) is { } known)
        {
            Show(known);
            return;
        }
        main.ShowAlertVideoAds();
        Ask(0);

        void Ask(int network) =>
            networks[network]
                .Load(ready =>
                {
                    if (ready)
                    {
                        main.ClosePopupAlertAds();
                        Show(networks[network]);
                    }
                    else if (network + 1 < networks.Length)
                        Ask(network + 1);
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
                    Count(source);
                    watched();
                },
                () =>
                {
                    End();
                    networks[0].Load();
                }
            );
        void End()
        {
            hold.End();
            over?.Invoke();
        }
    }

    static void Count(AdsSource source)
    {
        var store = PlayerManager.GetInstance();
        store.gameStatsDBModel.todayAdsReward++;
        store.gameStatsDBModel.totalAdsReward++;
        store.SaveGameStats();
        Publisher.Instance.Report("AdsViewed", source);
    }
}
