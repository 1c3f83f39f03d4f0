using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>
/// The texts that players read, by term. In content/texts each term stands in Chinese and English; every other language
/// has a file of its own in content/texts/languages, and English where that has a gap.
/// </summary>
public static class Texts
{
    static readonly Dictionary<string, Dictionary<string, string>> terms = [];
    static Dictionary<string, string> translations = [];
    static string folder = "";

    /// <summary>Code of the language in use, such as "zh" or "de".</summary>
    public static string Language { get; private set; } = "zh";
    public static event Action? Changed;

    /// <summary>How the language writes numbers. What is stored or sent is written the same everywhere instead.</summary>
    public static NumberFormatInfo NumberFormat { get; private set; } = NumberFormatInfo.InvariantInfo;

    /// <summary>Hears every text that is read, with its term and its places filled: for checks and for translators.</summary>
    public static Action<string, string>? OnTextUsed { get; set; }

    public static void Load(string from)
    {
        folder = from;
        terms.Clear();
        foreach (var (topic, its) in Topics)
        foreach (var (term, texts) in its)
            if (!terms.TryAdd(term, texts))
                Log.Error($"{topic}: term '{term}' stands twice");
        LoadTranslation();
    }

    static Dictionary<string, T> Read<T>(string file)
    {
        try
        {
            return Json.Read<Dictionary<string, T>>(File.ReadAllText(file), Path.GetFileName(file));
        }
        catch (InvalidDataException e)
        {
            Log.Error(e.Message);
            return [];
        }
    }

    public static void SetLanguage(string language)
    {
        if (Language == language)
            return;
        Language = language;
        LoadTranslation();
        Changed.NotifyAll(static heard => heard());
    }

    static void LoadTranslation()
    {
        var file = Path.Combine(folder, "languages", Language + ".json");
        translations = File.Exists(file) ? Read<string>(file) : [];
        NumberFormat = new()
        {
            NumberDecimalSeparator = Find("number_decimals") ?? ".",
            NumberGroupSeparator = Find("number_thousands") ?? ",",
        };
    }

    /// <summary>Whether the current language has words of its own for it.</summary>
    public static bool HasTranslation(string term) =>
        translations.ContainsKey(term) || terms[term].ContainsKey(Language);

    /// <summary>The originals as they lie in their files. A "note" tells translators what can't be seen.</summary>
    public static IEnumerable<KeyValuePair<string, Dictionary<string, Dictionary<string, string>>>> Topics =>
        Directory
            .EnumerateFiles(folder, "*.json")
            .Order(StringComparer.Ordinal)
            .Select(static file =>
                KeyValuePair.Create(Path.GetFileNameWithoutExtension(file), Read<Dictionary<string, string>>(file))
            );

    /// <summary>The text in the current language, else the English one, else none.</summary>
    public static string? Find(string term)
    {
        if (!terms.TryGetValue(term, out var texts))
            return null;
        var text =
            translations.GetValueOrDefault(term) ?? texts.GetValueOrDefault(Language) ?? texts.GetValueOrDefault("en");
        if (text is not null)
            OnTextUsed?.Invoke(term, text);
        return text;
    }

    /// <summary>A day and time as the language writes them.</summary>
    public static string Localize(DateTime time) => time.ToString(Localize("date_time"), CultureInfo.InvariantCulture);

    /// <summary>The text, or the term itself so that a gap can be seen.</summary>
    public static string Localize(string term) => Find(term) ?? term;

    public static string Localize(string term, params object[] values)
    {
        var text = Localize(term);
        try
        {
            var filled = string.Format(NumberFormat, text, values);
            OnTextUsed?.Invoke(term, filled);
            return filled;
        }
        catch (FormatException)
        {
            Log.ErrorOnce($"text '{term}' has places that {values.Length} values don't fill");
            return text;
        }
    }
}
