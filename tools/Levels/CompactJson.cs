using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tolvane.QV.Levels;

/// <summary>A JSON serialiser that omits members with their default value. This keeps the level files small.</summary>
static class CompactJson
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Converters = { new JsonStringEnumConverter() },
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutDefaults } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, options);

    static void LeaveOutDefaults(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.CreateObject is null)
            return;
        var fresh = type.CreateObject();
        foreach (var member in type.Properties)
        {
            var usual = member.Get?.Invoke(fresh);
            member.ShouldSerialize = (_, value) => value is ICollection list ? list.Count > 0 : !Equals(value, usual);
        }
    }
}
