using System.Xml;

namespace Tolvane.QV.Frame;

/// <summary>Texts by term, for code that wants the term itself where there is no text.</summary>
public sealed class Lang
{
    public string curLanguage => GameLanguage.Stored.Name;
    /// <summary>Filled by <see cref="setLanguageWeb"/>.</summary>
    public Dictionary<string, string> Strings { get; private set; } = [];

    public static Lang getInstance() => Singletons.Get<Lang>();

    public string getString(string name)
    {
        if (Texts.Find(name) is { } text) return text;
        Log.ErrorOnce($"The specified string does not exist: {name}");
        return name;
    }
    /// <summary>Only names of the language list are taken.</summary>
    public void setLanguage(string language) => GameLanguage.Find(language)?.Use();

    /// <summary>Reads one language of an XML table, which may come from outside: nothing that it refers to is loaded.</summary>
    public void setLanguageWeb(string xmlText, string language)
    {
        Strings = [];
        using var reader = XmlReader.Create(new StringReader(xmlText), new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        var document = new XmlDocument { XmlResolver = null };
        document.Load(reader);
        if (document.DocumentElement![language] is not { } texts) { Log.Error($"The specified language does not exist: {language}"); return; }
        foreach (var entry in texts.ChildNodes.OfType<XmlElement>()) Strings[entry.GetAttribute("name")] = entry.InnerText;
    }
}
