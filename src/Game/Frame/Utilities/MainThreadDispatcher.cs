namespace Tolvane.QV.Frame;

/// <summary>Actions that any thread hands to the main thread; the frame loop runs them once a frame.</summary>
public sealed class MainThreadDispatcher
{
    readonly Queue<Action> _executionQueue = new();

    public static MainThreadDispatcher Instance => Singletons.Get<MainThreadDispatcher>();
    public static bool Exists => Singletons.Find<MainThreadDispatcher>() != null;

    /// <summary>Comes when every waiting action has run.</summary>
    public event Action? Drained;

    public void Enqueue(Action action)
    {
        lock (_executionQueue) _executionQueue.Enqueue(action);
    }

    /// <summary>A failing action ends the pass; those behind it run in the next one.</summary>
    public void Update()
    {
        lock (_executionQueue)
            while (_executionQueue.TryDequeue(out var action)) action();
        Drained?.Invoke();
    }
}
