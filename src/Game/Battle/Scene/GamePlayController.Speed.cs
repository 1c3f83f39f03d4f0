namespace Tolvane.QV.Battle;

public sealed partial class GamePlayController
{
    const float SlowDuration = 0.5f, SlowMotionFactor = 0.05f, SpeedUp = 1.5f;

    /// <summary>The speed to go on with after a pause.</summary>
    public float lastTimeScale = 1;
    bool _isSlowMotion, isSpeedUp;
    Action? _afterSlowMotionAction;

    float Usual => isSpeedUp ? SpeedUp : 1;

    public void SetTimeScale(float timeScale)
    {
        Time.Scale = timeScale == 1 ? Usual : timeScale;
        ShowSpeed();
    }
    void ShowSpeed() => hud.btnSpeedUp.Alpha = isSpeedUp ? 1 : 0.5f;

    /// <summary>Almost stops the game and lets it come back to speed; then the action runs.</summary>
    public void DoSlowMotion(Action action)
    {
        _afterSlowMotionAction = action;
        Time.Scale = SlowMotionFactor;
        _isSlowMotion = true;
    }

    void MoveSlowMotion()
    {
        if (!_isSlowMotion) return;
        Time.Scale += Time.RealDelta / SlowDuration;
        if (Time.Scale < 1) return;
        _isSlowMotion = false;
        SetTimeScale(1);
        _afterSlowMotionAction?.Invoke();
    }

    /// <summary>The speed-up button; how fast it makes the game depends on the zone.</summary>
    public void X2SpeedAction()
    {
        var endless = Game.gamePlayType == GamePlayType.EndLess;
        if (!endless && !Opens.IsOpen(Feature.SpeedUp))
        {
            MainController.GetInstance().ShowAlertAutoHide("", Opens.Missing(Feature.SpeedUp));
            return;
        }
        isSpeedUp = !isSpeedUp;
        Time.Scale = !isSpeedUp ? 1 : endless ? 2 : Game.curLevelSelect?.zoneID switch { null or 1 => 1.5f, 2 => 1.3f, _ => 1.2f };
        ShowSpeed();
    }
}
