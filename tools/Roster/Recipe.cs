using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tolvane.QV.Roster;

/// <summary>
/// A recipe for a list of records that share most of their values. Each record combines the fields in "all", the fields
/// in "by" for its own kind, and its own fields. Its "stats" are factors for the values in the table "rows" (or the
/// table that "rows" of its kind names), which has a row for each star.
/// </summary>
sealed class Recipe(JsonObject source, string file)
{
    static readonly string[] characterStats =
    [
        "damage",
        "atkRate",
        "crit",
        "critRate",
        "blood",
        "armor",
        "atkRange",
        "percentEffect",
        "regain",
        "slow",
        "stun",
    ];

    public static Recipe Load(string name)
    {
        var file = $"content/roster/{name}.json";
        var options = new JsonDocumentOptions
        {
            CommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
        };
        try
        {
            return new(JsonNode.Parse(File.ReadAllText(file), null, options)!.AsObject(), file);
        }
        catch (JsonException e)
        {
            var message = e.Message.Split(" LineNumber: ")[0];
            throw new InvalidDataException($"{file}({e.LineNumber + 1},{e.BytePositionInLine + 1}): {message}", e);
        }
    }

    /// <summary>Returns the records of heroes or allies.</summary>
    public JsonArray CreateCharacters() =>
        new([
            .. CreateRecords()
                .Select(record =>
                {
                    foreach (var stat in characterStats)
                        if (record["evolutionList"]![0]![stat] is { } value)
                            record[stat] = value.DeepClone();
                    if (record["listPassive"] is JsonArray passives)
                        record["Passive"] = passives[0]!.DeepClone();
                    return record;
                }),
        ]);

    /// <summary>Returns the records of items.</summary>
    public JsonArray CreateItems() =>
        new([
            .. CreateRecords()
                .Select(record =>
                {
                    var first = record["evolutionList"]![0]!;
                    if (first["damage"] is { } damage)
                    {
                        record["damage"] = damage.DeepClone();
                        record["lvUpDamage"] = first["_levelUpModel"]!["damage"]!.DeepClone();
                    }
                    if (first["atkRate"] is { } rate)
                        record["atkRate"] = rate.DeepClone();
                    return record;
                }),
        ]);

    IEnumerable<JsonObject> CreateRecords() =>
        source["records"]!
            .AsArray()
            .Select(
                (own, index) =>
                {
                    try
                    {
                        return CreateRecord(own!.AsObject());
                    }
                    // For example, a member is missing or repeated, or contains text instead of a number.
                    catch (Exception e)
                    {
                        throw new InvalidDataException($"{file}, record {index + 1}: {e.Message}", e);
                    }
                }
            );

    JsonObject CreateRecord(JsonObject own)
    {
        var record = new JsonObject();
        Merge(record, source["all"]!.AsObject());
        foreach (var (field, kinds) in source["by"]?.AsObject() ?? [])
            if (own[field] is { } kind)
                Merge(
                    record,
                    kinds![kind.ToString()]?.AsObject() ?? throw new FormatException($"There is no {field} '{kind}'.")
                );
        Merge(record, own);
        if (record["skillList"] is JsonArray skills)
            record["skillList"] = CreateSkills(skills);
        record["evolutionList"] = CreateRows(
            (string?)Take(record, "rows") ?? "rows",
            Take(record, "stats")?.AsObject() ?? [],
            (int?)Take(record, "stars") ?? int.MaxValue
        );
        return ReplacePlaceholder(record, "{id}", own[source["id"]!.ToString()]!.ToString());
    }

    JsonArray CreateSkills(JsonArray own) =>
        new([
            .. own.Select(
                (skill, index) =>
                {
                    var record = new JsonObject { ["skillID"] = index + 1 };
                    Merge(record, source["skill"]!.AsObject());
                    Merge(record, skill!.AsObject());
                    return ReplacePlaceholder(record, "{n}", (index + 1).ToString());
                }
            ),
        ]);

    /// <summary>Returns a row of values for each star.</summary>
    /// <param name="table">The name of the table with the common values.</param>
    /// <param name="stats">The factor for each value. A value that the table lacks is the factor itself.</param>
    /// <param name="count">The maximum number of rows.</param>
    JsonArray CreateRows(string table, JsonObject stats, int count) =>
        new([
            .. source[table]!
                .AsArray()
                .Take(count)
                .Select(
                    (shared, index) =>
                    {
                        var row = shared!.DeepClone().AsObject();
                        row.Insert(0, "evolutionID", index + 1);
                        foreach (var (stat, factor) in stats)
                        {
                            row[stat] = Scale(row[stat], factor!);
                            if (row["_levelUpModel"]?[stat] is { } growth)
                                row["_levelUpModel"]![stat] = Scale(growth, factor!);
                        }
                        return row;
                    }
                ),
        ]);

    static JsonNode Scale(JsonNode? value, JsonNode factor) =>
        JsonValue.Create(Math.Round(((double?)value ?? 1) * (double)factor, 3));

    /// <summary>Copies all fields to a record. Nested objects are merged.</summary>
    static void Merge(JsonObject record, JsonObject more)
    {
        foreach (var (field, value) in more)
            if (record[field] is JsonObject old && value is JsonObject inner)
                Merge(old, inner);
            else
                record[field] = value?.DeepClone();
    }

    /// <summary>Removes a field from a record and returns its value, or null.</summary>
    static JsonNode? Take(JsonObject record, string field)
    {
        record.Remove(field, out var value);
        return value;
    }

    static JsonObject ReplacePlaceholder(JsonObject record, string place, string name) =>
        JsonNode.Parse(record.ToJsonString().Replace(place, name))!.AsObject();
}
