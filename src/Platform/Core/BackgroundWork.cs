namespace Tolvane.QV.Platform;

/// <summary>Work that the game doesn't wait for.</summary>
public static class BackgroundWork
{
    /// <summary>The window sets it. Without one the game stands still meanwhile, so that tests and tools play the same again.</summary>
    public static bool IsEnabled { get; set; }

    public static Task<T> Run<T>(Func<T> work) => Run(() => Task.FromResult(work()));

    public static Task<T> Run<T>(Func<Task<T>> work)
    {
        var task = Task.Run(work);
        if (!IsEnabled)
            Task.WaitAny(task);
        return task;
    }
}
