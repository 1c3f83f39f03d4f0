namespace Tolvane.QV.Data;

/// <summary>
/// Reads typed values by key and, if asked to, keeps the value in use for the next run. What is no number, or none that
/// anybody can have meant, counts as not given: one factor without a bound would reach every balance.
/// </summary>
sealed class RemoteValues(Func<string, string?> read, bool keep)
{
    public int GetInt(string key, int otherwise) => (int)GetNumber(key, otherwise, int.MaxValue);

    public float GetFloat(string key, float otherwise, float most = 100) => (float)GetNumber(key, otherwise, most);

    public bool IsPositive(string key, int otherwise) => GetInt(key, otherwise) > 0;

    public bool IsOne(string key, int otherwise) => GetInt(key, otherwise) == 1;

    public string GetText(string key, string otherwise) => Remember(key, read(key) ?? otherwise);

    double GetNumber(string key, double otherwise, double most)
    {
        var given = read(key);
        var number = given is null ? otherwise : InvariantText.ParseNumber(given) ?? double.NaN;
        if (!(number >= 0 && number <= most))
        {
            Log.Error($"The remote value {key} is not used: {given}");
            number = otherwise;
        }
        Remember(key, InvariantText.Format(number));
        return number;
    }

    string Remember(string key, string value)
    {
        if (keep)
            Settings.Set(key, value);
        return value;
    }
}
