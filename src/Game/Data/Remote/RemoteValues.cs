using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>Reads typed values by key and, if asked to, keeps the value in use for the next run.</summary>
sealed class RemoteValues(Func<string, string, string> read, bool keep)
{
    public int Int(string key, int otherwise) =>
        int.TryParse(Text(key, otherwise.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public float Float(string key, float otherwise) =>
        float.TryParse(Text(key, otherwise.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public bool Positive(string key, int otherwise) => Int(key, otherwise) > 0;
    public bool One(string key, int otherwise) => Int(key, otherwise) == 1;

    public string Text(string key, string otherwise)
    {
        var value = read(key, otherwise);
        if (keep) Settings.SetString(key, value);
        return value;
    }
}
