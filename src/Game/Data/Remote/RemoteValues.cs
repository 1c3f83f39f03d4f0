namespace Tolvane.QV.Data;

/// <summary>
/// Reads remote values by key. A number that is negative, invalid or too large is replaced by the default, because a
/// wrong factor would affect all balances.
/// </summary>
/// <param name="findText">Returns the text of a value, or null if it isn't set.</param>
/// <param name="stores">Whether to store the values for the next run.</param>
sealed class RemoteValues(Func<string, string?> findText, bool stores)
{
    /// <summary>
    /// Returns the remote setting with the given key as a whole number. If it is missing, negative or invalid, returns
    /// the default value.
    /// </summary>
    public int GetInt(string key, int defaultValue) => (int)GetNumber(key, defaultValue, int.MaxValue);

    /// <summary>
    /// Returns the remote setting with the given key as a number. If it is missing, negative, invalid or above
    /// <paramref name="max"/>, returns the default value.
    /// </summary>
    public float GetFloat(string key, float defaultValue, float max = 100) => (float)GetNumber(key, defaultValue, max);

    /// <summary>
    /// Returns whether the remote setting with the given key is greater than 0. If it is missing or invalid, the
    /// default value is used instead.
    /// </summary>
    public bool IsPositive(string key, int defaultValue) => GetInt(key, defaultValue) > 0;

    /// <summary>
    /// Returns whether the remote setting with the given key is 1. If it is missing or invalid, the default value is
    /// used instead.
    /// </summary>
    public bool IsOne(string key, int defaultValue) => GetInt(key, defaultValue) == 1;

    /// <summary>
    /// Returns the text of the remote setting with the given key, or the default value if it is missing.
    /// </summary>
    public string GetText(string key, string defaultValue) => KeepValue(key, findText(key) ?? defaultValue);

    double GetNumber(string key, double defaultValue, double max)
    {
        var text = findText(key);
        var number = text is null ? defaultValue : InvariantText.ParseNumber(text) ?? double.NaN;
        if (!(number >= 0 && number <= max))
        {
            Log.Error($"Remote value {key} is invalid, using {defaultValue} instead: {text}");
            number = defaultValue;
        }
        KeepValue(key, InvariantText.Format(number));
        return number;
    }

    string KeepValue(string key, string value)
    {
        if (stores)
            Settings.Set(key, value);
        return value;
    }
}
