namespace Tolvane.QV.DevTools;

/// <summary>Does something to a sample that has been on the screen for some seconds.</summary>
sealed class DelayedAction(double seconds, Action action) : Component
{
    protected override void OnStart() => Delay(seconds, action);
}
