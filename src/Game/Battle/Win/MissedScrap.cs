namespace Tolvane.QV.Battle;

/// <summary>
/// Calculates the extra scrap for the first victory over a boss, which compensates for third stars missed in the stages
/// before. Without it, players who fall behind would keep weaker weapons and miss the next stars, too.
/// </summary>
public static class MissedScrap
{
    const int StageCount = 5;
    const double PaidShare = 0.75;

    /// <summary>
    /// Returns the extra scrap for defeating the boss of a stage for the first time. It is 75% of the scrap for third
    /// stars that the player missed in the five previous stages. 0 if the stage has no such reward.
    /// </summary>
    public static double CalculateBossBonus(StageId stage) =>
        !stage.HasBonusReward
            ? 0
            : Math.Floor(
                PaidShare
                    * Enumerable
                        .Range(stage.Number - StageCount, StageCount)
                        .Where(static number => number > 0)
                        .Select(StageId.FromNumber)
                        .Where(LacksThirdStar)
                        .Sum(static missed => missed.Scrap)
            );

    static bool LacksThirdStar(StageId stage) =>
        GameStageManager.GetInstance().GetGameStage(stage.Zone, stage.Stage) is { numbStar: 1 or 2 };
}
