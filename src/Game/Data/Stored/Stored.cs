namespace Tolvane.QV.Data;

/// <summary>
/// Declares values that are stored between screens, days or runs. Declare each value once, in the class that uses it.
/// The method decides how long the value is kept.
/// <code>static readonly Stored&lt;int&gt; spinsToday = Stored.ForDay("totalSpinToday");</code>
/// </summary>
public static class Stored
{
    /// <summary>
    /// Declares a value of the player. It is part of the save and its cloud copy, and is deleted if the player starts
    /// again.
    /// </summary>
    public static Stored<T> ForPlayer<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => PlayerValues.Instance);

    /// <summary>Declares a number of the player with the default 0.</summary>
    public static Stored<int> ForPlayer(string key) => ForPlayer(key, 0);

    /// <summary>Declares a value of the player that is reset to <paramref name="defaultValue"/> every day.</summary>
    public static Stored<T> ForDay<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => PlayerValues.Instance.DailyValues);

    /// <summary>Declares a number of the player that is reset to 0 every day.</summary>
    public static Stored<int> ForDay(string key) => ForDay(key, 0);

    /// <summary>
    /// Declares a value that belongs to this computer and applies to all players, such as the volume or the language.
    /// </summary>
    public static Stored<T> ForComputer<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => ComputerValues.Instance);

    /// <summary>Declares a value that is kept only until the game ends.</summary>
    public static Stored<T> ForRun<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => Singletons.Get<RunValues>());
}

/// <summary>Stores values as text by key.</summary>
interface IValueStore
{
    /// <summary>Returns the text of a value, or null if it isn't set.</summary>
    string? Find(string key);

    /// <summary>Sets the text of a value, or deletes the value if the text is null.</summary>
    void Set(string key, string? text);
}

/// <summary>Keeps values in memory until the game ends.</summary>
sealed class RunValues : IValueStore
{
    readonly Dictionary<string, string?> textsByKey = [];

    public string? Find(string key) => textsByKey.GetValueOrDefault(key);

    public void Set(string key, string? text) => textsByKey[key] = text;
}

/// <summary>Stores values in the settings file of the computer.</summary>
sealed class ComputerValues : IValueStore
{
    public static readonly ComputerValues Instance = new();

    public string? Find(string key) => Settings.Find(key);

    public void Set(string key, string? text) => Settings.Set(key, text);
}
