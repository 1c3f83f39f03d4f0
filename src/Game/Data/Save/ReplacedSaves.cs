namespace Tolvane.QV.Data;

/// <summary>
/// The backups of saves that were replaced with another one. The last ten are kept next to the current save, in case
/// the player wants one back.
/// </summary>
public sealed class ReplacedSaves(string save)
{
    const string FileSuffix = "given-up";
    const int MaxSaves = 10;

    /// <summary>
    /// Returns the path for a new backup, without creating the file. Deletes the oldest backups, so that at most ten
    /// remain with the new one.
    /// </summary>
    public string PrepareNextPath() => $"{save}.{PrepareNextSuffix()}";

    /// <summary>
    /// Returns the file name suffix for a new backup, without creating the file. Deletes the oldest backups, so that at
    /// most ten remain with the new one.
    /// </summary>
    internal string PrepareNextSuffix()
    {
        try
        {
            var files = Directory.GetFiles(Path.GetDirectoryName(save)!, $"{Path.GetFileName(save)}.{FileSuffix}-*");
            foreach (var file in files.Order(StringComparer.Ordinal).SkipLast(MaxSaves - 1))
                File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot delete old saves that were given up: {e.Message}");
        }
        return AutoSavedFile.AppendTimestamp(FileSuffix);
    }
}
