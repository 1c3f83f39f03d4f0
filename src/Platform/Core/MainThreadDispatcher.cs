namespace Tolvane.QV.Platform;

/// <summary>Hands actions to the main thread. Any thread may call it; they run in their order with the next frame.</summary>
public sealed class MainThreadDispatcher
{
    readonly Queue<Action> _executionQueue = new();
    readonly List<(Action Action, double At)> delayed = [];

    public static MainThreadDispatcher Instance { get; } = new();

    public void Enqueue(Action action)
    {
        lock (_executionQueue)
            _executionQueue.Enqueue(action);
    }

    /// <summary>Waits for so many real seconds first.</summary>
    public void Enqueue(Action action, double seconds)
    {
        lock (_executionQueue)
            delayed.Add((action, Time.RealNow + seconds));
    }

    /// <summary>Runs all that waits, also what is added meanwhile. A failing action ends the pass; those behind it run in the next frame.</summary>
    internal void Advance()
    {
        try
        {
            while (Next() is { } action)
                action();
        }
        catch (Exception e)
        {
            Log.Error($"A queued action failed: {e}");
        }
    }

    // Not locked while an action runs: it may wait for a thread that wants to add one.
    Action? Next()
    {
        lock (_executionQueue)
        {
            for (var i = 0; i < delayed.Count; i++)
                if (Time.RealNow >= delayed[i].At)
                {
                    _executionQueue.Enqueue(delayed[i].Action);
                    delayed.RemoveAt(i--);
                }
            return _executionQueue.TryDequeue(out var action) ? action : null;
        }
    }

    internal void Reset()
    {
        lock (_executionQueue)
        {
            _executionQueue.Clear();
            delayed.Clear();
        }
    }
}
