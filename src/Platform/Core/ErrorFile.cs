using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Tolvane.QV.Platform;

/// <summary>
/// A file next to the save that contains the errors and notes of the last seven days, so that players can send it to
/// support. Each of them is written once per run, without personal names and secret keys.
/// </summary>
public sealed partial class ErrorFile
{
    public const string Name = "errors.txt";

    /// <summary>
    /// The maximum length of all old entries, the maximum number of new entries and the maximum length of each, in
    /// characters. Together they keep the file below about one megabyte.
    /// </summary>
    const int MaxKeptLength = 100_000,
        MaxErrorsPerRun = 60,
        MaxErrorLength = 4000;
    const int MaxAgeDays = 7;
    const string DateFormat = "yyyy-MM-dd HH:mm:ss";
    static readonly TimeSpan maxFlushTime = TimeSpan.FromSeconds(2);

    readonly string path = Path.Combine(Device.DataFolder, Name);
    readonly HashSet<string> addedErrors = [];

    /// <summary>
    /// The last write to the file. The game doesn't wait for it, because the disk itself may cause the error.
    /// </summary>
    Task writing;

    public ErrorFile() => writing = Task.Run(() => IgnoreDiskErrors(RemoveOldEntries));

    /// <summary>
    /// Adds an error to the file. Does nothing if the same error or the maximum number of errors has already been added
    /// since the game started.
    /// </summary>
    public void Add(string error)
    {
        lock (addedErrors)
            if (addedErrors.Count < MaxErrorsPerRun && addedErrors.Add(error))
                Write(error);
    }

    /// <summary>Adds the reason why the game ends, even after the maximum number of errors.</summary>
    public void AddLast(string reason)
    {
        lock (addedErrors)
            Write(reason);
    }

    /// <summary>
    /// Waits until all errors are written to the file, but at most two seconds. Call this before the game ends.
    /// </summary>
    public void Flush() => writing.Wait(maxFlushTime);

    void Write(string error)
    {
        var entry =
            $"{Device.Now.ToString(DateFormat, CultureInfo.InvariantCulture)}  {Device.Version}, {RuntimeInformation.OSDescription}\n{Anonymize(error[..Math.Min(error.Length, MaxErrorLength)])}\n\n";
        writing = writing.ContinueWith(
            // Unlike AppendAllText, this accepts an emoji that is cut in half.
            _ => IgnoreDiskErrors(() => File.AppendAllBytes(path, Encoding.UTF8.GetBytes(entry))),
            TaskScheduler.Default
        );
    }

    void RemoveOldEntries()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (!File.Exists(path))
            return;
        var text = File.ReadAllText(path);
        var oldestTime = Device.Now.AddDays(-MaxAgeDays);
        var firstKept = EntryDatePattern()
            .Matches(text)
            .FirstOrDefault(entry =>
                text.Length - entry.Index <= MaxKeptLength
                && DateTime.TryParseExact(
                    entry.Value,
                    DateFormat,
                    CultureInfo.InvariantCulture,
                    DateTimeStyles.None,
                    out var time
                )
                && time >= oldestTime
            );
        if (firstKept is not { Index: 0 })
            AtomicFile.Write(path, firstKept is null ? "" : text[firstKept.Index..]);
    }

    static void IgnoreDiskErrors(Action write)
    {
        try
        {
            write();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>
    /// Returns the text without the names of the user and the computer, and without words that look like secret keys.
    /// </summary>
    static string Anonymize(string text)
    {
        text = text.Replace(
            Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) is { Length: > 1 } home ? home : "\0",
            "~",
            StringComparison.OrdinalIgnoreCase
        );
        foreach (var name in (string[])[Environment.UserName, Environment.MachineName])
            if (name.Length > 0)
                text = Regex.Replace(text, $@"(?<!\w){Regex.Escape(name)}(?!\w)", "…", RegexOptions.IgnoreCase);
        return SecretKeyPattern().Replace(text, "…");
    }

    /// <summary>Returns the pattern of the date at the start of each error in the file.</summary>
    [GeneratedRegex(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d", RegexOptions.Multiline)]
    private static partial Regex EntryDatePattern();

    /// <summary>
    /// Returns a pattern for the name and password in an address, and for words that look like secret keys. These are
    /// long and contain at least two digits.
    /// </summary>
    [GeneratedRegex(@"(?<=://)[^\s/]+(?=@)|(?=(?:[A-Za-z_+/=-]*\d){2})[\w+/=-]{24,}")]
    private static partial Regex SecretKeyPattern();
}
