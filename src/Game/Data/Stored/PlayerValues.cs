namespace Tolvane.QV.Data;

/// <summary>The named values of the save. They are read once, and written at the end of the frame like all rows.</summary>
public sealed class PlayerValues : IValueStore
{
    /// <summary>Names those that end with the day.</summary>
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

    /// <summary>Everything, for the cloud copy.</summary>
    public IEnumerable<KeyValuePair<string, string>> All => all.Where(static entry => entry.Value is not null)!;
    internal IValueStore DailyValues { get; }

    public string? Find(string key) => all.GetValueOrDefault(key);

    public void Set(string key, string? text)
    {
        if (Find(key) == text)
            return;
        all[key] = text;
        PlayerManager.GetInstance().SaveRow(new GamePropertyDB { pKey = key, pValue = text });
    }

    /// <summary>Forgets what belonged to the day, so that each value is as fresh as its declaration says.</summary>
    public void ClearDaily()
    {
        foreach (var key in daily)
            Set(key, null);
        daily.Clear();
        Set(DailyKeysKey, null);
    }

    sealed class DayValues(PlayerValues values) : IValueStore
    {
        /// <summary>What isn't named is of a day that nobody knows, from an early version or a repaired save.</summary>
        public string? Find(string key) => values.daily.Contains(key) ? values.Find(key) : null;

        public void Set(string key, string? text)
        {
            if (values.daily.Add(key))
                values.Set(DailyKeysKey, string.Join('\n', values.daily));
            values.Set(key, text);
        }
    }
}
