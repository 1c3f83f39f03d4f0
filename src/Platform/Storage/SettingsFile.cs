using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tolvane.QV.Platform;

/// <summary>
/// The file with the <see cref="Settings"/>. Players may edit it, so each value is read separately. A wrong comma or
/// missing quotation marks don't affect the other values.
/// </summary>
sealed partial class SettingsFile : IDisposable
{
    readonly AutoSavedFile file;
    readonly SortedDictionary<string, string> values = [];
    long changes;

    public SettingsFile()
    {
        file = SaveFolder.Track(new(SaveFolder.GetPath("settings.json"), () => changes, () => values));
        if (file.ExistingContent is not { } content)
            return;
        // Windows PowerShell writes UTF-16. The reader detects that.
        using var reader = new StreamReader(new MemoryStream(content));
        Read(reader.ReadToEnd());
    }

    public string? Find(string key) => values.GetValueOrDefault(key);

    public void Set(string key, string? value)
    {
        if (Find(key) == value)
            return;
        if (value == null)
            values.Remove(key);
        else
            values[key] = value;
        changes++;
    }

    public void Dispose() => file.Dispose();

    void Read(string text)
    {
        foreach (Match pair in PairPattern().Matches(text))
            if (ParseValue(pair.Groups["key"].Value) is { } key && ParseValue(pair.Groups["value"].Value) is { } value)
                values[key] = value;
        // Only the game and the player write to this file, so any text that remains is damage.
        if (PairPattern().Replace(text, "").Trim('{', '}', ',', ' ', '\t', '\r', '\n') is not "")
            file.BackUpDamagedFile("it contains invalid text");
        else if (!text.TrimEnd().EndsWith('}'))
            file.BackUpDamagedFile("its end is missing");
    }

    /// <summary>
    /// Parses a single JSON value and returns it as a string without quotation marks. Returns null if the value is null
    /// or an invalid string.
    /// </summary>
    static string? ParseValue(string json)
    {
        if (!json.StartsWith('"'))
            return json == "null" ? null : json;
        try
        {
            return JsonSerializer.Deserialize<string>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    [GeneratedRegex("""(?<key>"(?:[^"\\\r\n]|\\.)*")\s*:\s*(?<value>"(?:[^"\\\r\n]|\\.)*"|[-+.:/\w]+)""")]
    private static partial Regex PairPattern();
}
