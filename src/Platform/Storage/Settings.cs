namespace Tolvane.QV.Platform;

/// <summary>The settings of this computer, as texts by key. They don't belong to the player's save.</summary>
public static class Settings
{
    static SettingsFile File => Singletons.Get<SettingsFile>();

    /// <summary>Returns the value with the given key, or null.</summary>
    public static string? Find(string key) => File.Find(key);

    /// <summary>Stores a value under a key. Null removes it.</summary>
    public static void Set(string key, string? value) => File.Set(key, value);
}
