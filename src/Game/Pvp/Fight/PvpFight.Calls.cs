namespace Tolvane.QV.Pvp;

public sealed partial class PvpFight
{
    readonly PriorityQueue<(HeroPvpInGameControl? By, Action Call), (int Step, int Order)> calls = new();
    int order;

    /// <summary>Calls back after so many seconds of the fight.</summary>
    /// <param name="by">Whose doing it is: with him it ends.</param>
    internal void After(double seconds, Action call, HeroPvpInGameControl? by = null) =>
        calls.Enqueue((by, call), (steps + Math.Max(1, (int)Math.Round(seconds / Step)), order++));

    void RunCalls()
    {
        while (gameStatus == GameStatus.Play && calls.TryPeek(out var next, out var due) && due.Step <= steps)
        {
            calls.Dequeue();
            if (next.By is not { IsDead: true })
                next.Call();
        }
    }
}
