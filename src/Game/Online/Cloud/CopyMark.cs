using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// Every upload leaves a new mark beside the tables, and the save remembers which copies it contains. A copy with another mark is
/// from a computer at which the player went on, or newer than a save that was brought back: the two must not be mixed.
/// </summary>
static class CopyMark
{
    public const string Table = "LastUpload";
    const char Between = ' ';

    /// <summary>Early versions kept them there.</summary>
    static readonly Stored<string> beside = Stored.Computer("cloud_mark", "");

    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>The mark of the last copy that is certain, and of all uploads since: each may have come though its answer was lost.</summary>
    public static string Known
    {
        get => Store.playerSaveLoginDBModel.copies ?? beside.Value;
        private set
        {
            Store.playerSaveLoginDBModel.copies = value;
            Store.SavePlayerSaveLoginDBModel();
        }
    }

    /// <param name="mark">Empty when there is no copy.</param>
    public static bool IsKnown(string mark) => Known.Split(Between).Contains(mark);

    public static string Next()
    {
        var next = StringToolbox.Base64ZipEncodeString(
            string.Create(CultureInfo.InvariantCulture, $"{Guid.NewGuid():N}{Between}{PlayerTables.Version}")
        );
        Known += Between + next;
        return next;
    }

    public static void Keep(string mark) => Known = mark;

    /// <summary>A newer game has sent the copy. This one would lose what it doesn't know.</summary>
    public static bool IsNewer(string mark)
    {
        try
        {
            return StringToolbox.Base64ZipDecodeString(mark).Split(Between) is [_, var version]
                && int.TryParse(version, NumberStyles.None, CultureInfo.InvariantCulture, out var sent)
                && sent > PlayerTables.Version;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
