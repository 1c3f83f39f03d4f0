namespace Tolvane.QV.Platform;

/// <summary>
/// Runs actions on the main thread. Any thread can add actions, which run in the same order in the next frame.
/// </summary>
public sealed class MainThreadDispatcher
{
    readonly Queue<Action> _executionQueue = new();
    readonly List<(Action Action, double DueTime)> delayed = [];

    public static MainThreadDispatcher Instance { get; } = new();

    /// <summary>Runs an action on the main thread, in the next frame.</summary>
    public void Enqueue(Action action)
    {
        lock (_executionQueue)
            _executionQueue.Enqueue(action);
    }

    /// <summary>Runs an action on the main thread after the given number of real seconds.</summary>
    public void Enqueue(Action action, double seconds)
    {
        lock (_executionQueue)
            delayed.Add((action, Time.RealSeconds + seconds));
    }

    /// <summary>
    /// Runs all queued actions, including those that are added in the meantime. If an action throws an exception, the
    /// error is logged and the remaining actions run in the next frame.
    /// </summary>
    internal void RunQueuedActions()
    {
        try
        {
            while (DequeueNext() is { } action)
                action();
        }
        catch (Exception e)
        {
            Log.Error($"A queued action failed: {e}");
        }
    }

    // The queue isn't locked while an action runs, because the action may wait for a thread that adds another one.
    Action? DequeueNext()
    {
        lock (_executionQueue)
        {
            for (var i = 0; i < delayed.Count; i++)
                if (Time.RealSeconds >= delayed[i].DueTime)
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
