using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>
/// The ID of this installation, which gives access to the player's account. It is stored in two files, because a lost
/// ID can't be recovered.
/// </summary>
sealed class DeviceId
{
    static readonly string[] files = ["device-id", "device-id.copy"];

    public string Value { get; private set; } = Load();

    /// <summary>
    /// Replaces the ID of this installation. The old ID is kept in an additional file, because an account may belong to
    /// it. Returns false if the new ID can't be saved, so that the old one remains in use.
    /// </summary>
    public bool TryChange(string newId)
    {
        if (newId == Value)
            return true;
        try
        {
            AtomicFile.Write(GetDatedPath(SaveFolder.GetPath(files[0]), "before"), Value, onlyForUser: true);
            // Write the first file last, because it takes precedence when the ID is loaded.
            foreach (var file in files.Reverse())
                AtomicFile.Write(SaveFolder.GetPath(file), newId, onlyForUser: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot change the device ID: {e.Message}");
            return false;
        }
        Value = newId;
        return true;
    }

    static string Load()
    {
        var isReadFailed = false;
        string?[] savedIds = [.. files.Select(Try)];
        var id = Array.Find(savedIds, static savedId => savedId is not null) ?? Guid.NewGuid().ToString("N");
        // Don't replace a file that another program has locked, because it may be intact.
        if (savedIds.Contains(null) && !isReadFailed)
            WriteCopies(id, savedIds);
        return id;

        string? Try(string file)
        {
            try
            {
                return Read(SaveFolder.GetPath(file));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                isReadFailed = true;
                Log.ErrorOnce($"Cannot read the device ID from {file}: {e.Message}");
                return null;
            }
        }
    }

    /// <summary>
    /// Writes the ID to both of its files, and renames damaged files first. <paramref name="savedIds"/> contains the ID
    /// that was read from each file, or null if the file is missing or damaged.
    /// </summary>
    static void WriteCopies(string id, string?[] savedIds)
    {
        try
        {
            // Replace intact files, too, because early versions let all users of the computer read the first one.
            for (var i = 0; i < files.Length; i++)
            {
                if (savedIds[i] is null)
                    RenameDamagedFile(SaveFolder.GetPath(files[i]));
                AtomicFile.Write(SaveFolder.GetPath(files[i]), id, onlyForUser: true);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"Cannot save the device ID: {e.Message}");
        }
    }

    static string? Read(string path) =>
        File.Exists(path) && Guid.TryParse(File.ReadAllText(path), out var id) ? id.ToString("N") : null;

    /// <summary>Renames a damaged file, so that support can examine it. Does nothing if the file is missing.</summary>
    static void RenameDamagedFile(string path)
    {
        if (!File.Exists(path))
            return;
        var newPath = GetDatedPath(path, "damaged");
        File.Move(path, newPath, overwrite: true);
        Log.Error($"{path} is damaged and was renamed to {newPath}");
    }

    static string GetDatedPath(string path, string reason) =>
        $"{path}.{reason}-{Device.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
}
