namespace Tolvane.QV.Battle;

/// <summary>
/// A cache of the levels that were loaded so far. All callers share the same objects, so copy a level before you change
/// it.
/// </summary>
public sealed class MapManager
{
    const int LastEarlyKilometre = 10;
    const int StagesPerZone = StageId.StagesPerZone;
    readonly Dictionary<string, LevelModel> dictAllLevel = [];

    public static MapManager GetInstance() => Singletons.Get<MapManager>();

    /// <summary>
    /// Returns the level of a stage and loads it if necessary. Returns null if <paramref name="entry"/> is null.
    /// </summary>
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

    /// <summary>
    /// Returns the campaign level that the endless mode uses at a distance. Beyond 10 kilometres, it is chosen at
    /// random.
    /// </summary>
    /// <param name="kmGo">The distance in kilometres.</param>
    public LevelModel? GetEndLessLevel(int kmGo)
    {
        var (zone, stage) =
            kmGo <= LastEarlyKilometre
                ? (2, Math.Max(1, kmGo % (StagesPerZone + 1)))
                : (3, GameRandom.Range(1, 20) % StagesPerZone + 1);
        return GetLevel(Game.listLevelSave.GetLevel(zone, stage));
    }
}
