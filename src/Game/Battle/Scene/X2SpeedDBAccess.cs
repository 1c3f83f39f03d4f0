namespace Tolvane.QV.Battle;

/// <summary>The ×2 button. It spends real seconds from a store, but only while the battle runs.</summary>
public sealed class X2SpeedDBAccess : Component
{
    const int Unlimited = 999_999, Gift = 300;

    static readonly Stored<int> seconds = Stored.Player(GameConstant.X2SPEED_SAVE_KEY, Gift).Within(0, Unlimited);
    /// <summary>The next battle of this run begins at double speed too.</summary>
    static readonly Stored<bool> wanted = Stored.Run("isX2Speed", false);

    public static X2SpeedDBAccess? instance { get => field.Alive(); private set; }

    readonly Button imgBtn = new("×2") { Width = 106, Height = 104, Padding = new(4, 4, 4, 16), LetterSize = 44 };
    readonly Tag lblTime = new("", 22);
    Routine? counting;
    Pace? doubled;

    public bool isX2Speed => doubled is { Ended: false };
    /// <summary>Seconds left.</summary>
    public int numbTimeCounter { get; private set; }

    public static Widget Template()
    {
        var button = new X2SpeedDBAccess();
        button.imgBtn.Clicked = button.X2Action;
        return new() { Components = [button], Children = [new Column { Gap = 4, Children = [button.imgBtn, button.lblTime] }] };
    }

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        numbTimeCounter = seconds.Value;
        Show();
        if (wanted.Value) Delay(1, X2Action);
    }

    static bool Locked => !Opens.IsOpen(Feature.DoubleSpeed);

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
        if (GamePopupInGameController.instance?.Show(BattlePopup.IdleBundle) is null) MainController.GetInstance().ShowAlertAutoHide("", "battle_no_double_speed");
    }

    void TurnOn()
    {
        doubled = PaceTime(2);
        wanted.Value = true;
        if (numbTimeCounter < Unlimited) counting = Run(Count());
        Show();
    }

    /// <param name="remember">Whether the next battle tries to begin at double speed.</param>
    public void TurnOff(bool remember)
    {
        if (!isX2Speed) return;
        Stop(counting);
        doubled?.End();
        seconds.Value = numbTimeCounter;
        if (!remember) wanted.Value = false;
        Show();
    }

    IEnumerator<Wait> Count()
    {
        while (numbTimeCounter > 0)
        {
            numbTimeCounter--;
            yield return Wait.Until(static () => Time.Scale > 0 && GamePlayController.instance is { gameStatus: GameStatus.Play });
            yield return Wait.Real(1);
            Show();
        }
        TurnOff(remember: true);
    }

    /// <summary>Adds bought or earned seconds.</summary>
    public void AddX2Time(int timeCounter)
    {
        numbTimeCounter = timeCounter == Unlimited ? Unlimited : numbTimeCounter + timeCounter;
        if (timeCounter == Unlimited) Stop(counting);
        seconds.Value = numbTimeCounter;
        Show();
    }
    public void SaveTimeX2()
    {
        if (isX2Speed) seconds.Value = numbTimeCounter;
    }

    void Show()
    {
        lblTime.Active = !Locked;
        imgBtn.Kind = Locked || numbTimeCounter <= 0 ? ButtonKind.Disabled : isX2Speed ? ButtonKind.Primary : ButtonKind.Secondary;
        lblTime.Text.Text = numbTimeCounter >= Unlimited ? "unlimited" : MPHelper.ForMatTimeCounter(numbTimeCounter);
    }
}
