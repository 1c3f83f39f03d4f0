using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>Small values that outlive a run and belong to the computer, not to the player's save.</summary>
public static class Settings
{
    static SettingsFile File => Singletons.Get<SettingsFile>();

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(File.Find(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(File.Find(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public static string GetString(string key, string otherwise = "") => File.Find(key) ?? otherwise;

    public static void SetInt(string key, int value) => File.Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void SetFloat(string key, float value) => File.Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void SetString(string key, string value) => File.Set(key, value);

    public static bool HasKey(string key) => File.Find(key) != null;
    public static void DeleteAll() => File.Clear();
    /// <summary>Writes all changes; they are also written when the game ends in good order.</summary>
    public static void Save() => File.Save();
}
