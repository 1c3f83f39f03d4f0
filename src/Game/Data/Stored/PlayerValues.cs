namespace Tolvane.QV.Data;

/// <summary>
/// The values in the save that are stored by key. They are loaded once, and changes are written at the end of the
/// frame.
/// </summary>
public sealed class PlayerValues : IValueStore
{
    /// <summary>The key of the value that lists the keys of all daily values.</summary>
    const string DailyKeysKey = "day.values";

    readonly Dictionary<string, string?> textsByKey = [];
    readonly HashSet<string> dailyKeys;

    public PlayerValues()
    {
        foreach (var row in PlayerManager.GetInstance().ds.connection.Table<GamePropertyDB>())
            textsByKey[row.pKey ?? ""] = row.pValue;
        dailyKeys = [.. (Find(DailyKeysKey) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries)];
        DailyValues = new DayValues(this);
    }

    public static PlayerValues Instance => Singletons.Get<PlayerValues>();

    /// <summary>All values, for the cloud copy.</summary>
    public IEnumerable<KeyValuePair<string, string>> All => textsByKey.Where(static entry => entry.Value is not null)!;

    /// <summary>The player's stored values that are reset every day.</summary>
    internal IValueStore DailyValues { get; }

    public string? Find(string key) => textsByKey.GetValueOrDefault(key);

    public void Set(string key, string? text)
    {
        if (Find(key) == text)
            return;
        textsByKey[key] = text;
        PlayerManager.GetInstance().SaveRow(new GamePropertyDB { pKey = key, pValue = text });
    }

    /// <summary>
    /// Deletes the stored values that belong to the current day, so that they return to their defaults. Called when a
    /// new day starts.
    /// </summary>
    public void ClearDaily()
    {
        foreach (var key in dailyKeys)
            Set(key, null);
        dailyKeys.Clear();
        Set(DailyKeysKey, null);
    }

    sealed class DayValues(PlayerValues values) : IValueStore
    {
        /// <summary>
        /// Returns the text that <see cref="Set"/> has stored under the given key today, or null if there is none.
        /// </summary>
        public string? Find(string key) => values.dailyKeys.Contains(key) ? values.Find(key) : null;

        public void Set(string key, string? text)
        {
            if (values.dailyKeys.Add(key))
                values.Set(DailyKeysKey, string.Join('\n', values.dailyKeys));
            values.Set(key, text);
        }
    }
}
