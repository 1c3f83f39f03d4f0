namespace Tolvane.QV.Data;

/// <summary>
/// The player's results on the stages of the campaign. A zone has ten stages, and a city has three zones.
/// </summary>
public sealed class GameStageManager
{
    const int StagesPerZone = StageId.StagesPerZone;
    const int ZonesPerCity = StageId.ZonesPerCity;

    /// <summary>The last result of <see cref="GetTotalStar()"/>.</summary>
    public int TotalStar;

    /// <summary>
    /// The zone that the player last opened on the map, or the player's current zone if none was opened yet.
    /// </summary>
    public int curZonePlay
    {
        get => field > 0 ? field : Player.zoneID;
        set;
    }

    static Database Database => PlayerManager.GetInstance().CurrentDatabase;

    public static GameStageManager GetInstance() => Singletons.Get<GameStageManager>();

    /// <summary>Returns the player's result on a stage, or null if the stage is still locked.</summary>
    public GameStageDBModel? GetGameStage(int zoneID, int stageID) =>
        Database.Table<GameStageDBModel>().FirstOrDefault(stage => stage.zoneID == zoneID && stage.stageID == stageID);

    public void SaveGameStage(GameStageDBModel _gameStage)
    {
        if (_gameStage.id == 0)
            _gameStage.id = GetGameStage(_gameStage.zoneID, _gameStage.stageID)?.id ?? 0;
        PlayerManager.GetInstance().SaveRow(_gameStage);
    }

    /// <summary>Unlocks a stage. If it is already unlocked, its result stays unchanged.</summary>
    public void UnlockStage(int zoneId, int stage)
    {
        if (GetGameStage(zoneId, stage) == null)
            SaveGameStage(new() { zoneID = zoneId, stageID = stage });
    }

    /// <summary>Returns the number of stars that the player has won in the campaign.</summary>
    public int GetTotalStar() => TotalStar = Database.ExecuteScalar<int>("select sum(numbStar) from GameStageDBModel");

    /// <summary>Returns the number of stars that the player has won in a zone.</summary>
    public int GetTotalStar(int zoneID) =>
        Database.ExecuteScalar<int>("select sum(numbStar) from GameStageDBModel where zoneID = ?", zoneID);

    /// <summary>
    /// Returns the number of stars that the player has won in a zone, like <see cref="GetTotalStar(int)"/>.
    /// </summary>
    public int GetStarOnZone(int zoneID) => GetTotalStar(zoneID);

    /// <summary>Returns the stage after the given one, or null after the last stage.</summary>
    public LevelSaveModel? GetNextLevel(int stageId, int zoneID) =>
        Game.listLevelSave.GetLevel(stageId < StagesPerZone ? zoneID : zoneID + 1, stageId % StagesPerZone + 1);

    /// <summary>Returns whether the player has won a stage.</summary>
    public bool CheckLevelPass(int zoneID, int stageID) => GetGameStage(zoneID, stageID) is { numbStar: > 0 };

    /// <summary>
    /// Returns whether the player has won at least the given number of stars on every stage of a city.
    /// </summary>
    /// <param name="cityID">The number of the city, from 1.</param>
    public bool CheckLevelPassStar(int cityID, int star) => CountStagesWithStars(cityID, star) >= StageId.StagesPerCity;

    /// <summary>
    /// Returns the lowest number of stars, from 1 to 3, that the player has on any stage of a city. If the player
    /// hasn't won all stages of the city, the result is also 1. The first city has the index 0.
    /// </summary>
    public int GetCityStars(int cityIndex) =>
        CheckLevelPassStar(cityIndex + 1, 3) ? 3
        : CheckLevelPassStar(cityIndex + 1, 2) ? 2
        : 1;

    /// <summary>
    /// Returns how many stages of a city the player has won with at least <paramref name="minStars"/> stars. The first
    /// city has the number 1.
    /// </summary>
    public int CountStagesWithStars(int cityNumber, int minStars)
    {
        var last = Math.Max(cityNumber, 1) * ZonesPerCity;
        var first = last - ZonesPerCity + 1;
        return Database
            .Table<GameStageDBModel>()
            .Count(stage => stage.zoneID >= first && stage.zoneID <= last && stage.numbStar >= minStars);
    }

    /// <summary>
    /// Moves a player who has won the last stage of a zone to the start of the next one. Returns false and changes
    /// nothing if the player hasn't won that stage or there is no next zone.
    /// </summary>
    public static bool TryEnterNextZone(PlayerDataModel player)
    {
        if (player.stageID < StagesPerZone || player.zoneID >= GameConstant.maxZone)
            return false;
        player.zoneID++;
        player.stageID = 0;
        return true;
    }

    /// <summary>
    /// Corrects the player's zone and stage according to the furthest stage in the save. If a zone was added to the game
    /// after the player had won all stages, the player continues there.
    /// </summary>
    public void CheckGameStage()
    {
        var stages = Database
            .Table<GameStageDBModel>()
            .OrderByDescending(stage => stage.zoneID)
            .ThenByDescending(stage => stage.stageID);
        if (stages.FirstOrDefault() is not { } top || PlayerManager.GetInstance().playerdata is not { } player)
            return;
        player.zoneID = top.zoneID;
        player.stageID = top.numbStar > 0 ? top.stageID : top.stageID - 1;
        if (TryEnterNextZone(player))
            UnlockStage(player.zoneID, 1);
    }
}
