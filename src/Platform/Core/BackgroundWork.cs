namespace Tolvane.QV.Platform;

/// <summary>Runs work on other threads, so that the game doesn't wait for it.</summary>
public static class BackgroundWork
{
    /// <summary>
    /// Whether the game continues while work runs on another thread. If not, each call of <c>Run</c> waits until the
    /// work is done, so that tests and tools have reproducible results.
    /// </summary>
    public static bool IsEnabled { get; set; }

    /// <summary>Runs a function on another thread and returns a task with its result.</summary>
    public static Task<T> Run<T>(Func<T> work) => Run(() => Task.FromResult(work()));

    /// <summary>Runs an asynchronous function on another thread and returns a task with its result.</summary>
    public static Task<T> Run<T>(Func<Task<T>> work)
    {
        var task = Task.Run(work);
        if (!IsEnabled)
            Task.WaitAny(task);
        return task;
    }
}
