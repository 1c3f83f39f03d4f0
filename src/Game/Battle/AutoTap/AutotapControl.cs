namespace Tolvane.QV.Battle;

/// <summary>The auto-tapper: hands that tap on the field by themselves. They spend real seconds from a store, but only while the battle runs.</summary>
public sealed class AutotapControl : Component
{
    const double StartsAfter = 2;

    static readonly Stored<int> seconds = Stored.Player(GameConstant.AUTO_TAB).Within(0, BoostTimer.Unlimited);

    /// <summary>The next battle of this run begins with it.</summary>
    static readonly Stored<bool> startsInNextBattle = Stored.Run("isAutotab", false);

    public static AutotapControl? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly AutotapManager hands = new();
    readonly BoostTimer timer;

    public AutotapControl() => timer = new(seconds, real: true) { Enabled = false, Ended = Stop };

    /// <summary>Seconds left.</summary>
    public int Left => timer.Left;
    public bool isAutotab { get; private set; }

    protected override void OnCreate()
    {
        instance = this;
        Node.Attach(timer);
    }

    protected override void OnStart()
    {
        if (startsInNextBattle.Value && Left > 0)
            Delay(StartsAfter, AutoTapAction);
    }

    public void AutoTapAction()
    {
        if (isAutotab)
        {
            Stop();
            startsInNextBattle.Value = false;
        }
        else if (Left > 0)
            Begin();
        else
            MainController.ShowPopupIdleBundleAds?.Invoke();
    }

    void Begin()
    {
        isAutotab = true;
        startsInNextBattle.Value = true;
        if (hands.Node is null)
            GamePlayController.instance!.sceneObj!.Add(AutotapManager.Build(hands));
        hands.Node!.Active = true;
        timer.Enabled = true;
    }

    void Stop()
    {
        isAutotab = false;
        timer.Enabled = false;
        hands.Node.Active = false;
    }

    /// <summary>Adds earned or bought seconds, also while no battle runs.</summary>
    public static void AddTabTime(int more) => seconds.Value += more;
}
