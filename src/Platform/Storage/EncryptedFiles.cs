namespace Tolvane.QV.Platform;

/// <summary>Records in encrypted files of their own, by a path inside the save folder.</summary>
public static class EncryptedFiles
{
    public static bool Exists(string path) => File.Exists(GetFullPath(path));

    /// <summary>The stored record, or <paramref name="otherwise"/> when it is missing or cannot be read.</summary>
    public static T Load<T>(string path, T otherwise)
    {
        try
        {
            return Exists(path) && Secret.Reveal(File.ReadAllBytes(GetFullPath(path))) is { } text
                ? Json.Read<T>(text, path)
                : otherwise;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"{path} is left out: {e.Message}");
            return otherwise;
        }
    }

    /// <summary>Tells afterwards whether the record is on the disk.</summary>
    public static void Save(string path, object record, Action<bool>? done = null)
    {
        var saved = Write(path, Secret.Hide(Json.Write(record)));
        done?.Invoke(saved);
    }

    static bool Write(string path, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(GetFullPath(path))!);
            AtomicFile.Write(GetFullPath(path), content, onlyForUser: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} is not saved: {e.Message}");
            return false;
        }
    }

    static string GetFullPath(string path) =>
        path.Split('/', '\\').Contains("..") || Path.IsPathRooted(path)
            ? throw new ArgumentException($"{path} leaves the save folder")
            : Path.Combine(Device.DataFolder, path);
}
