using System.Net;

namespace Tolvane.QV.DevTools;

/// <summary>
/// The page with all messages for translators. For each message, it shows the original, an example from the game and
/// links to the pictures that contain it.
/// </summary>
sealed class TranslatorPage
{
    const int MaxPicturesPerText = 3;
    readonly Dictionary<string, (string Example, List<string> Pictures)> usages = [];

    public TranslatorPage() => Texts.OnTextUsed = OnTextShown;

    /// <summary>
    /// The file name of the current screenshot. Text that the game shows from now on is linked to this file.
    /// </summary>
    public string CurrentScreenshot { get; set; } = "";

    void OnTextShown(string term, string text)
    {
        var pictures = usages.GetValueOrDefault(term).Pictures ?? [];
        if (pictures.Count < MaxPicturesPerText && !pictures.Contains(CurrentScreenshot))
            pictures.Add(CurrentScreenshot);
        usages[term] = (text, pictures);
    }

    /// <summary>Stops recording the text that the game shows. Returns the web page for translators as HTML.</summary>
    public string FinishPage()
    {
        Texts.OnTextUsed = null;
        return $$"""
            <!doctype html><meta charset="utf-8"><title>Ringwall: texts</title>
            <style>body{font:16px sans-serif;background:#34285a;color:#fff1d4}td,th{text-align:left;vertical-align:top;padding:6px 12px;border-top:1px solid #6a5a9a}a{color:#ffd84a}.gap{background:#8a3040}code{color:#b9a8e8}</style>
            <h1>{{GameLanguage.Selected.NativeName}}</h1>
            <p>Red lines are not translated yet. The game shows them in English.</p>
            <table><tr><th>Key<th>English<th>Chinese<th>{{GameLanguage.Selected.NativeName}}<th>Example from the game<th>Pictures</tr>
            {{string.Join(
                '\n',
                Texts.OriginalTexts.Select(topic =>
                    $"<tr><th colspan=6>{topic.Key}</tr>\n{string.Join('\n', topic.Value.Select(entry => CreateRow(entry.Key, entry.Value)))}"
                )
            )}}
            </table>
            """;
    }

    string CreateRow(string term, Dictionary<string, string> texts)
    {
        var (example, pictures) = usages.GetValueOrDefault(term, ("", []));
        string[] cells =
        [
            $"<code>{term}</code>",
            .. new[]
            {
                texts["en"],
                texts["zh"],
                Texts.Localize(term),
                $"{example} {texts.GetValueOrDefault("note")}",
            }.Select(static text => WebUtility.HtmlEncode(text).Replace("\n", "<br>")),
            string.Join(
                ", ",
                pictures.Select(static picture =>
                    $"<a href=\"{picture}\">{Path.GetFileNameWithoutExtension(picture)}</a>"
                )
            ),
        ];
        return $"<tr{(Texts.HasTranslation(term) ? "" : " class=gap")}>{string.Concat(cells.Select(static cell => $"<td>{cell}"))}</tr>";
    }
}
