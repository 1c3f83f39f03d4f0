namespace Tolvane.QV.Battle;

/// <summary>
/// The auto-tapper, whose hands tap on the field automatically. It uses up a stock of seconds, in real time and only
/// while the battle runs.
/// </summary>
public sealed class AutotapControl : Component
{
    const double StartDelay = 2;

    static readonly Stored<int> seconds = Stored.ForPlayer(GameConstant.AUTO_TAB).Within(0, BoostTimer.Unlimited);

    /// <summary>Whether the next battle starts with the auto-tapper. Reset when the game is closed.</summary>
    static readonly Stored<bool> startsInNextBattle = Stored.ForSession("isAutotab", false);

    /// <summary>The auto-tapper of the current battle, or null if there is none.</summary>
    public static AutotapControl? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly AutotapManager hands = new();
    readonly BoostTimer timer;

    public AutotapControl() => timer = new(seconds, usesRealTime: true) { Enabled = false, Ended = Stop };

    /// <summary>
    /// The number of seconds of automatic tapping that the player has left. If the time is unlimited, this is
    /// <see cref="BoostTimer.Unlimited"/>.
    /// </summary>
    public int SecondsLeft => timer.SecondsLeft;

    /// <summary>Whether the auto-tapper is switched on.</summary>
    public bool isAutotab { get; private set; }

    protected override void OnCreate()
    {
        instance = this;
        Node.Attach(timer);
    }

    protected override void OnStart()
    {
        if (startsInNextBattle.Value && SecondsLeft > 0)
            Delay(StartDelay, AutoTapAction);
    }

    /// <summary>Switches the auto-tapper on or off. If no seconds are left, offers more.</summary>
    public void AutoTapAction()
    {
        if (isAutotab)
        {
            Stop();
            startsInNextBattle.Value = false;
        }
        else if (SecondsLeft > 0)
            Begin();
        else
            MainController.ShowPopupIdleBundleAds?.Invoke();
    }

    void Begin()
    {
        isAutotab = true;
        startsInNextBattle.Value = true;
        if (hands.Node is null)
            GamePlayController.instance!.sceneObj!.Add(AutotapManager.CreateNode(hands));
        hands.Node!.Active = true;
        timer.Enabled = true;
    }

    void Stop()
    {
        isAutotab = false;
        timer.Enabled = false;
        hands.Node.Active = false;
    }

    /// <summary>Adds seconds of automatic tapping. Can be called outside battles, too.</summary>
    public static void AddTabTime(int addedSeconds) => seconds.Value += addedSeconds;
}
