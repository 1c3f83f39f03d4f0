namespace Tolvane.QV.Data;

/// <summary>Brings what no game ever wrote back into the range in which the rules can work with it. A sound save stays as it is.</summary>
public static class ValidRanges
{
    const string PlayerTable = nameof(PlayerDataModel);
    const string StageTable = nameof(GameStageDBModel);
    const int MaxStars = 3;
    const int MaxHeroLevel = 400;
    const int MaxAllyLevel = 300;
    const int MaxItemLevel = 350;
    const int MaxEvolution = 8;
    const int MaxAllyEvolution = 4;

    public static IReadOnlyList<(string Table, double Most, string[] Columns)> All { get; } =
    [
        (PlayerTable, double.MaxValue, ["money", "reSearchPoint", "scrap", "token"]),
        (
            PlayerTable,
            int.MaxValue,
            ["diamond", "stamina", "raidTicket", "goldenStar", "pvpEnergy", "pvpPoint", "loginDay", "stageID"]
        ),
        (PlayerTable, GameConstant.maxZone, ["zoneID"]),
        (StageTable, MaxStars, ["numbStar"]),
        (nameof(MainHeroesDBModel), MaxHeroLevel, ["level"]),
        (nameof(AllyHeroesDBModel), MaxAllyLevel, ["level"]),
        (nameof(ItemsDBModel), MaxItemLevel, ["level"]),
        (nameof(MainHeroesDBModel), MaxEvolution, ["evolutionLevel"]),
        (nameof(AllyHeroesDBModel), MaxAllyEvolution, ["evolutionLevel"]),
        (nameof(ItemsDBModel), MaxEvolution, ["evolutionLevel"]),
    ];

    public static void Enforce(Database save)
    {
        // The furthest stage decides where the player stands, so one that doesn't exist can't be moved to another's place.
        save.Execute(
            $"delete from {StageTable} where zoneID not between 1 and ? or stageID not between 1 and ?",
            GameConstant.maxZone,
            StageId.StagesPerZone
        );
        foreach (var (table, most, columns) in All)
        foreach (var column in columns)
            save.Execute(
                $"update {table} set {column} = min(max({column}, 0), ?1) where {column} not between 0 and ?1",
                most
            );
    }
}
