namespace Tolvane.QV.Platform;

/// <summary>The settings as one file of texts.</summary>
sealed class SettingsFile : IDisposable
{
    readonly SavedFile file;
    readonly SortedDictionary<string, string> values;
    long changes;

    public SettingsFile()
    {
        file = SaveFolder.Follow(new(Path.Combine(Device.DataFolder, "settings.json"), () => changes, () => values!));
        values = file.Read<SortedDictionary<string, string>>();
    }

    public string? Find(string key) => values.GetValueOrDefault(key);

    public void Set(string key, string? value)
    {
        if (Find(key) == value) return;
        if (value == null) values.Remove(key);
        else values[key] = value;
        changes++;
    }

    public void Dispose() => file.Dispose();
}
