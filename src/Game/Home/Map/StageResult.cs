namespace Tolvane.QV.Home;

/// <summary>How a stage stands for the player; all maps and lists of stages ask here.</summary>
readonly record struct StageResult(bool IsOpen, int Stars)
{
    public const int MaxStars = 3;

    /// <summary>To be won for the first time.</summary>
    public bool IsNew => IsOpen && Stars == 0;

    /// <summary>What a win with all stars still brings. The whole scrap comes once, with the third star.</summary>
    public double GetScrap(StageId place) =>
        BattlePayout.GetRegularScrap(place.Scrap) + (Stars == MaxStars ? 0 : place.Scrap);

    /// <summary>From what every win brings.</summary>
    public string FormatScrap(StageId place) => FormatRange(BattlePayout.GetRegularScrap(place.Scrap), GetScrap(place));

    /// <summary>Gems are paid for new stars only: from the next one to the last, or nothing.</summary>
    public string FormatGems(LevelModel level) =>
        Stars < MaxStars && level.GetBonusGem(MaxStars) is > 0 and var most
            ? FormatRange(level.GetBonusGem(Stars + 1), most)
            : "";

    static string FormatRange(double least, double most) =>
        least < most
            ? $"{MPHelper.FormatGameMoney(least)}–{MPHelper.FormatGameMoney(most)}"
            : MPHelper.FormatGameMoney(most);

    public static StageResult Get(StageId place)
    {
        var stages = GameStageManager.GetInstance();
        if (stages.GetGameStage(place.Zone, place.Stage) is not { } row)
            return default;
        if (row.numbStar == 0 && place.Zone < Player.zoneID)
        {
            // Who stands behind it has won it.
            row.numbStar = MaxStars;
            stages.SaveGameStage(row);
        }
        return new(
            place.Zone < Player.zoneID || place.Zone == Player.zoneID && place.Stage <= Player.stageID + 1,
            row.numbStar
        );
    }
}
