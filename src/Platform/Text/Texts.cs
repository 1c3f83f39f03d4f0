namespace Tolvane.QV.Platform;

/// <summary>The texts that players read, by term and language. They lie in content/texts, one term with all its languages a line.</summary>
public static class Texts
{
    static readonly Dictionary<string, Dictionary<string, string>> terms = [];

    /// <summary>Code of the language in use, such as "zh" or "en".</summary>
    public static string Language { get; private set; } = "zh";
    public static event Action? Changed;

    public static void Load(string folder)
    {
        terms.Clear();
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal))
            try
            {
                foreach (var (term, texts) in Json.Read<Dictionary<string, Dictionary<string, string>>>(File.ReadAllText(file), Path.GetFileName(file)))
                    if (!terms.TryAdd(term, texts)) Log.Error($"{Path.GetFileName(file)}: term '{term}' stands twice");
            }
            catch (InvalidDataException e) { Log.Error(e.Message); }
    }
    public static IReadOnlyCollection<string> Terms => terms.Keys;
    public static bool Has(string language) => terms.Values.Any(t => t.ContainsKey(language));
    public static void Use(string language)
    {
        if (Language == language) return;
        Language = language;
        Changed?.Invoke();
    }

    /// <summary>The text in the current language, else the English one, else none.</summary>
    public static string? Find(string term) => terms.TryGetValue(term, out var texts) ? texts.GetValueOrDefault(Language) ?? texts.GetValueOrDefault("en") : null;
    /// <summary>The text, or the term itself so that a gap can be seen.</summary>
    public static string Of(string term) => Find(term) ?? term;
    public static string Of(string term, params object[] values) => string.Format(System.Globalization.CultureInfo.InvariantCulture, Of(term), values);
}
