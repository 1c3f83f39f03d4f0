namespace Tolvane.QV.Data;

/// <summary>Limits the values in a save to valid ranges, in case the file was damaged or manipulated.</summary>
public static class ValidRanges
{
    const string PlayerTable = nameof(PlayerDataModel);
    const string StageTable = nameof(GameStageDBModel);

    /// <summary>The number of gems that replaces a negative one.</summary>
    const int DefaultGems = 100;
    const int MaxStars = 3;
    const int MaxHeroLevel = 400;
    const int MaxAllyLevel = 300;
    const int MaxItemLevel = 350;
    const int MaxEvolution = 8;
    const int MaxAllyEvolution = 4;

    /// <summary>The columns to check, with their table and their highest valid value. The lowest is always 0.</summary>
    public static IReadOnlyList<(string Table, double Max, string[] Columns)> All { get; } =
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

    /// <summary>
    /// Corrects all invalid values in a save, such as negative balances. A valid save stays unchanged.
    /// </summary>
    public static void Enforce(Database save)
    {
        // The furthest stage decides how far the player has come. Delete invalid stages, because a corrected number
        // could match another stage.
        save.Execute(
            $"delete from {StageTable} where zoneID not between 1 and ? or stageID not between 1 and ?",
            GameConstant.maxZone,
            StageId.StagesPerZone
        );
        save.Execute($"update {PlayerTable} set diamond = ? where diamond < 0", DefaultGems);
        foreach (var (table, max, columns) in All)
        foreach (var column in columns)
            save.Execute(
                $"update {table} set {column} = min(max({column}, 0), ?1) where {column} not between 0 and ?1",
                max
            );
    }
}
