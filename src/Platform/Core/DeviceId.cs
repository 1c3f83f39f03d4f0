using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>Opens the player's account on a server. Nobody could give it back to him, so it is kept twice.</summary>
sealed class DeviceId
{
    static readonly string[] files = ["device-id", "device-id.copy"];

    public string Value { get; } = Load();

    static string Load()
    {
        var held = false;
        string?[] found = [.. files.Select(Try)];
        var id = Array.Find(found, static one => one is not null) ?? Guid.NewGuid().ToString("N");
        // What another program holds may be sound.
        if (found.Contains(null) && !held) Keep(id, found);
        return id;

        string? Try(string file)
        {
            try { return Read(SaveFolder.Place(file)); }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                held = true;
                Log.ErrorOnce($"{file} can't be read at present: {e.Message}");
                return null;
            }
        }
    }

    /// <summary>Writes both, since early versions let everybody read the first.</summary>
    static void Keep(string id, string?[] found)
    {
        try
        {
            for (var i = 0; i < files.Length; i++)
            {
                if (found[i] is null) SetAside(SaveFolder.Place(files[i]));
                WholeFile.Write(SaveFolder.Place(files[i]), id, onlyForUser: true);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.ErrorOnce($"The device's id is not kept: {e.Message}"); }
    }

    static string? Read(string place) => File.Exists(place) && Guid.TryParse(File.ReadAllText(place), out var known) ? known.ToString("N") : null;

    static void SetAside(string place)
    {
        if (!File.Exists(place)) return;
        var aside = $"{place}.damaged-{Device.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        File.Move(place, aside, overwrite: true);
        Log.Error($"{place} is damaged and is kept as {aside}");
    }
}
