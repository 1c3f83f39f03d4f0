using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// A backup of the save, made whenever the game starts with an intact save. It is used if the save is later lost or
/// damaged.
/// </summary>
public sealed class LastGoodSave(string save)
{
    internal const string FileSuffix = "last-good";

    internal string Path { get; } = $"{save}.{FileSuffix}";
    internal bool Exists => File.Exists(Path);

    /// <summary>The time at which the backup was made, or null if there is no usable backup.</summary>
    public DateTime? SavedAt
    {
        get
        {
            using var copy = Open();
            return
                copy is { IsIntact: true, Version: <= PlayerTables.Version }
                && copy.ReadRows(typeof(PlayerDataModel)) is [PlayerDataModel { Tutorial: not 0 }, ..]
                ? File.GetLastWriteTime(Path)
                : null;
        }
    }

    /// <summary>
    /// Loads a copy of the backup into memory, or returns null if the backup is missing or can't be read.
    /// </summary>
    internal DatabaseSnapshot? Open()
    {
        try
        {
            return Exists ? new(File.ReadAllBytes(Path)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot read the backup {Path}: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Copies the backup to a permanent file, because the next backup will overwrite it. Returns false if that fails,
    /// and true if there is no backup.
    /// </summary>
    internal bool Archive()
    {
        if (!Exists)
            return true;
        try
        {
            File.Copy(
                Path,
                $"{save}.good-{File.GetLastWriteTime(Path).ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}",
                overwrite: true
            );
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot archive the backup {Path}: {e.Message}");
            return false;
        }
    }
}
