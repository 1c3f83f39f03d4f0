using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>The save with which the last game began, kept beside it for the case that this one is lost.</summary>
public sealed class LastGoodSave(string save)
{
    internal const string Name = "last-good";

    internal string Path { get; } = $"{save}.{Name}";
    internal bool Exists => File.Exists(Path);

    /// <summary>From when it is; none when there is no copy, or none that brings a player back.</summary>
    public DateTime? Time => Exists && IsSound ? File.GetLastWriteTime(Path) : null;

    bool IsSound
    {
        get
        {
            try
            {
                using var copy = new Remains(File.ReadAllBytes(Path));
                return copy is { Sound: true, Version: <= PlayerTables.Version } && copy.Rows(typeof(PlayerDataModel)) is [PlayerDataModel { Tutorial: not 0 }, ..];
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{Path} can't be read: {e.Message}");
                return false;
            }
        }
    }

    /// <summary>Gives it a name of its own, or the next copy would take its place. False when the disk refuses.</summary>
    internal bool Keep()
    {
        if (!Exists) return true;
        try
        {
            File.Copy(Path, $"{save}.good-{File.GetLastWriteTime(Path).ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}", overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path} is not kept: {e.Message}");
            return false;
        }
    }
}
