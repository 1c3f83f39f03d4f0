using System.Text.Encodings.Web;
using System.Text.Json.Nodes;
using Tolvane.QV.Battle;
using Tolvane.QV.Data;
using Tolvane.QV.Levels;

if (args is ["--read", var file])
{
    var level = JsonNode.Parse(StringToolbox.Base64ZipDecodeString(File.ReadAllText(file)))!;
    Console.WriteLine(
        level.ToJsonString(new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping })
    );
    return 0;
}

var content = ContentFolder.Find();
var workshop = new StageBuilder(
    content.Read<ListEnemy>("data/gameEnemies.json"),
    new(content.Read<List<Strength>>("levels/team.json")),
    content.ReadCrafts()
);
List<LevelModel> stages;
try
{
    stages = content
        .ReadRecipes("levels/recipes")
        .SelectMany(recipe => Enumerable.Range(1, 10).Select(id => (recipe, id)))
        .AsParallel()
        .AsOrdered()
        .Select(stage => Build(stage.recipe, stage.id))
        .ToList();
}
catch (AggregateException e)
    when (e.InnerExceptions.All(static error => error is FormatException or InvalidDataException))
{
    // One mistake in a recipe often affects several stages.
    foreach (var message in e.InnerExceptions.Select(static error => error.Message).Distinct())
        Console.Error.WriteLine(message);
    return 1;
}
var repeatedZone = stages
    .CountBy(static stage => stage.zoneId)
    .FirstOrDefault(static zone => zone.Value > StageId.StagesPerZone);
if (repeatedZone.Value > 0)
{
    Console.Error.WriteLine($"Several recipes have the zone {repeatedZone.Key}. Give each its own.");
    return 1;
}
Output[] outputs =
[
    .. stages.Select(stage => Packed($"Level_{stage.zoneId}_{stage.id}", stage)),
    .. content
        .Read<List<SpecialLevel>>("levels/special.json")
        .Select(special => Packed(special.file, workshop.Build(special))),
    new("data/ListAllLevel.json", LevelList.Write(stages), Packed: false),
];

if (args.Contains("--check"))
{
    var stale = outputs.Where(output => !content.IsUpToDate(output)).Select(output => output.File).ToList();
    Console.WriteLine(
        stale.Count == 0
            ? "All level files match their recipes."
            : $"Run this tool without --check to update these files: {string.Join(", ", stale)}"
    );
    return stale.Count == 0 ? 0 : 1;
}

foreach (var output in outputs)
    content.Write(output);
Report.Print(stages, workshop);
return 0;

LevelModel Build(Recipe recipe, int id)
{
    try
    {
        return workshop.Build(recipe, id);
    }
    catch (FormatException e)
    {
        throw new FormatException($"Zone {recipe.zone}: {e.Message}", e);
    }
}

static Output Packed(string name, LevelModel stage) =>
    new($"data/Level/{name}.txt", CompactJson.Write(stage), Packed: true);
