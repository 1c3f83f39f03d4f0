namespace Tolvane.QV.Data;

/// <summary>Named dates from which countdowns run.</summary>
public static class TimeCounterDBAssets
{
    public static void SetTimeCounterDate(string _value, string dbKeys) => PlayerValues.Instance.Set(dbKeys, _value);

    /// <summary>The stored date; the first question stores the present time, and so does one that finds a date in the future.</summary>
    public static string GetDateCounter(string dbKeys)
    {
        if (PlayerValues.Instance.Find(dbKeys) is { } stored && SavedDate.IsPast(stored, Device.Now, out _)) return stored.Trim();
        var now = SavedDate.Text(Device.Now);
        SetTimeCounterDate(now, dbKeys);
        return now;
    }
}
