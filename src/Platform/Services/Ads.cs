namespace Tolvane.QV.Platform;

/// <summary>Stand-in for the ad networks.</summary>
public sealed class Ads
{
    public static Ads Instance => Singletons.Get<Ads>();

    /// <summary>Cards with a count-down: "watched" rewards, "skipped" does not.</summary>
    public AdUnit Video { get; } = new("ad_video", 5, "watched", "skipped");
    public AdUnit Interstitial { get; } = new("ad_interstitial", 3, "close");
    public BannerAd Banner { get; } = new();
}

/// <summary>Full-screen ads of one kind. Events come in later frames than the calls, also while the battle is paused.</summary>
public sealed class AdUnit(string kind, int seconds, params string[] choices)
{
    /// <summary>Tests switch it off: then nothing can be loaded.</summary>
    public bool Available { get; set; } = true;
    public bool Ready { get; private set; }
    /// <summary>Some networks report the end first and the reward after it.</summary>
    public bool ClosesBeforeReward { get; set; }

    public event Action? Loaded, Failed, Shown, Rewarded, Closed;

    public void Load() => Later.Do(() =>
    {
        Ready = Available;
        (Ready ? Loaded : Failed)?.Invoke();
    });

    /// <summary>Whether one can be shown now. If not, one is loaded for the next time.</summary>
    public bool ReadyOrLoad()
    {
        if (!Ready) Load();
        return Ready;
    }

    public void Show()
    {
        if (!Available) { Later.Do(() => Failed?.Invoke()); return; }
        Ready = false;
        Later.Do(() =>
        {
            Shown?.Invoke();
            Cards.Ask(new(kind, "", choices) { Seconds = seconds, Answered = End });
        });
    }

    void End(string choice)
    {
        if (ClosesBeforeReward) Closed?.Invoke();
        if (choice == "watched") Rewarded?.Invoke();
        if (!ClosesBeforeReward) Closed?.Invoke();
    }
}

/// <summary>A strip at the upper edge.</summary>
public sealed class BannerAd
{
    public bool Available { get; set; } = true;
    public bool Visible { get; private set; }
    Canvas? strip;

    public event Action? Loaded, Clicked, Presented, Dismissed, LeftApplication;
    public event Action<string>? Failed;

    public void Load() => Later.Do(() => { if (Available) Loaded?.Invoke(); else Failed?.Invoke("no fill"); });
    public void Display()
    {
        Hide();
        Visible = Available;
        if (Visible && Cards.View is not null) strip = BannerView.Show(Click);
    }
    public void Hide()
    {
        Visible = false;
        strip.Alive()?.Destroy();
    }

    /// <summary>The player taps it, looks and comes back.</summary>
    public void Click()
    {
        Clicked?.Invoke();
        Presented?.Invoke();
        LeftApplication?.Invoke();
        Dismissed?.Invoke();
    }
}
