namespace Tolvane.QV.Platform;

/// <summary>The settings as one file of texts, replaced as a whole.</summary>
sealed class SettingsFile : IDisposable
{
    readonly string path = Path.Combine(Device.DataFolder, "settings.json");
    readonly SortedDictionary<string, string> values;
    bool changed;

    public SettingsFile() => values = Load();

    public string? Find(string key) => values.GetValueOrDefault(key);

    public void Set(string key, string? value)
    {
        if (Find(key) == value) return;
        if (value == null) values.Remove(key);
        else values[key] = value;
        changed = true;
    }

    public void Save()
    {
        if (!changed) return;
        try
        {
            WholeFile.Write(path, Json.Write(values));
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.ErrorOnce($"The settings are not kept: {e.Message}");
        }
    }

    public void Dispose() => Save();

    SortedDictionary<string, string> Load()
    {
        try
        {
            return File.Exists(path) ? Json.Read<SortedDictionary<string, string>>(File.ReadAllText(path), path) : [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The settings start anew: {e.Message}");
            return [];
        }
    }
}
