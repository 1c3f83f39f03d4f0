using System.Text.Json.Nodes;

namespace Tolvane.QV.Publishing;

/// <summary>
/// The check for missing translations before a release. During development, missing texts are shown in English.
/// </summary>
static class Translations
{
    /// <summary>Throws an exception that lists the missing texts, if there are any.</summary>
    public static void Complete()
    {
        var terms = Directory.EnumerateFiles(Repository.At("content", "texts"), "*.json").SelectMany(Terms).ToArray();
        var gaps =
            from file in Directory.EnumerateFiles(Repository.At("content", "texts", "languages"))
            let missing = terms.Except(Terms(file)).ToArray()
            where missing.Length > 0
            select $"  {Path.GetFileName(file)}: {string.Join(", ", missing)}";
        var list = string.Join('\n', gaps);
        if (list != "")
            throw new InvalidDataException(
                $"Cannot publish a release, because these texts are not translated:\n{list}"
            );
    }

    static IEnumerable<string> Terms(string file) =>
        JsonNode.Parse(File.ReadAllText(file))!.AsObject().Select(static term => term.Key);
}
