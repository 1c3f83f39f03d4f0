using System.Globalization;

namespace Tolvane.QV.Platform;

/// <summary>
/// The text of the game in the player's language, by localisation key. The files in content/texts contain all text in
/// Chinese and English. Each other language has a file in content/texts/languages. Text that is missing there appears
/// in English.
/// </summary>
public static class Texts
{
    static readonly Dictionary<string, Dictionary<string, string>> textsByKey = [];
    static Dictionary<string, string> translations = [];
    static string folder = "";

    /// <summary>
    /// The code of the current language, such as "zh" or "de". To change it, call <see cref="SetLanguage"/>.
    /// </summary>
    public static string Language { get; private set; } = "zh";

    /// <summary>Raised when the language has changed.</summary>
    public static event Action? LanguageChanged;

    /// <summary>The number format of the current language. Don't use it for numbers that are stored or sent.</summary>
    public static NumberFormatInfo NumberFormat { get; private set; } = NumberFormatInfo.InvariantInfo;

    /// <summary>
    /// Called with the localisation key and the localised text each time the game requests it. Null by default, because
    /// only tests and translation tools need it.
    /// </summary>
    public static Action<string, string>? OnTextUsed { get; set; }

    /// <summary>Loads all localised text from a folder.</summary>
    public static void Load(string folderPath)
    {
        folder = folderPath;
        textsByKey.Clear();
        foreach (var (topic, entries) in OriginalTexts)
        foreach (var (key, texts) in entries)
            if (!textsByKey.TryAdd(key, texts))
                Log.Error($"The text '{key}' is defined twice, the second time in {topic}.json");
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
        LanguageChanged.NotifyAll(static handler => handler());
    }

    static void LoadTranslation()
    {
        var file = Path.Combine(folder, "languages", Language + ".json");
        translations = File.Exists(file) ? Read<string>(file) : [];
        NumberFormat = new()
        {
            // An empty separator would throw an exception, and the game could not start.
            NumberDecimalSeparator = Find("number_decimals") is { Length: > 0 } separator ? separator : ".",
            NumberGroupSeparator = Find("number_thousands") ?? ",",
        };
    }

    /// <summary>
    /// Returns whether a localisation key, such as "hero_level", has a translation in the current language. Throws an
    /// exception if the key is unknown.
    /// </summary>
    public static bool HasTranslation(string textKey) =>
        translations.ContainsKey(textKey) || textsByKey[textKey].ContainsKey(Language);

    /// <summary>
    /// The Chinese and English text of each file. The key of each entry is the file name, and its value contains the
    /// strings by localisation key and then by language. "note" contains a hint for translators instead of a language.
    /// </summary>
    public static IEnumerable<KeyValuePair<string, Dictionary<string, Dictionary<string, string>>>> OriginalTexts =>
        Directory
            .EnumerateFiles(folder, "*.json")
            .Order(StringComparer.Ordinal)
            .Select(static file =>
                KeyValuePair.Create(Path.GetFileNameWithoutExtension(file), Read<Dictionary<string, string>>(file))
            );

    /// <summary>
    /// Returns the text for a localisation key, such as "hero_level", in the current language, or in English if it is
    /// not translated. Returns null if neither exists.
    /// </summary>
    public static string? Find(string textKey)
    {
        if (!textsByKey.TryGetValue(textKey, out var texts))
            return null;
        var text =
            translations.GetValueOrDefault(textKey)
            ?? texts.GetValueOrDefault(Language)
            ?? texts.GetValueOrDefault("en");
        if (text is not null)
            OnTextUsed?.Invoke(textKey, text);
        return text;
    }

    /// <summary>Returns a date and time in the format of the current language.</summary>
    public static string Localize(DateTime time) => time.ToString(Localize("date_time"), CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns the text for a localisation key, such as "hero_level", in the current language, or in English if it is
    /// not translated. If neither exists, returns the key itself, so that the gap is visible.
    /// </summary>
    public static string Localize(string textKey) => Find(textKey) ?? textKey;

    /// <summary>
    /// Returns the text for a localisation key, such as "hero_level", in the current language, and inserts
    /// <paramref name="values"/> into its placeholders. If there are too few values, returns the text with its
    /// placeholders.
    /// </summary>
    public static string Localize(string textKey, params object[] values)
    {
        var text = Localize(textKey);
        try
        {
            var filled = string.Format(NumberFormat, text, values);
            OnTextUsed?.Invoke(textKey, filled);
            return filled;
        }
        catch (FormatException)
        {
            Log.ErrorOnce($"Cannot fill the placeholders of the text '{textKey}' with {values.Length} values");
            return text;
        }
    }

    /// <summary>
    /// Returns the text with an invisible character after each separator in links and paths, so that lines can end
    /// there. Links and paths contain no spaces, so they could otherwise be wider than the window.
    /// </summary>
    public static string AllowLineBreaks(string text) =>
        string.Concat(
            text.Select(static letter =>
                letter is '/' or '\\' or '?' or '&' or '=' ? $"{letter}{Grapheme.BreakOpportunity}" : $"{letter}"
            )
        );
}
