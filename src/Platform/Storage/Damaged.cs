using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>Unreadable files are kept under another name, so that support can still look into them.</summary>
static class Damaged
{
    public static string SetAside(string path)
    {
        var aside = $"{path}.damaged-{Device.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        File.Move(path, aside, overwrite: true);
        foreach (var companion in new[] { "-wal", "-shm" }.Where(end => File.Exists(path + end)))
            File.Move(path + companion, aside + companion, overwrite: true);
        Log.Error($"{path} cannot be read; it is now {aside}");
        return aside;
    }
}
