namespace Tolvane.QV.Platform;

/// <summary>Stores objects in encrypted files, by their path in the save folder.</summary>
public static class EncryptedFiles
{
    public static bool Exists(string path) => File.Exists(GetFullPath(path));

    /// <summary>
    /// Returns the object that an encrypted file in the save folder contains, or <paramref name="defaultValue"/> if the
    /// file is missing or can't be read.
    /// </summary>
    public static T Load<T>(string path, T defaultValue)
    {
        try
        {
            return Exists(path) && Encryption.Decrypt(File.ReadAllBytes(GetFullPath(path))) is { } text
                ? Json.Read<T>(text, path)
                : defaultValue;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"Cannot read {path}, so it is ignored: {e.Message}");
            return defaultValue;
        }
    }

    /// <summary>
    /// Encrypts an object and writes it to a file. <paramref name="path"/> is relative to the save folder. Then calls
    /// <paramref name="onCompleted"/> with true if the file was written, or with false if not.
    /// </summary>
    public static void Save(string path, object value, Action<bool>? onCompleted = null)
    {
        var saved = TryWrite(path, Encryption.Encrypt(Json.Serialize(value)));
        onCompleted?.Invoke(saved);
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
