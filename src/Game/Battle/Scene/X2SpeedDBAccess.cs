namespace Tolvane.QV.Battle;

/// <summary>Double speed. It spends real seconds from a store, but only while the battle runs.</summary>
public sealed class X2SpeedDBAccess : Component
{
    static readonly Stored<int> seconds = Stored.Player(GameConstant.X2SPEED_SAVE_KEY).Within(0, BoostTimer.Unlimited);

    /// <summary>The next battle of this run begins at double speed too.</summary>
    static readonly Stored<bool> startsDoubled = Stored.Run("isX2Speed", false);

    public static X2SpeedDBAccess? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly BoostTimer timer;
    TimeScaleRequest? doubled;
    bool hasOffered;

    public X2SpeedDBAccess() =>
        timer = new(seconds, real: true) { Enabled = false, Ended = () => TurnOff(remember: true) };

    public bool isX2Speed => doubled is { Ended: false };

    /// <summary>Seconds left.</summary>
    public int numbTimeCounter => timer.Left;
    public bool IsUnlimited => timer.IsUnlimited;

    protected override void OnCreate()
    {
        instance = this;
        Node.Attach(timer);
    }

    protected override void OnStart()
    {
        if (startsDoubled.Value && !IsFree && timer.IsActive)
            Delay(1, X2Action);
    }

    static bool IsLocked => !Features.IsUnlocked(Feature.DoubleSpeed);

    /// <summary>Some battles are as fast for nothing.</summary>
    static bool IsFree => BattleMode.Current.SpeedUpFactor >= 2;

    /// <summary>Whether it is the button's next speed. Who has none left is asked only once a battle whether he wants some.</summary>
    internal bool IsNextSpeed => !IsLocked && !IsFree && (timer.IsActive || !hasOffered);

    public void X2Action()
    {
        if (IsLocked)
            MainController.GetInstance().ShowAlertAutoHide("", Features.DescribeRequirement(Feature.DoubleSpeed));
        else if (isX2Speed)
            TurnOff(remember: false);
        else if (timer.IsActive)
            TurnOn();
        else
            OfferTime();
    }

    /// <summary>The offer of more time, or at least why nothing happens. The battles after this one don't ask again.</summary>
    void OfferTime()
    {
        startsDoubled.Value = false;
        hasOffered = true;
        if (MainController.ShowPopupIdleBundleAds is { } offer)
            offer();
        else
            MainController.GetInstance().ShowAlertAutoHide("", "battle_no_double_speed");
    }

    void TurnOn()
    {
        doubled = ScaleTime(2);
        timer.Enabled = startsDoubled.Value = true;
    }

    /// <param name="remember">Whether the next battle tries to begin at double speed.</param>
    public void TurnOff(bool remember)
    {
        if (!isX2Speed)
            return;
        timer.Enabled = false;
        doubled?.End();
        if (!remember)
            startsDoubled.Value = false;
    }

    /// <summary>Adds bought or earned seconds, also while no battle runs.</summary>
    public static void AddTime(int more) => seconds.Value += more;
}
