namespace Tolvane.QV.Data;

/// <summary>The player's results on the campaign's stages: ten in a zone, three zones in a city.</summary>
public sealed class GameStageManager
{
    const int StagesPerZone = StageId.StagesPerZone;
    const int ZonesPerCity = StageId.ZonesPerCity;

    /// <summary>The sum that <see cref="GetTotalStar()"/> last found.</summary>
    public int TotalStar;

    /// <summary>The zone at which the player looked last; the furthest until he has looked at one.</summary>
    public int curZonePlay
    {
        get => field > 0 ? field : Player.zoneID;
        set;
    }

    static Database Database => PlayerManager.GetInstance().CurrentDatabase;

    public static GameStageManager GetInstance() => Singletons.Get<GameStageManager>();

    public GameStageDBModel? GetGameStage(int zoneID, int stageID) =>
        Database.Table<GameStageDBModel>().FirstOrDefault(stage => stage.zoneID == zoneID && stage.stageID == stageID);

    public void SaveGameStage(GameStageDBModel _gameStage)
    {
        if (_gameStage.id == 0)
            _gameStage.id = GetGameStage(_gameStage.zoneID, _gameStage.stageID)?.id ?? 0;
        PlayerManager.GetInstance().SaveRow(_gameStage);
    }

    /// <summary>Opens a stage; one that was already played keeps its result.</summary>
    public void UnlockStage(int zoneId, int stage)
    {
        if (GetGameStage(zoneId, stage) == null)
            SaveGameStage(new() { zoneID = zoneId, stageID = stage });
    }

    public int GetTotalStar() => TotalStar = Database.ExecuteScalar<int>("select sum(numbStar) from GameStageDBModel");

    public int GetTotalStar(int zoneID) =>
        Database.ExecuteScalar<int>("select sum(numbStar) from GameStageDBModel where zoneID = ?", zoneID);

    public int GetStarOnZone(int zoneID) => GetTotalStar(zoneID);

    /// <summary>The stage after this one; null after the last.</summary>
    public LevelSaveModel? GetNextLevel(int stageId, int zoneID) =>
        Game.listLevelSave.GetLevel(stageId < StagesPerZone ? zoneID : zoneID + 1, stageId % StagesPerZone + 1);

    public bool CheckLevelPass(int zoneID, int stageID) => GetGameStage(zoneID, stageID) is { numbStar: > 0 };

    /// <summary>Whether every stage of a city has so many stars.</summary>
    public bool CheckLevelPassStar(int cityID, int star) => CountStages(cityID, star) >= StageId.StagesPerCity;

    /// <summary>Of a won city: as many as its poorest stage has.</summary>
    public int GetCityStars(int city) =>
        CheckLevelPassStar(city + 1, 3) ? 3
        : CheckLevelPassStar(city + 1, 2) ? 2
        : 1;

    /// <summary>How many of its stages have them.</summary>
    public int CountStages(int cityID, int star)
    {
        var last = Math.Max(cityID, 1) * ZonesPerCity;
        var first = last - ZonesPerCity + 1;
        return Database
            .Table<GameStageDBModel>()
            .Count(stage => stage.zoneID >= first && stage.zoneID <= last && stage.numbStar >= star);
    }

    /// <summary>Brings the player row in line with the furthest stored stage.</summary>
    public void CheckGameStage()
    {
        var stages = Database
            .Table<GameStageDBModel>()
            .OrderByDescending(stage => stage.zoneID)
            .ThenByDescending(stage => stage.stageID);
        if (stages.FirstOrDefault() is not { } top || PlayerManager.GetInstance().playerdata is not { } player)
            return;
        var won = top.numbStar > 0;
        var zoneDone = won && top.stageID == StagesPerZone;
        // Later versions added zones behind these; whoever had finished them was left without a next stage.
        if (zoneDone && top.zoneID is 18 or 21 or 24 or 27 or 30)
            UnlockStage(top.zoneID + 1, 1);
        var next = zoneDone && top.zoneID < GameConstant.maxZone && (player.zoneID != top.zoneID || top.zoneID == 18);
        player.stageID =
            next ? 0
            : won ? top.stageID
            : top.stageID - 1;
        player.zoneID = next ? top.zoneID + 1 : top.zoneID;
    }
}
