namespace Tolvane.QV.Platform;

/// <summary>Stand-in for the ad networks.</summary>
public sealed class Ads
{
    public static Ads Instance => Singletons.Get<Ads>();

    /// <summary>Cards with a count-down: "watched" rewards, "skipped" does not.</summary>
    public AdUnit Video { get; } = new("ad_video", 5, "watched", "skipped");

    /// <summary>Of a second network, for when the first has none.</summary>
    public AdUnit FallbackVideo { get; } = new("ad_video", 5, "watched", "skipped");
    public AdUnit Interstitial { get; } = new("ad_interstitial", 3, "close");
    public BannerAd Banner { get; } = new();
}

/// <summary>Full-screen ads of one kind. Answers come in later frames than the calls, also while the battle is paused.</summary>
public sealed class AdUnit(string kind, int seconds, params string[] choices)
{
    /// <summary>Tests switch it off: then nothing can be loaded.</summary>
    public bool IsAvailable { get; set; } = true;
    public bool Ready { get; private set; }

    /// <summary>One is on the screen, or about to be.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Some networks report the end first and the reward after it.</summary>
    public bool ClosesBeforeReward { get; set; }

    /// <param name="loaded">Told whether there is one now.</param>
    public void Load(Action<bool>? loaded = null) =>
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            Ready = IsAvailable;
            loaded?.Invoke(Ready);
        });

    /// <summary>Shows the ad that was loaded. Nobody but the caller hears how it ended.</summary>
    /// <param name="rewarded">It was watched to its end.</param>
    /// <param name="closed">It has gone, however that came.</param>
    public void Show(Action? rewarded = null, Action? closed = null)
    {
        Ready = false;
        IsShowing = true;
        MainThreadDispatcher.Instance.Enqueue(() =>
            ServicePrompts.Ask(
                new(kind, "", choices)
                {
                    Seconds = seconds,
                    Answered = choice => End(choice == "watched" ? rewarded : null, closed),
                }
            )
        );
    }

    void End(Action? rewarded, Action? closed)
    {
        IsShowing = false;
        if (ClosesBeforeReward)
            closed?.Invoke();
        rewarded?.Invoke();
        if (!ClosesBeforeReward)
            closed?.Invoke();
    }
}

/// <summary>A strip at the upper edge.</summary>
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

    public void Display()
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

    /// <summary>The player taps it, looks and comes back.</summary>
    public void SimulateClick()
    {
        Clicked?.Invoke();
        Presented?.Invoke();
        LeftApplication?.Invoke();
        Dismissed?.Invoke();
    }
}
