namespace Tolvane.QV.Online;

/// <summary>
/// Every upload leaves a new mark beside the tables. One that this computer doesn't know means that the player went on at
/// another, whose save must not be mixed with this one.
/// </summary>
static class CopyMark
{
    public const string Table = "LastUpload";

    /// <summary>The last one; before it is confirmed also the next.</summary>
    static readonly Stored<string> left = Stored.Computer("cloud_mark", "");

    /// <summary>After signing in there is none: then this computer's save replaces the other.</summary>
    public static bool IsLeft => left.Value != "";
    public static bool IsOwn(string found) => left.Value.Split(' ').Contains(found);

    public static string Next()
    {
        var next = StringToolbox.Base64ZipEncodeString(Guid.NewGuid().ToString("N"));
        if (IsLeft) left.Value = $"{left.Value.Split(' ')[0]} {next}";
        return next;
    }
    public static void Keep(string mark) => left.Value = mark;
    public static void Forget() => left.Value = "";
}
