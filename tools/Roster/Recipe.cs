using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tolvane.QV.Roster;

/// <summary>
/// A list of records that share most of their values. A record starts with "all", takes what "by" holds for its own kind,
/// then its own fields; its "stats" scale the common evolution "rows" (or the table that its kind names), and a stat that no row has is the same in each.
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

    static void Add(JsonObject record, JsonObject more)
    {
        foreach (var (field, value) in more)
            if (record[field] is JsonObject old && value is JsonObject inner)
                Add(old, inner);
            else
                record[field] = value?.DeepClone();
    }

    static JsonNode? Take(JsonObject record, string field)
    {
        record.Remove(field, out var value);
        return value;
    }

    static JsonObject Named(JsonObject record, string place, string name) =>
        JsonNode.Parse(record.ToJsonString().Replace(place, name))!.AsObject();
}
