using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>The save with which the last game began, kept beside it for the case that this one is lost.</summary>
public sealed class LastGoodSave(string save)
{
    internal const string Name = "last-good";

    internal string Path { get; } = $"{save}.{Name}";
    internal bool Exists => File.Exists(Path);

    /// <summary>From when it is; none when there is no copy, or none that brings a player back.</summary>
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

    internal DatabaseSnapshot? Open()
    {
        try
        {
            return Exists ? new(File.ReadAllBytes(Path)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Gives it a name of its own, or the next copy would take its place. False when the disk refuses.</summary>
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
            Log.Error($"{Path} is not kept: {e.Message}");
            return false;
        }
    }
}
