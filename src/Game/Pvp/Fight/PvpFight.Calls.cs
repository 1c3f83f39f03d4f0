namespace Tolvane.QV.Pvp;

public sealed partial class PvpFight
{
    readonly PriorityQueue<(HeroPvpInGameControl? By, Action Call), (int Step, int Order)> scheduledCalls = new();
    int nextOrder;

    /// <summary>Runs an action after the given number of seconds, measured in the time of the fight.</summary>
    /// <param name="source">
    /// The fighter that causes the action. If this fighter is defeated before the action runs, the action is cancelled.
    /// </param>
    internal void Schedule(double seconds, Action action, HeroPvpInGameControl? source = null) =>
        scheduledCalls.Enqueue(
            (source, action),
            (steps + Math.Max(1, (int)Math.Round(seconds / StepSeconds)), nextOrder++)
        );

    void RunDueCalls()
    {
        while (gameStatus == GameStatus.Play && scheduledCalls.TryPeek(out var next, out var due) && due.Step <= steps)
        {
            scheduledCalls.Dequeue();
            if (next.By is not { IsDead: true })
                next.Call();
        }
    }
}
