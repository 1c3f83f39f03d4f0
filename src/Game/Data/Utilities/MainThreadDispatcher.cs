namespace Tolvane.QV.Data;

/// <summary>Actions that any thread hands to the main thread; they run at the end of each frame.</summary>
public sealed class MainThreadDispatcher : IDisposable
{
    readonly Queue<Action> _executionQueue = new();

    public MainThreadDispatcher() => Stage.FrameEnded += Update;

    public static MainThreadDispatcher Instance => Singletons.Get<MainThreadDispatcher>();

    public void Enqueue(Action action)
    {
        lock (_executionQueue) _executionQueue.Enqueue(action);
    }

    /// <summary>Runs what waits at once, for the moment before the game is sent away or ends.</summary>
    public void Finish()
    {
        while (!Pass()) { }
    }

    public void Dispose()
    {
        Finish();
        Stage.FrameEnded -= Update;
    }

    void Update() => Pass();

    /// <summary>A failing action ends the pass; those behind it run in the next one.</summary>
    bool Pass()
    {
        lock (_executionQueue)
            try
            {
                while (_executionQueue.TryDequeue(out var action)) action();
                return true;
            }
            catch (Exception e)
            {
                Log.Error($"A queued action failed: {e}");
                return false;
            }
    }
}
