namespace Tolvane.QV.Platform;

/// <summary>Stores objects in encrypted files, by their path in the save folder.</summary>
public static class EncryptedFiles
{
    public static bool Exists(string path) => File.Exists(GetFullPath(path));

    /// <summary>
    /// Returns the stored object, or <paramref name="otherwise"/> if the file is missing or can't be read.
    /// </summary>
    public static T Load<T>(string path, T otherwise)
    {
        try
        {
            return Exists(path) && Encryption.Decrypt(File.ReadAllBytes(GetFullPath(path))) is { } text
                ? Json.Read<T>(text, path)
                : otherwise;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"Cannot read {path}, so it is ignored: {e.Message}");
            return otherwise;
        }
    }

    /// <summary>Writes an object to its file.</summary>
    /// <param name="done">Called with true if the file was written.</param>
    public static void Save(string path, object record, Action<bool>? done = null)
    {
        var saved = TryWrite(path, Encryption.Encrypt(Json.Write(record)));
        done?.Invoke(saved);
    }

    static bool TryWrite(string path, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(GetFullPath(path))!);
            AtomicFile.Write(GetFullPath(path), content, onlyForUser: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot save {path}: {e.Message}");
            return false;
        }
    }

    static string GetFullPath(string path) =>
        path.Split('/', '\\').Contains("..") || Path.IsPathRooted(path)
            ? throw new ArgumentException($"The path is outside the save folder: {path}")
            : Path.Combine(Device.DataFolder, path);
}
