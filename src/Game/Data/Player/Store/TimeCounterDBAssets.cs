using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>Named dates from which countdowns run.</summary>
public static class TimeCounterDBAssets
{
    public static void SetTimeCounterDate(string _value, string dbKeys) => PlayerValues.Instance.Set(dbKeys, _value);

    /// <summary>The stored date; the first question stores the present time.</summary>
    public static string GetDateCounter(string dbKeys)
    {
        if (PlayerValues.Instance.Find(dbKeys) is { } stored) return stored.Trim();
        var now = Device.Now.ToString(GameConstant.dateTimeFormat, CultureInfo.InvariantCulture);
        SetTimeCounterDate(now, dbKeys);
        return now;
    }
}
