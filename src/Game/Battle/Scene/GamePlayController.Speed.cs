namespace Tolvane.QV.Battle;

public sealed partial class GamePlayController
{
    const float SlowDuration = 0.5f;
    const float SlowMotionFactor = 0.05f;

    /// <summary>The next battle of this run begins as fast as the last one was.</summary>
    static readonly Stored<bool> startsSpedUp = Stored.Run("isSpedUp", false);

    TimeScaleRequest? slowMotion;
    TimeScaleRequest? speedUp;

    /// <summary>How fast the speed-up makes the game.</summary>
    public float SpeedUpFactor => mode.SpeedUpFactor;
    Action? _afterSlowMotionAction;

    bool _isSlowMotion => slowMotion is { Ended: false };
    public bool IsSpedUp => speedUp is { Ended: false };

    /// <summary>Almost stops the game and lets it come back to speed; then the action runs.</summary>
    public void DoSlowMotion(Action action)
    {
        _afterSlowMotionAction = action;
        slowMotion?.End();
        slowMotion = ScaleTime(SlowMotionFactor);
    }

    void MoveSlowMotion()
    {
        if (!_isSlowMotion || Time.Scale == 0)
            return;
        slowMotion!.Factor += Time.RealDelta / SlowDuration;
        if (slowMotion.Factor < 1)
            return;
        slowMotion.End();
        _afterSlowMotionAction?.Invoke();
    }

    /// <summary>The speed-up button; how fast it makes the game depends on the zone.</summary>
    public void X2SpeedAction()
    {
        if (!mode.CanSpeedUp)
        {
            MainController.GetInstance().ShowAlertAutoHide("", Features.DescribeRequirement(Feature.SpeedUp));
            return;
        }
        startsSpedUp.Value = !IsSpedUp;
        if (IsSpedUp)
            speedUp!.End();
        else
            speedUp = ScaleTime(mode.SpeedUpFactor);
    }

    void RestoreSpeed()
    {
        if (startsSpedUp.Value && mode.CanSpeedUp)
            speedUp = ScaleTime(mode.SpeedUpFactor);
    }

    /// <summary>The battle is decided: its result is shown at the usual speed.</summary>
    public void ResetSpeed()
    {
        speedUp?.End();
        X2SpeedDBAccess.instance?.TurnOff(remember: true);
    }
}
