using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tolvane.QV.Platform;

/// <summary>Records as JSON: public fields and read-write properties by their exact names, enumerations by name or number.</summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyFields = true,
        IgnoreReadOnlyProperties = true,
        WriteIndented = true,
        NewLine = "\n",
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RemoveIgnored, CheckRanges } },
    };

    /// <summary>Newer games and servers may say more than this one knows, and write numbers as texts.</summary>
    static readonly JsonSerializerOptions lenient = new(options)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Skip,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
    };

    static readonly JsonSerializerOptions oneLine = new(options)
    {
        WriteIndented = false,
        IgnoreReadOnlyProperties = false,
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), options);

    /// <summary>Without blanks and breaks, for texts that travel inside others.</summary>
    public static string WriteCompact(object record) => JsonSerializer.Serialize(record, record.GetType(), oneLine);

    /// <summary>An unknown member or a wrong value is an error that names the source and the place in it.</summary>
    public static T Read<T>(string text, string source = "text") => (T)Read(typeof(T), text, source);

    public static object Read(Type type, string text, string source = "text") => Read(type, text, source, options);

    /// <summary>A record that came over the network: only what it says wrongly is an error.</summary>
    public static object ReadLenient(Type type, string text, string source = "text") =>
        Read(type, text, source, lenient);

    static object Read(Type type, string text, string source, JsonSerializerOptions options)
    {
        try
        {
            return JsonSerializer.Deserialize(text, type, options)
                ?? throw new InvalidDataException($"{source}: nothing there");
        }
        catch (JsonException e)
        {
            throw new InvalidDataException(
                $"{source}({e.LineNumber + 1},{e.BytePositionInLine + 1}) {e.Path}: {e.Message.Split(" Path: ")[0]}",
                e
            );
        }
    }

    static void CheckRanges(JsonTypeInfo type)
    {
        var ofAll = type.Type.GetCustomAttribute<WithinAttribute>();
        foreach (var member in type.Properties)
            if (member.Set is { } set && IsNumber(member.PropertyType) && (Own(member) ?? ofAll) is { } range)
                member.Set = (record, value) =>
                {
                    var number = Convert.ToDouble(value, CultureInfo.InvariantCulture);
                    if (number >= range.Min && number <= range.Max)
                        set(record, value);
                    else
                        throw new JsonException(
                            string.Create(
                                CultureInfo.InvariantCulture,
                                $"{number} is not {(range.Max < double.MaxValue ? $"from {range.Min} to {range.Max}" : $"{range.Min} or more")}"
                            )
                        );
                };

        static WithinAttribute? Own(JsonPropertyInfo member) =>
            member.AttributeProvider?.GetCustomAttributes(typeof(WithinAttribute), false) is [WithinAttribute own, ..]
                ? own
                : null;
        static bool IsNumber(Type type) =>
            !type.IsEnum && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.Decimal;
    }

    /// <summary>What a row keeps out of its table is no part of the record.</summary>
    static void RemoveIgnored(JsonTypeInfo type)
    {
        foreach (
            var member in type
                .Properties.Where(member =>
                    member.AttributeProvider?.IsDefined(typeof(SQLite.IgnoreAttribute), true) == true
                )
                .ToList()
        )
            type.Properties.Remove(member);
    }
}
