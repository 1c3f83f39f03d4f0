namespace Tolvane.QV.Pvp;

public sealed partial class PvpFight
{
    readonly PriorityQueue<(HeroPvpInGameControl? By, Action Call), (int Step, int Order)> scheduledCalls = new();
    int nextOrder;

    /// <summary>
    /// Calls <paramref name="action"/> after <paramref name="delaySeconds"/>, measured in the time of the fight. If
    /// <paramref name="source"/> is given and is defeated before then, the call is cancelled.
    /// </summary>
    internal void Schedule(double delaySeconds, Action action, HeroPvpInGameControl? source = null) =>
        scheduledCalls.Enqueue(
            (source, action),
            (steps + Math.Max(1, (int)Math.Round(delaySeconds / StepSeconds)), nextOrder++)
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
