namespace Tolvane.QV.Battle;

/// <summary>Double speed. It spends real seconds from a store, but only while the battle runs.</summary>
public sealed class X2SpeedDBAccess : Component
{
    public const int Unlimited = 999_999;

    static readonly Stored<int> seconds = Stored.Player(GameConstant.X2SPEED_SAVE_KEY).Within(0, Unlimited);
    /// <summary>The next battle of this run begins at double speed too.</summary>
    static readonly Stored<bool> wanted = Stored.Run("isX2Speed", false);

    public static X2SpeedDBAccess? instance { get => field.Alive(); private set; }

    Routine? counting;
    Pace? doubled;

    public bool isX2Speed => doubled is { Ended: false };
    /// <summary>Seconds left.</summary>
    public int numbTimeCounter { get; private set; }
    public bool IsUnlimited => numbTimeCounter >= Unlimited;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        numbTimeCounter = seconds.Value;
        if (wanted.Value) Delay(1, X2Action);
    }

    /// <summary>The battle is left, perhaps in the middle of a wave.</summary>
    protected override void OnDisable() => SaveTimeX2();

    internal static bool Locked => !Opens.IsOpen(Feature.DoubleSpeed);

    public void X2Action()
    {
        if (Locked) MainController.GetInstance().ShowAlertAutoHide("", Opens.Missing(Feature.DoubleSpeed));
        else if (isX2Speed) TurnOff(remember: false);
        else if (numbTimeCounter <= 0) OfferTime();
        else TurnOn();
    }

    /// <summary>The offer of more time, or at least why nothing happens. The battles after this one don't ask again.</summary>
    static void OfferTime()
    {
        wanted.Value = false;
        if (MainController.ShowPopupIdleBundleAds is { } offer) offer(); else MainController.GetInstance().ShowAlertAutoHide("", "battle_no_double_speed");
    }

    void TurnOn()
    {
        doubled = PaceTime(2);
        wanted.Value = true;
        if (numbTimeCounter < Unlimited) counting = Run(Count());
    }

    /// <param name="remember">Whether the next battle tries to begin at double speed.</param>
    public void TurnOff(bool remember)
    {
        if (!isX2Speed) return;
        Stop(counting);
        doubled?.End();
        seconds.Value = numbTimeCounter;
        if (!remember) wanted.Value = false;
    }

    IEnumerator<Wait> Count()
    {
        while (numbTimeCounter > 0)
        {
            numbTimeCounter--;
            yield return Wait.Until(static () => Time.Scale > 0 && GamePlayController.instance is { gameStatus: GameStatus.Play });
            yield return Wait.Real(1);
        }
        TurnOff(remember: true);
    }

    /// <summary>The same from anywhere, also while no battle runs.</summary>
    public static void AddTime(int more)
    {
        if (instance is { } running) running.AddX2Time(more); else seconds.Value = Math.Min(Unlimited, seconds.Value + more);
    }
    /// <summary>Adds bought or earned seconds.</summary>
    public void AddX2Time(int timeCounter)
    {
        numbTimeCounter = timeCounter == Unlimited ? Unlimited : numbTimeCounter + timeCounter;
        if (timeCounter == Unlimited) Stop(counting);
        seconds.Value = numbTimeCounter;
    }
    public void SaveTimeX2()
    {
        if (isX2Speed) seconds.Value = numbTimeCounter;
    }
}
