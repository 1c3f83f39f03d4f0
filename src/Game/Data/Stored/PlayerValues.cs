namespace Tolvane.QV.Data;

/// <summary>
/// The values in the save that are stored by key. They are loaded once, and changes are written at the end of the
/// frame.
/// </summary>
public sealed class PlayerValues : IValueStore
{
    /// <summary>The key of the value that lists the keys of all daily values.</summary>
    const string DailyKeysKey = "day.values";

    readonly Dictionary<string, string?> all = [];
    readonly HashSet<string> daily;

    public PlayerValues()
    {
        foreach (var row in PlayerManager.GetInstance().ds.connection.Table<GamePropertyDB>())
            all[row.pKey ?? ""] = row.pValue;
        daily = [.. (Find(DailyKeysKey) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries)];
        DailyValues = new DayValues(this);
    }

    public static PlayerValues Instance => Singletons.Get<PlayerValues>();

    /// <summary>All values, for the cloud copy.</summary>
    public IEnumerable<KeyValuePair<string, string>> All => all.Where(static entry => entry.Value is not null)!;

    /// <summary>The values that are reset each day.</summary>
    internal IValueStore DailyValues { get; }

    public string? Find(string key) => all.GetValueOrDefault(key);

    public void Set(string key, string? text)
    {
        if (Find(key) == text)
            return;
        all[key] = text;
        PlayerManager.GetInstance().SaveRow(new GamePropertyDB { pKey = key, pValue = text });
    }

    /// <summary>Deletes all daily values, so that they return their defaults again.</summary>
    public void ClearDaily()
    {
        foreach (var key in daily)
            Set(key, null);
        daily.Clear();
        Set(DailyKeysKey, null);
    }

    sealed class DayValues(PlayerValues values) : IValueStore
    {
        /// <summary>
        /// Returns a daily value. A value that isn't in the list of daily keys is ignored, because its day is unknown.
        /// It may come from an early version or a repaired save.
        /// </summary>
        public string? Find(string key) => values.daily.Contains(key) ? values.Find(key) : null;

        public void Set(string key, string? text)
        {
            if (values.daily.Add(key))
                values.Set(DailyKeysKey, string.Join('\n', values.daily));
            values.Set(key, text);
        }
    }
}
