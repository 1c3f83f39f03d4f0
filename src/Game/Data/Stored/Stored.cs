namespace Tolvane.QV.Data;

/// <summary>
/// Declares values that outlive the screen that shows them: once, beside the feature that owns them. The declaration says
/// whose a value is, and with that how long it lasts.
/// <code>static readonly Stored&lt;int&gt; spinsToday = Stored.Daily("totalSpinToday");</code>
/// </summary>
public static class Stored
{
    /// <summary>The player's: a part of the save and of its cloud copy, gone with a new game.</summary>
    public static Stored<T> Player<T>(string key, T otherwise) =>
        new(key, otherwise, static () => PlayerValues.Instance);

    public static Stored<int> Player(string key) => Player(key, 0);

    /// <summary>The player's, and <paramref name="fresh"/> again with each new day.</summary>
    public static Stored<T> Daily<T>(string key, T fresh) =>
        new(key, fresh, static () => PlayerValues.Instance.DailyValues);

    public static Stored<int> Daily(string key) => Daily(key, 0);

    /// <summary>This computer's, whoever plays: sound, language, picture, addresses.</summary>
    public static Stored<T> Computer<T>(string key, T otherwise) =>
        new(key, otherwise, static () => ComputerValues.Instance);

    /// <summary>Forgotten when the game starts again.</summary>
    public static Stored<T> Run<T>(string key, T otherwise) =>
        new(key, otherwise, static () => Singletons.Get<RunValues>());
}

/// <summary>Where values are kept, as texts.</summary>
interface IValueStore
{
    string? Find(string key);

    /// <summary>Null forgets the value.</summary>
    void Set(string key, string? text);
}

sealed class RunValues : IValueStore
{
    readonly Dictionary<string, string?> all = [];

    public string? Find(string key) => all.GetValueOrDefault(key);

    public void Set(string key, string? text) => all[key] = text;
}

sealed class ComputerValues : IValueStore
{
    public static readonly ComputerValues Instance = new();

    public string? Find(string key) => Settings.Find(key);

    public void Set(string key, string? text) => Settings.Set(key, text);
}
