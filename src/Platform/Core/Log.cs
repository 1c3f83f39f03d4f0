namespace Tolvane.QV.Platform;

/// <summary>Lines for the developer. Tests and the gallery read <see cref="Errors"/>.</summary>
public static class Log
{
    static readonly HashSet<string> told = [];

    public static bool Enabled { get; set; } = true;
    public static List<string> Errors { get; } = [];

    /// <summary>Keeps the errors for players; the window opens it.</summary>
    public static ErrorFile? File { get; set; }

    public static void Info(string text)
    {
        if (!Enabled)
            return;
        try
        {
            Console.Error.WriteLine(text);
        }
        // It may go to a file on a full disk.
        catch (IOException) { }
    }

    public static void Error(string text)
    {
        lock (Errors)
            Errors.Add(text);
        File?.Add(text);
        Info("error: " + text);
    }

    /// <summary>For faults that would repeat each frame, such as a missing picture.</summary>
    public static void ErrorOnce(string text)
    {
        lock (told)
            if (!told.Add(text))
                return;
        Error(text);
    }
}
