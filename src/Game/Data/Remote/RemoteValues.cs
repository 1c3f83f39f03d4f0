namespace Tolvane.QV.Data;

/// <summary>
/// Reads remote values by key. A number that is negative, invalid or too large is replaced by the default, because a
/// wrong factor would affect all balances.
/// </summary>
/// <param name="read">Returns the text of a value, or null if it isn't set.</param>
/// <param name="keep">Whether to store the values for the next run.</param>
sealed class RemoteValues(Func<string, string?> read, bool keep)
{
    /// <summary>
    /// Returns a whole number, or <paramref name="otherwise"/> if it is missing, negative or invalid.
    /// </summary>
    public int GetInt(string key, int otherwise) => (int)GetNumber(key, otherwise, int.MaxValue);

    /// <summary>
    /// Returns a number, or <paramref name="otherwise"/> if it is missing, negative, invalid or above
    /// <paramref name="most"/>.
    /// </summary>
    public float GetFloat(string key, float otherwise, float most = 100) => (float)GetNumber(key, otherwise, most);

    /// <summary>Returns whether a number is greater than 0.</summary>
    public bool IsPositive(string key, int otherwise) => GetInt(key, otherwise) > 0;

    /// <summary>Returns whether a number is 1.</summary>
    public bool IsOne(string key, int otherwise) => GetInt(key, otherwise) == 1;

    /// <summary>Returns a text, or <paramref name="otherwise"/> if it is missing.</summary>
    public string GetText(string key, string otherwise) => KeepValue(key, read(key) ?? otherwise);

    double GetNumber(string key, double otherwise, double most)
    {
        var given = read(key);
        var number = given is null ? otherwise : InvariantText.ParseNumber(given) ?? double.NaN;
        if (!(number >= 0 && number <= most))
        {
            Log.Error($"Remote value {key} is invalid, using {otherwise} instead: {given}");
            number = otherwise;
        }
        KeepValue(key, InvariantText.Format(number));
        return number;
    }

    string KeepValue(string key, string value)
    {
        if (keep)
            Settings.Set(key, value);
        return value;
    }
}
