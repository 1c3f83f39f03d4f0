namespace Tolvane.QV.Data;

/// <summary>
/// Declares values that are stored between screens, days or runs. Declare each value once, in the class that uses it.
/// The method decides how long the value is kept.
/// <code>static readonly Stored&lt;int&gt; spinsToday = Stored.ForDay("totalSpinToday");</code>
/// </summary>
public static class Stored
{
    /// <summary>
    /// Declares a value that is stored in the player's save under the given key. It is also part of the cloud save, and
    /// is deleted when the player starts a new game. A change of the value alone causes no upload, unless
    /// <c>UnsentChanges</c> counts its key as progress.
    /// </summary>
    public static Stored<T> ForPlayer<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => PlayerValues.Instance);

    /// <summary>Declares a number that is stored in the player's save under the given key. The default is 0.</summary>
    public static Stored<int> ForPlayer(string key) => ForPlayer(key, 0);

    /// <summary>
    /// Declares a value that is stored in the player's save under the given key and reset to its default every day.
    /// </summary>
    public static Stored<T> ForDay<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => PlayerValues.Instance.DailyValues);

    /// <summary>
    /// Declares a number that is stored in the player's save under the given key and reset to 0 every day.
    /// </summary>
    public static Stored<int> ForDay(string key) => ForDay(key, 0);

    /// <summary>
    /// Declares a value that is stored on this computer under the given key and applies to all players, such as the
    /// volume or the language.
    /// </summary>
    public static Stored<T> ForComputer<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => ComputerValues.Instance);

    /// <summary>
    /// Declares a value that is kept only in memory, until the game is closed. It starts with the default value.
    /// </summary>
    public static Stored<T> ForSession<T>(string key, T defaultValue) =>
        new(key, defaultValue, static () => Singletons.Get<SessionValues>());
}

/// <summary>Stores values as text by key.</summary>
interface IValueStore
{
    /// <summary>Returns the text that is stored under the given key, or null if there is none.</summary>
    string? Find(string key);

    /// <summary>
    /// Stores a string under the given key, or deletes the stored one if <paramref name="text"/> is null.
    /// </summary>
    void Set(string key, string? text);
}

/// <summary>Keeps values in memory until the game ends.</summary>
sealed class SessionValues : IValueStore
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
