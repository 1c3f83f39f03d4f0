namespace Tolvane.QV.Battle;

/// <summary>The levels that were loaded so far. Everybody gets the same record.</summary>
public sealed class MapManager
{
    const int LastNear = 10;
    const int StagesOfZone = StageId.StagesPerZone;
    readonly Dictionary<string, LevelModel> dictAllLevel = [];

    public static MapManager GetInstance() => Singletons.Get<MapManager>();

    public LevelModel? GetLevel(LevelSaveModel? entry)
    {
        if (entry is null)
            return null;
        if (dictAllLevel.TryGetValue(entry.levelJsonPath, out var level))
            return level;
        return dictAllLevel[entry.levelJsonPath] = FileUtils.LoadTextEncodeFile<LevelModel>(
            "Level/" + entry.levelJsonPath.Replace(".json", "", StringComparison.Ordinal)
        );
    }

    /// <summary>The stage that the endless mode borrows at a distance.</summary>
    public LevelModel? GetEndLessLevel(int kmGo)
    {
        var (zone, stage) =
            kmGo <= LastNear
                ? (2, Math.Max(1, kmGo % (StagesOfZone + 1)))
                : (3, GameRandom.Range(1, 20) % StagesOfZone + 1);
        return GetLevel(Game.listLevelSave.GetLevel(zone, stage));
    }
}
