using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tolvane.QV.Roster;

/// <summary>
/// A compact but readable layout for JSON files. Short records are on one line, and long ones are broken
/// into filled lines.
/// </summary>
static class Layout
{
    const int MaxWidth = 180;
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Writes a data file.</summary>
    /// <param name="name">The path relative to content/data, without the extension.</param>
    public static void Save(string name, JsonNode data) =>
        File.WriteAllText($"content/data/{name}.json", Format(data, "") + "\n");

    static string Format(JsonNode? node, string indent)
    {
        var line = FormatLine(node);
        if (indent.Length + line.Length <= MaxWidth)
            return line;
        var next = indent + "  ";
        return node switch
        {
            JsonObject data =>
                $"{{\n{next}{string.Join(",\n" + next, FillLines(data.Select(field => $"\"{field.Key}\": {Format(field.Value, next)}")))}\n{indent}}}",
            JsonArray list =>
                $"[\n{next}{string.Join(",\n" + next, list.Select(entry => Format(entry, next)))}\n{indent}]",
            _ => line,
        };
    }

    /// <summary>Joins fields to lines of up to the maximum width.</summary>
    static IEnumerable<string> FillLines(IEnumerable<string> fields)
    {
        var line = "";
        foreach (var field in fields)
            if (line == "")
                line = field;
            else if (line.Length + field.Length < MaxWidth - 20 && !line.Contains('\n') && !field.Contains('\n'))
                line += ", " + field;
            else
            {
                yield return line;
                line = field;
            }
        yield return line;
    }

    static string FormatLine(JsonNode? node) =>
        node switch
        {
            JsonObject { Count: > 0 } data =>
                $"{{ {string.Join(", ", data.Select(field => $"\"{field.Key}\": {FormatLine(field.Value)}"))} }}",
            JsonArray list => $"[{string.Join(", ", list.Select(FormatLine))}]",
            null => "null",
            _ => node.ToJsonString(plain),
        };
}
