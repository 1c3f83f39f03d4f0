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
    /// The marks of all uploads whose data the local save contains, separated by spaces. A mark is a random string that
    /// identifies an upload.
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

    /// <summary>
    /// Returns whether the local save already contains everything from the upload that <paramref name="uploadMark"/>
    /// identifies. The mark is empty if the server has no save.
    /// </summary>
    public static bool IsContained(string uploadMark) => ContainedMarks.Split(Separator).Contains(uploadMark);

    /// <summary>
    /// Creates a random mark that identifies a new upload, adds it to <see cref="ContainedMarks"/> and returns it.
    /// </summary>
    public static string CreateNext()
    {
        var next = StringToolbox.Base64ZipEncodeString(
            string.Create(CultureInfo.InvariantCulture, $"{Guid.NewGuid():N}{Separator}{PlayerTables.Version}")
        );
        ContainedMarks += Separator + next;
        return next;
    }

    /// <summary>Replaces all marks in <see cref="ContainedMarks"/> with the given one.</summary>
    public static void ResetTo(string uploadMark) => ContainedMarks = uploadMark;

    /// <summary>
    /// Returns whether the upload that <paramref name="uploadMark"/> identifies comes from a newer version of the game.
    /// This version can't load it without losing data.
    /// </summary>
    /// <remarks>
    /// Don't change the format of the mark. Older games would no longer recognise newer saves, and could replace them.
    /// </remarks>
    public static bool IsFromNewerVersion(string uploadMark)
    {
        try
        {
            return StringToolbox.Base64ZipDecodeString(uploadMark).Split(Separator) is [_, var version]
                && int.TryParse(version, NumberStyles.None, CultureInfo.InvariantCulture, out var sent)
                && sent > PlayerTables.Version;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
