namespace Tolvane.QV.Battle;

/// <summary>
/// The loss of strength of the enemies on a stage. It grows with each defeat, so that every player can win after some
/// attempts, and ends with the next win.
/// </summary>
public static class EnemyWeakening
{
    /// <summary>
    /// The share of their health that enemies keep after the first defeat. It is smaller in the first zone, because new
    /// players may not know yet how to upgrade their heroes.
    /// </summary>
    const double HealthAfterDefeat = 0.9,
        HealthAfterDefeatInFirstCity = 0.7;
    const int MaxPercent = 99;

    /// <summary>The number of defeats on each stage since its last win, by stage number.</summary>
    public static readonly Stored<int> DefeatsSinceWin = Stored.ForPlayer("DefeatsSinceWin.");

    /// <summary>
    /// Returns the percentage of their health that the enemies of a stage lose because of defeats since the last win.
    /// </summary>
    /// <param name="stage">The player's saved result on the stage, or null if there is none.</param>
    public static int GetPercent(GameStageDBModel? stage) =>
        stage is not null && CountDefeats(stage) is > 0 and var defeats
            ? (int)
                Math.Min(
                    MaxPercent,
                    Math.Round(
                        100
                            - 100
                                * Math.Pow(
                                    IsFirstCity(stage) ? HealthAfterDefeatInFirstCity : HealthAfterDefeat,
                                    defeats * (defeats + 1) / 2.0
                                )
                    )
                )
            : 0;

    // Before the first win, use the saved result, because it also counts defeats in older versions of the game.
    static int CountDefeats(GameStageDBModel stage) =>
        stage.numbStar == 0 ? stage.totalPlay : DefeatsSinceWin[new StageId(stage.zoneID, stage.stageID).Number];

    static bool IsFirstCity(GameStageDBModel stage) => stage.zoneID == 1;

    /// <summary>
    /// Returns a copy of a level with weakened enemies, or the level itself if the enemies have their full strength.
    /// </summary>
    public static LevelModel Apply(LevelModel level, GameStageDBModel? stage)
    {
        var percent = GetPercent(stage);
        if (percent <= 0)
            return level;
        var weakened = level.Copy();
        weakened.levelBloodFactor *= 1 - percent / 100f;
        // In the first zone, also reduce their damage. Otherwise a crowd of weak enemies would still defeat a hero who
        // was never upgraded.
        if (IsFirstCity(stage!))
            weakened.levelDamageFactor *= 1 - percent / 100f;
        return weakened;
    }
}
