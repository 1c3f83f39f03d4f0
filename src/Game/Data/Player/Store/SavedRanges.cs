namespace Tolvane.QV.Data;

/// <summary>Brings what no game ever wrote back into the range in which the rules can work with it. A sound save stays as it is.</summary>
public static class SavedRanges
{
    const string Player = nameof(PlayerDataModel);
    const string Stage = nameof(GameStageDBModel);
    const int Stars = 3;
    const int HeroLevels = 400;
    const int AllyLevels = 300;
    const int ItemLevels = 350;
    const int Evolutions = 8;
    const int AllyEvolutions = 4;

    public static IReadOnlyList<(string Table, double Most, string[] Columns)> All { get; } =
    [
        (Player, double.MaxValue, ["money", "reSearchPoint", "scrap", "token"]),
        (
            Player,
            int.MaxValue,
            ["diamond", "stamina", "raidTicket", "goldenStar", "pvpEnergy", "pvpPoint", "loginDay", "stageID"]
        ),
        (Player, GameConstant.maxZone, ["zoneID"]),
        (Stage, Stars, ["numbStar"]),
        (nameof(MainHeroesDBModel), HeroLevels, ["level"]),
        (nameof(AllyHeroesDBModel), AllyLevels, ["level"]),
        (nameof(ItemsDBModel), ItemLevels, ["level"]),
        (nameof(MainHeroesDBModel), Evolutions, ["evolutionLevel"]),
        (nameof(AllyHeroesDBModel), AllyEvolutions, ["evolutionLevel"]),
        (nameof(ItemsDBModel), Evolutions, ["evolutionLevel"]),
    ];

    public static void Keep(Database save)
    {
        // The furthest stage decides where the player stands, so one that doesn't exist can't be moved to another's place.
        save.Execute(
            $"delete from {Stage} where zoneID not between 1 and ? or stageID not between 1 and ?",
            GameConstant.maxZone,
            StagePlace.StagesOfZone
        );
        foreach (var (table, most, columns) in All)
        foreach (var column in columns)
            save.Execute(
                $"update {table} set {column} = min(max({column}, 0), ?1) where {column} not between 0 and ?1",
                most
            );
    }
}
