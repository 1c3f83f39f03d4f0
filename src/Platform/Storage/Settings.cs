namespace Tolvane.QV.Platform;

/// <summary>The settings of this computer, as strings by key. They don't belong to the player's save.</summary>
public static class Settings
{
    static SettingsFile File => Singletons.Get<SettingsFile>();

    /// <summary>
    /// Returns the value of the setting with the given key, such as "server_address", or null if it is not set.
    /// </summary>
    public static string? Find(string key) => File.Find(key);

    /// <summary>
    /// Changes the value of the setting with the given key, such as "server_address". Null removes the setting.
    /// </summary>
    public static void Set(string key, string? value) => File.Set(key, value);
}
