using System.Globalization;

namespace Tolvane.QV.Online;

/// <summary>
/// Identifies the copies of the save on the server. Each upload adds a new random mark, and the save remembers the
/// marks of the copies that it contains. If the server's copy has an unknown mark, it contains other progress, and the
/// two saves must not be mixed.
/// </summary>
static class UploadMark
{
    /// <summary>The name under which the server stores the mark, like a table.</summary>
    public const string TableName = "LastUpload";
    const char Separator = ' ';

    /// <summary>The setting in which early versions stored the marks.</summary>
    static readonly Stored<string> legacyMarks = Stored.ForComputer("cloud_mark", "");

    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>
    /// The marks of the copies that the save contains, separated by spaces. Uploads without a confirmed result are
    /// included, because they may have reached the server.
    /// </summary>
    public static string ContainedMarks
    {
        get => Store.playerSaveLoginDBModel.copies ?? legacyMarks.Value;
        private set
        {
            Store.playerSaveLoginDBModel.copies = value;
            Store.SavePlayerSaveLoginDBModel();
        }
    }

    /// <summary>Returns whether the save contains the server's copy with this mark.</summary>
    /// <param name="mark">The mark, or an empty string if the server has no copy.</param>
    public static bool IsContained(string mark) => ContainedMarks.Split(Separator).Contains(mark);

    /// <summary>Creates the mark for a new upload and adds it to <see cref="ContainedMarks"/>.</summary>
    public static string CreateNext()
    {
        var next = StringToolbox.Base64ZipEncodeString(
            string.Create(CultureInfo.InvariantCulture, $"{Guid.NewGuid():N}{Separator}{PlayerTables.Version}")
        );
        ContainedMarks += Separator + next;
        return next;
    }

    /// <summary>Replaces all known marks with a single one.</summary>
    public static void ResetTo(string mark) => ContainedMarks = mark;

    /// <summary>
    /// Returns whether a newer version of the game has uploaded the copy. This version can't load it without losing
    /// data.
    /// </summary>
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
