using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>Opens the player's account on a server. Nobody could give it back to him, so it is kept twice.</summary>
sealed class DeviceId
{
    static readonly string[] files = ["device-id", "device-id.copy"];

    public string Value { get; private set; } = Load();

    /// <summary>Opens another account from now on. The identifier from before stays in a file beside, since an account may hang on it.</summary>
    /// <returns>Whether the disk has taken it; otherwise nothing has changed.</returns>
    public bool TryChange(string id)
    {
        if (id == Value)
            return true;
        try
        {
            AtomicFile.Write(GetDatedPath(SaveFolder.GetPath(files[0]), "before"), Value, onlyForUser: true);
            // The first of them decides, so it comes last.
            foreach (var file in files.Reverse())
                AtomicFile.Write(SaveFolder.GetPath(file), id, onlyForUser: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The device keeps its id: {e.Message}");
            return false;
        }
        Value = id;
        return true;
    }

    static string Load()
    {
        var held = false;
        string?[] found = [.. files.Select(Try)];
        var id = Array.Find(found, static one => one is not null) ?? Guid.NewGuid().ToString("N");
        // What another program holds may be sound.
        if (found.Contains(null) && !held)
            WriteCopies(id, found);
        return id;

        string? Try(string file)
        {
            try
            {
                return Read(SaveFolder.GetPath(file));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                held = true;
                Log.ErrorOnce($"{file} can't be read at present: {e.Message}");
                return null;
            }
        }
    }

    /// <summary>Writes both, since early versions let everybody read the first.</summary>
    static void WriteCopies(string id, string?[] found)
    {
        try
        {
            for (var i = 0; i < files.Length; i++)
            {
                if (found[i] is null)
                    SetAside(SaveFolder.GetPath(files[i]));
                AtomicFile.Write(SaveFolder.GetPath(files[i]), id, onlyForUser: true);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"The device's id is not kept: {e.Message}");
        }
    }

    static string? Read(string place) =>
        File.Exists(place) && Guid.TryParse(File.ReadAllText(place), out var known) ? known.ToString("N") : null;

    static void SetAside(string place)
    {
        if (!File.Exists(place))
            return;
        var aside = GetDatedPath(place, "damaged");
        File.Move(place, aside, overwrite: true);
        Log.Error($"{place} is damaged and is kept as {aside}");
    }

    static string GetDatedPath(string place, string why) =>
        $"{place}.{why}-{Device.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
}
