namespace Tolvane.QV.Platform;

/// <summary>A stand-in for the ad networks. It shows a popup or a strip instead of each ad.</summary>
public sealed class Ads
{
    public static Ads Instance => Singletons.Get<Ads>();

    /// <summary>Video ads with a reward for players who watch them to the end.</summary>
    public AdUnit Video { get; } = new("ad_video", 5, "watched", "skipped");

    /// <summary>Video ads of a second network, which are shown if the first one has none.</summary>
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
    /// <summary>Whether ads can be loaded. Tests turn this off.</summary>
    public bool IsAvailable { get; set; } = true;

    /// <summary>Whether an ad has been loaded.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Whether an ad is visible or about to appear.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>
    /// Whether players get their reward after the ad has closed, as in some networks, instead of before.
    /// </summary>
    public bool ClosesBeforeReward { get; set; }

    /// <summary>Loads an ad.</summary>
    /// <param name="loaded">Called with the result, which is true if an ad is available.</param>
    public void Load(Action<bool>? loaded = null) =>
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            IsReady = IsAvailable;
            loaded?.Invoke(IsReady);
        });

    /// <summary>Shows the loaded ad.</summary>
    /// <param name="rewarded">Called if the player has watched the ad to the end.</param>
    /// <param name="closed">Called when the ad has closed, whether or not there is a reward.</param>
    public void Show(Action? rewarded = null, Action? closed = null)
    {
        IsReady = false;
        IsShowing = true;
        MainThreadDispatcher.Instance.Enqueue(() =>
            ServicePrompts.Ask(
                new(kind, "", choices)
                {
                    Seconds = seconds,
                    Answered = choice => HandleEnd(choice == "watched" ? rewarded : null, closed),
                }
            )
        );
    }

    void HandleEnd(Action? rewarded, Action? closed)
    {
        IsShowing = false;
        if (ClosesBeforeReward)
            closed?.Invoke();
        rewarded?.Invoke();
        if (!ClosesBeforeReward)
            closed?.Invoke();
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

    /// <summary>Acts as if the player had tapped the ad, looked at its page and returned to the game.</summary>
    public void SimulateClick()
    {
        Clicked?.Invoke();
        Presented?.Invoke();
        LeftApplication?.Invoke();
        Dismissed?.Invoke();
    }
}
