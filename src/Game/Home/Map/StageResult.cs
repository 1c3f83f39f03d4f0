namespace Tolvane.QV.Home;

/// <summary>The player's progress in a stage. All maps and lists of stages must use it, so that they agree.</summary>
readonly record struct StageResult(bool IsOpen, int Stars)
{
    public const int MaxStars = 3;

    /// <summary>Whether the player can play the stage but hasn't won it yet.</summary>
    public bool IsNew => IsOpen && Stars == 0;

    /// <summary>
    /// Returns the scrap for a win with all stars. It contains the full scrap of the stage if the player hasn't
    /// received it yet, because that is paid only once.
    /// </summary>
    public double GetScrap(StageId stage) =>
        BattlePayout.GetRegularScrap(stage.Scrap) + (Stars == MaxStars ? 0 : stage.Scrap);

    /// <summary>Returns the range from the scrap of any win to that of a win with all stars.</summary>
    public string FormatScrap(StageId stage) => FormatRange(BattlePayout.GetRegularScrap(stage.Scrap), GetScrap(stage));

    /// <summary>
    /// Returns the range of gems for the missing stars, or an empty text if there are no gems left to win.
    /// </summary>
    public string FormatGems(LevelModel level) =>
        Stars < MaxStars && level.GetBonusGem(MaxStars) is > 0 and var maximum
            ? FormatRange(level.GetBonusGem(Stars + 1), maximum)
            : "";

    static string FormatRange(double minimum, double maximum) =>
        minimum < maximum
            ? $"{MPHelper.FormatGameMoney(minimum)}–{MPHelper.FormatGameMoney(maximum)}"
            : MPHelper.FormatGameMoney(maximum);

    /// <summary>Returns the player's progress in a stage.</summary>
    public static StageResult Get(StageId stage)
    {
        var stages = GameStageManager.GetInstance();
        if (stages.GetGameStage(stage.Zone, stage.Stage) is not { } row)
            return default;
        if (row.numbStar == 0 && stage.Zone < Player.zoneID)
        {
            // The player is already in a later zone, so the stage was won. Restore the missing stars.
            row.numbStar = MaxStars;
            stages.SaveGameStage(row);
        }
        return new(
            stage.Zone < Player.zoneID || stage.Zone == Player.zoneID && stage.Stage <= Player.stageID + 1,
            row.numbStar
        );
    }
}
