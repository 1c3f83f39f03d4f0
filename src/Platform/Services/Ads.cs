namespace Tolvane.QV.Platform;

/// <summary>A stand-in for the ad networks. It shows a popup or a strip instead of each ad.</summary>
public sealed class Ads
{
    public static Ads Instance => Singletons.Get<Ads>();

    /// <summary>Rewarded videos: ads with a reward for players who watch them to the end.</summary>
    public AdUnit Video { get; } = new("ad_video", 5, "watched", "skipped");

    /// <summary>Rewarded videos of a second ad network. Use them if <see cref="Video"/> has no ad.</summary>
    public AdUnit FallbackVideo { get; } = new("ad_video", 5, "watched", "skipped");

    /// <summary>Full-screen ads without a reward.</summary>
    public AdUnit Interstitial { get; } = new("ad_interstitial", 3, "close");
    public BannerAd Banner { get; } = new();
}

/// <summary>
/// A kind of full-screen ad. Callbacks run in a later frame than the call, even while the game is paused.
/// </summary>
public sealed class AdUnit(string kind, int seconds, params string[] choices)
{
    /// <summary>Whether the ad network has ads to load. Tests can set this to false.</summary>
    public bool IsAvailable { get; set; } = true;

    /// <summary>
    /// Whether an ad has been loaded and can be shown. Each ad can be shown only once, so call <see cref="Load"/> again
    /// afterwards.
    /// </summary>
    public bool IsReady { get; private set; }

    /// <summary>Whether an ad is visible or about to appear.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>
    /// Whether <see cref="Show"/> calls <c>onClosed</c> before <c>onRewarded</c>, as some ad networks do. If not,
    /// <c>onRewarded</c> is called first.
    /// </summary>
    public bool ClosesBeforeReward { get; set; }

    /// <summary>
    /// Loads an ad. Then calls <paramref name="onLoaded"/> with true if an ad is available, and otherwise with false.
    /// </summary>
    public void Load(Action<bool>? onLoaded = null) =>
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            IsReady = IsAvailable;
            onLoaded?.Invoke(IsReady);
        });

    /// <summary>
    /// Shows the loaded ad. <paramref name="onRewarded"/> is called if the player has watched it to the end, and
    /// <paramref name="onClosed"/> in any case when it has closed.
    /// </summary>
    public void Show(Action? onRewarded = null, Action? onClosed = null)
    {
        IsReady = false;
        IsShowing = true;
        MainThreadDispatcher.Instance.Enqueue(() =>
            ServicePrompts.Ask(
                new(kind, "", choices)
                {
                    DelaySeconds = seconds,
                    Answered = choice => HandleEnd(choice == "watched" ? onRewarded : null, onClosed),
                }
            )
        );
    }

    void HandleEnd(Action? onRewarded, Action? onClosed)
    {
        IsShowing = false;
        if (ClosesBeforeReward)
            onClosed?.Invoke();
        try
        {
            onRewarded?.Invoke();
        }
        finally
        {
            // The game may be paused until this call, so make it even if the reward has caused an error.
            if (!ClosesBeforeReward)
                onClosed?.Invoke();
        }
    }
}

/// <summary>An ad in a strip at the upper edge of the window.</summary>
public sealed class BannerAd
{
    public bool IsAvailable { get; set; } = true;
    public bool IsVisible { get; private set; }
    Canvas? strip;

    public event Action? Loaded,
        Clicked,
        Presented,
        Dismissed,
        LeftApplication;
    public event Action<string>? Failed;

    public void Load() =>
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            if (IsAvailable)
                Loaded?.Invoke();
            else
                Failed?.Invoke("no fill");
        });

    /// <summary>Shows the ad if one is available.</summary>
    public void Show()
    {
        Hide();
        IsVisible = IsAvailable;
        if (IsVisible && ServicePrompts.Presenter is not null)
            strip = BannerView.Show(SimulateClick);
    }

    public void Hide()
    {
        IsVisible = false;
        strip.IfAlive()?.Destroy();
    }

    /// <summary>
    /// Raises the same events as if the player had tapped the ad, looked at its page and returned to the game.
    /// </summary>
    public void SimulateClick()
    {
        Clicked?.Invoke();
        Presented?.Invoke();
        LeftApplication?.Invoke();
        Dismissed?.Invoke();
    }
}
