using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tolvane.QV.Roster;

/// <summary>
/// A recipe for a list of records that share most of their values. Each record combines the fields in "all", the fields
/// in "by" for its own kind, and its own fields. Its "stats" are factors for the values in the table "rows" (or the
/// table that "rows" of its kind names), which has a row for each star.
/// </summary>
sealed class Recipe(JsonObject source)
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

    public static Recipe Load(string name) =>
        new(
            JsonNode
                .Parse(
                    File.ReadAllText($"content/roster/{name}.json"),
                    null,
                    new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
                )!
                .AsObject()
        );

    /// <summary>Returns the records of heroes or allies.</summary>
    public JsonArray Characters() =>
        new([
            .. Records()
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
    public JsonArray Items() =>
        new([
            .. Records()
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

    IEnumerable<JsonObject> Records() => source["records"]!.AsArray().Select(own => Record(own!.AsObject()));

    JsonObject Record(JsonObject own)
    {
        var record = new JsonObject();
        Add(record, source["all"]!.AsObject());
        foreach (var (field, kinds) in source["by"]?.AsObject() ?? [])
            if (own[field] is { } kind && kinds![kind.ToString()] is JsonObject shared)
                Add(record, shared);
        Add(record, own);
        if (record["skillList"] is JsonArray skills)
            record["skillList"] = Skills(skills);
        record["evolutionList"] = Rows(
            (string?)Take(record, "rows") ?? "rows",
            Take(record, "stats")?.AsObject() ?? [],
            (int?)Take(record, "stars") ?? int.MaxValue
        );
        return Named(record, "{id}", own[source["id"]!.ToString()]!.ToString());
    }

    JsonArray Skills(JsonArray own) =>
        new([
            .. own.Select(
                (skill, index) =>
                {
                    var record = new JsonObject { ["skillID"] = index + 1 };
                    Add(record, source["skill"]!.AsObject());
                    Add(record, skill!.AsObject());
                    return Named(record, "{n}", (index + 1).ToString());
                }
            ),
        ]);

    /// <summary>Returns a row of values for each star.</summary>
    /// <param name="table">The name of the table with the common values.</param>
    /// <param name="stats">The factor for each value. A value that the table lacks is the factor itself.</param>
    /// <param name="count">The maximum number of rows.</param>
    JsonArray Rows(string table, JsonObject stats, int count) =>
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
                            row[stat] = Scaled(row[stat], factor!);
                            if (row["_levelUpModel"]?[stat] is { } growth)
                                row["_levelUpModel"]![stat] = Scaled(growth, factor!);
                        }
                        return row;
                    }
                ),
        ]);

    static JsonNode Scaled(JsonNode? value, JsonNode factor) =>
        JsonValue.Create(Math.Round(((double?)value ?? 1) * (double)factor, 3));

    /// <summary>Copies all fields to a record. Nested objects are merged.</summary>
    static void Add(JsonObject record, JsonObject more)
    {
        foreach (var (field, value) in more)
            if (record[field] is JsonObject old && value is JsonObject inner)
                Add(old, inner);
            else
                record[field] = value?.DeepClone();
    }

    /// <summary>Removes a field from a record and returns its value, or null.</summary>
    static JsonNode? Take(JsonObject record, string field)
    {
        record.Remove(field, out var value);
        return value;
    }

    static JsonObject Named(JsonObject record, string place, string name) =>
        JsonNode.Parse(record.ToJsonString().Replace(place, name))!.AsObject();
}
