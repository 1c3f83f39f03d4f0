namespace Tolvane.QV.Home;

/// <summary>The player's progress in a stage. All maps and lists of stages must use it, so that they agree.</summary>
readonly record struct StageResult(bool IsOpen, int Stars)
{
    public const int MaxStars = 3;

    /// <summary>Whether the stage is unlocked, but the player hasn't won it yet.</summary>
    public bool IsNew => IsOpen && Stars == 0;

    /// <summary>
    /// Returns whether a filter for stages with the given number of stars shows this one. 0 shows all stages. Stages that
    /// are locked or not won yet are always shown.
    /// </summary>
    public bool MatchesFilter(int stars) => stars == 0 || !IsOpen || Stars == 0 || Stars == stars;

    /// <summary>
    /// Returns the amount of scrap for the player's next win with all stars in <paramref name="stage" />. The first
    /// such win pays more than later ones.
    /// </summary>
    public double GetScrap(StageId stage) => GetMinScrap(stage) + (Stars == MaxStars ? 0 : stage.Scrap);

    /// <summary>
    /// Returns the amount of scrap for the player's next win in <paramref name="stage"/> if it brings no third star.
    /// </summary>
    double GetMinScrap(StageId stage) =>
        BattlePayout.GetRegularScrap(stage.Scrap) + (Stars == 0 ? MissedScrap.CalculateBossBonus(stage) : 0);

    /// <summary>
    /// Returns the possible amounts of scrap for a win in <paramref name="stage"/> as text, such as "50–250". The
    /// higher one is for a win with all stars.
    /// </summary>
    public string FormatScrap(StageId stage) => FormatRange(GetMinScrap(stage), GetScrap(stage));

    /// <summary>
    /// Returns the gems that the player can still win with more stars in a stage as text, such as "1–5". Empty if
    /// there are none left.
    /// </summary>
    public string FormatRemainingGems(LevelModel level) =>
        Stars < MaxStars && level.GetBonusGem(MaxStars) is > 0 and var maximum
            ? FormatRange(level.GetBonusGem(Stars + 1), maximum)
            : "";

    static string FormatRange(double minimum, double maximum) =>
        minimum < maximum
            ? $"{MPHelper.FormatGameMoney(minimum)}–{MPHelper.FormatGameMoney(maximum)}"
            : MPHelper.FormatGameMoney(maximum);

    /// <summary>
    /// Returns the player's result in a stage. It contains the number of stars, and whether the stage is unlocked. If
    /// the player is already in a later zone and the save contains no stars for the stage, adds them to the save.
    /// </summary>
    public static StageResult From(StageId stage)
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
            stage.Zone < Player.zoneID || (stage.Zone == Player.zoneID && stage.Stage <= Player.stageID + 1),
            row.numbStar
        );
    }
}
