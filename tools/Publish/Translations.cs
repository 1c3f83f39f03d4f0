using System.Text.Json.Nodes;

namespace Tolvane.QV.Publishing;

/// <summary>While a text is new, players of other languages read it in English. A release waits for the translators.</summary>
static class Translations
{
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
                $"A release speaks every language, and these texts aren't translated:\n{list}"
            );
    }

    static IEnumerable<string> Terms(string file) =>
        JsonNode.Parse(File.ReadAllText(file))!.AsObject().Select(static term => term.Key);
}
