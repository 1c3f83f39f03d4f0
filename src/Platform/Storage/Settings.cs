namespace Tolvane.QV.Platform;

/// <summary>Texts by key that outlive a run and belong to the computer, not to the player's save.</summary>
public static class Settings
{
    static SettingsFile File => Singletons.Get<SettingsFile>();

    public static string? Find(string key) => File.Find(key);

    /// <summary>Null forgets the value.</summary>
    public static void Set(string key, string? text) => File.Set(key, text);
}
