namespace Tolvane.QV.Data;

/// <summary>
/// Reads typed values by key and, if asked to, keeps the value in use for the next run. What is no number, or none that
/// anybody can have meant, counts as not given: one factor without a bound would reach every balance.
/// </summary>
sealed class RemoteValues(Func<string, string?> read, bool keep)
{
    public int Int(string key, int otherwise) => (int)Number(key, otherwise, int.MaxValue);

    public float Float(string key, float otherwise, float most = 100) => (float)Number(key, otherwise, most);

    public bool Positive(string key, int otherwise) => Int(key, otherwise) > 0;

    public bool One(string key, int otherwise) => Int(key, otherwise) == 1;

    public string Text(string key, string otherwise) => Kept(key, read(key) ?? otherwise);

    double Number(string key, double otherwise, double most)
    {
        var given = read(key);
        var number = given is null ? otherwise : StoredText.Number(given) ?? double.NaN;
        if (!(number >= 0 && number <= most))
        {
            Log.Error($"The remote value {key} is not used: {given}");
            number = otherwise;
        }
        Kept(key, StoredText.Of(number));
        return number;
    }

    string Kept(string key, string value)
    {
        if (keep)
            Settings.Set(key, value);
        return value;
    }
}
