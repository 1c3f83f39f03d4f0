using System.Text.Json.Nodes;

namespace Tolvane.QV.Publishing;

/// <summary>
/// The check for missing translations before a release. During development, missing texts are shown in English.
/// </summary>
static class Translations
{
    /// <summary>Throws an exception that lists the missing texts, if there are any.</summary>
    public static void Check()
    {
        var terms = Directory
            .EnumerateFiles(Repository.GetPath("content", "texts"), "*.json")
            .SelectMany(ReadKeys)
            .ToArray();
        var gaps =
            from file in Directory.EnumerateFiles(Repository.GetPath("content", "texts", "languages"))
            let missing = terms.Except(ReadKeys(file)).ToArray()
            where missing.Length > 0
            select $"  {Path.GetFileName(file)}: {string.Join(", ", missing)}";
        var list = string.Join('\n', gaps);
        if (list != "")
            throw new InvalidDataException(
                $"Cannot publish a release, because these texts are not translated:\n{list}"
            );
    }

    static IEnumerable<string> ReadKeys(string file) =>
        JsonNode.Parse(File.ReadAllText(file))!.AsObject().Select(static term => term.Key);
}
