namespace Tolvane.QV.Battle;

public sealed partial class GamePlayController
{
    const float SlowMotionSeconds = 0.5f;
    const float SlowMotionFactor = 0.05f;

    /// <summary>Whether the next battle starts with the speed-up. Reset when the game is closed.</summary>
    static readonly Stored<bool> startsSpedUp = Stored.ForSession("isSpedUp", false);

    TimeScaleRequest? slowMotion;
    TimeScaleRequest? speedUp;

    /// <summary>The factor by which the speed-up button accelerates the game, such as 1.5.</summary>
    public float SpeedUpFactor => mode.SpeedUpFactor;
    Action? _afterSlowMotionAction;

    bool _isSlowMotion => slowMotion is { HasEnded: false };

    /// <summary>
    /// Whether the free speed-up is switched on. This doesn't include double speed, which uses up the player's stock of
    /// seconds.
    /// </summary>
    public bool IsFreeSpeedUpOn => speedUp is { HasEnded: false };

    /// <summary>
    /// Slows the game down sharply, lets it return to normal speed within half a second, then calls the action.
    /// </summary>
    public void DoSlowMotion(Action onEnd)
    {
        _afterSlowMotionAction = onEnd;
        slowMotion?.End();
        slowMotion = ScaleTime(SlowMotionFactor);
    }

    void UpdateSlowMotion()
    {
        if (!_isSlowMotion || Time.Scale == 0)
            return;
        slowMotion!.Factor += Time.RealDeltaSeconds / SlowMotionSeconds;
        if (slowMotion.Factor < 1)
            return;
        slowMotion.End();
        _afterSlowMotionAction?.Invoke();
    }

    /// <summary>Switches the speed-up on or off. If it is still locked, shows how to unlock it.</summary>
    public void X2SpeedAction()
    {
        if (!mode.CanSpeedUp)
        {
            MainController.GetInstance().ShowAlertAutoHide("", Features.DescribeRequirement(Feature.SpeedUp));
            return;
        }
        startsSpedUp.Value = !IsFreeSpeedUpOn;
        if (IsFreeSpeedUpOn)
            speedUp!.End();
        else
            speedUp = ScaleTime(mode.SpeedUpFactor);
    }

    void RestoreSpeed()
    {
        if (startsSpedUp.Value && mode.CanSpeedUp)
            speedUp = ScaleTime(mode.SpeedUpFactor);
    }

    /// <summary>
    /// Returns the game to normal speed after the battle. The next battle starts at the same speed as this one.
    /// </summary>
    public void ResetSpeed()
    {
        speedUp?.End();
        X2SpeedDBAccess.instance?.TurnOff();
    }
}
