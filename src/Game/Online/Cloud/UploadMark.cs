using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// Every upload leaves a new mark beside the tables, and the save remembers which copies it contains. A copy with another mark is
/// from a computer at which the player went on, or newer than a save that was brought back: the two must not be mixed.
/// </summary>
static class UploadMark
{
    public const string Table = "LastUpload";
    const char Separator = ' ';

    /// <summary>Early versions kept them there.</summary>
    static readonly Stored<string> legacyMarks = Stored.Computer("cloud_mark", "");

    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>The mark of the last copy that is certain, and of all uploads since: each may have come though its answer was lost.</summary>
    public static string ContainedMarks
    {
        get => Store.playerSaveLoginDBModel.copies ?? legacyMarks.Value;
        private set
        {
            Store.playerSaveLoginDBModel.copies = value;
            Store.SavePlayerSaveLoginDBModel();
        }
    }

    /// <param name="mark">Empty when there is no copy.</param>
    public static bool IsContained(string mark) => ContainedMarks.Split(Separator).Contains(mark);

    public static string CreateNext()
    {
        var next = StringToolbox.Base64ZipEncodeString(
            string.Create(CultureInfo.InvariantCulture, $"{Guid.NewGuid():N}{Separator}{PlayerTables.Version}")
        );
        ContainedMarks += Separator + next;
        return next;
    }

    public static void ResetTo(string mark) => ContainedMarks = mark;

    /// <summary>A newer game has sent the copy. This one would lose what it doesn't know.</summary>
    public static bool IsFromNewerGame(string mark)
    {
        try
        {
            return StringToolbox.Base64ZipDecodeString(mark).Split(Separator) is [_, var version]
                && int.TryParse(version, NumberStyles.None, CultureInfo.InvariantCulture, out var sent)
                && sent > PlayerTables.Version;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
