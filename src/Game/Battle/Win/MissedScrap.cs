namespace Tolvane.QV.Battle;

/// <summary>
/// Once a boss has fallen, the road behind him is safe, and most of the scrap lies there that third stars would have brought.
/// Otherwise whoever falls behind a little would carry weaker weapons for ever, and lose the next stars for it.
/// </summary>
public static class MissedScrap
{
    const int Stages = 5;
    const double Share = 0.75;

    /// <summary>What the first victory over the boss of a stage finds there.</summary>
    public static double GetBehindBoss(LevelModel level) =>
        !level.Place.HasBonusReward
            ? 0
            : Math.Floor(
                Share
                    * Enumerable
                        .Range(level.Number - Stages, Stages)
                        .Where(static number => number > 0)
                        .Select(StageId.FromNumber)
                        .Where(LacksThirdStar)
                        .Sum(static place => place.Scrap)
            );

    static bool LacksThirdStar(StageId place) =>
        GameStageManager.GetInstance().GetGameStage(place.Zone, place.Stage) is { numbStar: 1 or 2 };
}
