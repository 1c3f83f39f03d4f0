namespace Tolvane.QV.Platform;

/// <summary>Writes messages for developers to the console.</summary>
public static class Log
{
    /// <summary>
    /// The maximum number of errors in <see cref="Errors"/> and on the console. Without this limit, an error that
    /// repeats in every frame would fill the memory, and the disk if the console's output is stored there.
    /// </summary>
    const int MaxErrors = 1000;
    static readonly HashSet<string> loggedOnce = [];

    /// <summary>
    /// Whether messages are written to the console. Errors are also collected in <see cref="Errors"/>, even if this is
    /// false.
    /// </summary>
    public static bool WritesToConsole { get; set; } = true;

    /// <summary>The first errors that were logged since the game started, for tests and tools.</summary>
    public static List<string> Errors { get; } = [];

    /// <summary>The file in which errors and notes are saved for support, or null if they are not saved.</summary>
    public static ErrorFile? File { get; set; }

    public static void Info(string text)
    {
        if (!WritesToConsole)
            return;
        try
        {
            Console.Error.WriteLine(text);
        }
        // The console may be redirected to a file on a full disk.
        catch (IOException) { }
    }

    /// <summary>
    /// Logs something that isn't an error, but helps support to find the cause of a problem. It is also saved in
    /// <see cref="File"/>.
    /// </summary>
    public static void Note(string text)
    {
        File?.Add(text);
        Info(text);
    }

    public static void Error(string text)
    {
        File?.Add(text);
        lock (Errors)
        {
            if (Errors.Count >= MaxErrors)
                return;
            Errors.Add(text);
        }
        Info("error: " + text);
    }

    /// <summary>
    /// Logs the reason why the game ends. Unlike other messages, it is always written, even after many errors.
    /// </summary>
    public static void GameEnd(string reason)
    {
        File?.AddLast(reason);
        Info(reason);
    }

    /// <summary>
    /// Logs an error unless the same text was logged before. For errors that would otherwise repeat every frame.
    /// </summary>
    public static void ErrorOnce(string text)
    {
        lock (loggedOnce)
            if (!loggedOnce.Add(text))
                return;
        Error(text);
    }
}
