using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tolvane.QV.Platform;

/// <summary>
/// Converts objects to JSON and back. Public fields and writable properties are included under their exact names. Enum
/// values can be read by name or by number.
/// </summary>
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
        TypeInfoResolver = new DefaultJsonTypeInfoResolver
        {
            Modifiers = { ExcludeIgnoredMembers, EnforceRanges, NameCoordinates },
        },
    };

    /// <summary>
    /// The options for data from the network. Other games and servers may add members and enum values, write numbers as
    /// strings, and write strings such as IDs and dates as numbers.
    /// </summary>
    static readonly JsonSerializerOptions lenient = CreateLenientOptions();

    static readonly JsonSerializerOptions oneLine = new(options)
    {
        WriteIndented = false,
        IgnoreReadOnlyProperties = false,
    };

    static JsonSerializerOptions CreateLenientOptions()
    {
        var lenient = new JsonSerializerOptions(options)
        {
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Skip,
            NumberHandling = JsonNumberHandling.AllowReadingFromString,
            Converters = { new NumberToStringConverter() },
        };
        // The first suitable converter is used, so this one replaces the strict one.
        lenient.Converters.Insert(0, new LenientEnumConverterFactory());
        return lenient;
    }

    /// <summary>Converts an object to JSON with line breaks and indentation.</summary>
    public static string Serialize(object value) => JsonSerializer.Serialize(value, value.GetType(), options);

    /// <summary>Converts an object to JSON on one line, including read-only properties.</summary>
    public static string SerializeCompact(object value) => JsonSerializer.Serialize(value, value.GetType(), oneLine);

    /// <summary>
    /// Converts JSON to an object of the given type. <paramref name="source"/> names the origin of the text in error
    /// messages, such as a file.
    /// </summary>
    /// <exception cref="InvalidDataException">
    /// The text contains an unknown member or an invalid value. The message includes its position.
    /// </exception>
    public static T Read<T>(string json, string source = "text") => (T)Read(typeof(T), json, source);

    /// <inheritdoc cref="Read{T}(string, string)"/>
    public static object Read(Type type, string json, string source = "text") => Read(type, json, source, options);

    /// <summary>
    /// Converts JSON from the network to an object of the given type. Unlike
    /// <see cref="Read{T}(string, string)">Read</see>, this ignores unknown members and accepts strings instead of
    /// numbers and numbers instead of strings. An unknown enum name, such as a kind of reward from a later version of
    /// the game, becomes -1. <paramref name="source"/> names the origin of the text in error messages.
    /// </summary>
    public static object ReadLenient(Type type, string json, string source = "text") =>
        Read(type, json, source, lenient);

    static object Read(Type type, string json, string source, JsonSerializerOptions options)
    {
        try
        {
            return JsonSerializer.Deserialize(json, type, options)
                ?? throw new InvalidDataException($"{source}: the value is null");
        }
        catch (JsonException e)
        {
            throw new InvalidDataException(
                $"{source}({e.LineNumber + 1},{e.BytePositionInLine + 1}) {e.Path}: {e.Message.Split(" Path: ")[0]}",
                e
            );
        }
    }

    /// <summary>
    /// Makes the JSON reader reject numbers outside the range given by the <see cref="WithinAttribute"/> of a member.
    /// </summary>
    static void EnforceRanges(JsonTypeInfo type)
    {
        var typeRange = type.Type.GetCustomAttribute<WithinAttribute>();
        foreach (var member in type.Properties)
            if (member.Set is { } set && IsNumber(member.PropertyType) && (FindRange(member) ?? typeRange) is { } range)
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

        static WithinAttribute? FindRange(JsonPropertyInfo member) =>
            member.AttributeProvider?.GetCustomAttributes(typeof(WithinAttribute), false)
                is [WithinAttribute attribute, ..]
                ? attribute
                : null;
        static bool IsNumber(Type type) =>
            !type.IsEnum && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.Decimal;
    }

    /// <summary>Names the coordinates of a vector "x" and "y", as in the design data.</summary>
    static void NameCoordinates(JsonTypeInfo type)
    {
        if (type.Type == typeof(Vector2))
            foreach (var coordinate in type.Properties)
                coordinate.Name = coordinate.Name.ToLowerInvariant();
    }

    /// <summary>
    /// Excludes members with SQLite's [Ignore] attribute from JSON, because the database doesn't store them either.
    /// </summary>
    static void ExcludeIgnoredMembers(JsonTypeInfo type)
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

    /// <summary>Accepts numbers for members of the type string.</summary>
    sealed class NumberToStringConverter : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? Encoding.UTF8.GetString(reader.ValueSpan) : reader.GetString();

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value);
    }

    /// <summary>Creates a <see cref="LenientEnumConverter{T}"/> for each enum.</summary>
    sealed class LenientEnumConverterFactory : JsonConverterFactory
    {
        public override bool CanConvert(Type typeToConvert) => typeToConvert.IsEnum;

        public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(LenientEnumConverter<>).MakeGenericType(typeToConvert))!;
    }

    /// <summary>Reads enum values by name or by number. Unknown names become -1.</summary>
    sealed class LenientEnumConverter<T> : JsonConverter<T>
        where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            Enum.TryParse<T>(Encoding.UTF8.GetString(reader.ValueSpan), ignoreCase: true, out var value)
                ? value
                : (T)Enum.ToObject(typeof(T), -1);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }
}
