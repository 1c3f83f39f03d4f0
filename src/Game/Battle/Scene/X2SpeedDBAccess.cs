namespace Tolvane.QV.Battle;

/// <summary>
/// The double speed of battles. It uses up a stock of seconds, in real time and only while the battle runs.
/// </summary>
public sealed class X2SpeedDBAccess : Component
{
    static readonly Stored<int> seconds = Stored
        .ForPlayer(GameConstant.X2SPEED_SAVE_KEY)
        .Within(0, BoostTimer.Unlimited);

    /// <summary>Whether the next battle starts at double speed. Reset when the game is closed.</summary>
    static readonly Stored<bool> startsDoubled = Stored.ForSession("isX2Speed", false);

    /// <summary>The double speed of the current battle, or null if there is no battle.</summary>
    public static X2SpeedDBAccess? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly BoostTimer timer;
    TimeScaleRequest? doubleSpeed;
    bool hasOffered;

    public X2SpeedDBAccess() => timer = new(seconds, usesRealTime: true) { Enabled = false, Ended = TurnOff };

    /// <summary>Whether double speed is switched on.</summary>
    public bool isX2Speed => doubleSpeed is { HasEnded: false };

    /// <summary>The number of seconds left at double speed.</summary>
    public int numbTimeCounter => timer.SecondsLeft;
    public bool IsUnlimited => timer.IsUnlimited;

    protected override void OnCreate()
    {
        instance = this;
        Node.Attach(timer);
    }

    protected override void OnStart()
    {
        if (startsDoubled.Value && !HasFreeDoubleSpeed && timer.HasTimeLeft)
            Delay(1, X2Action);
    }

    static bool IsLocked => !Features.IsUnlocked(Feature.DoubleSpeed);

    /// <summary>Whether the free speed-up of this battle is at least as fast as double speed.</summary>
    static bool HasFreeDoubleSpeed => BattleMode.Current is { CanSpeedUp: true, SpeedUpFactor: >= 2 };

    /// <summary>Whether the player has unlocked double speed and this battle doesn't offer it for free.</summary>
    public static bool IsAvailable => !IsLocked && !HasFreeDoubleSpeed;

    /// <summary>
    /// Whether the speed button offers double speed after the free speed-up. If no seconds of double speed are left,
    /// the button offers more of them once per battle.
    /// </summary>
    internal bool ShouldOfferDoubleSpeed => IsAvailable && (timer.HasTimeLeft || !hasOffered);

    /// <summary>
    /// Switches double speed on or off. If it is locked, shows how to unlock it. If no seconds are left, offers more.
    /// </summary>
    public void X2Action()
    {
        if (IsLocked)
            MainController.GetInstance().ShowAlertAutoHide("", Features.DescribeRequirement(Feature.DoubleSpeed));
        else if (isX2Speed)
        {
            startsDoubled.Value = false;
            TurnOff();
        }
        else if (timer.HasTimeLeft)
            TurnOn();
        else
            OfferMoreSeconds();
    }

    /// <summary>
    /// Offers the player more seconds of double speed. If there is no offer, shows a message that no seconds are left.
    /// </summary>
    void OfferMoreSeconds()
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
        doubleSpeed = ScaleTime(2);
        timer.Enabled = startsDoubled.Value = true;
    }

    /// <summary>Switches double speed off. Doesn't change the speed at which the next battle starts.</summary>
    public void TurnOff()
    {
        timer.Enabled = false;
        doubleSpeed?.End();
    }

    /// <summary>Adds seconds of double speed. Can be called outside battles, too.</summary>
    public static void AddTime(int addedSeconds) => seconds.Value += addedSeconds;
}
