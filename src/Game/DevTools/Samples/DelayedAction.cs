namespace Tolvane.QV.DevTools;

/// <summary>Runs an action some time after a sample has appeared.</summary>
/// <param name="seconds">The delay in seconds.</param>
/// <param name="action">The action to run.</param>
sealed class DelayedAction(double seconds, Action action) : Component
{
    protected override void OnStart() => Delay(seconds, action);
}
