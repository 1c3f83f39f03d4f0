namespace Tolvane.QV.Battle;

/// <summary>
/// The loss of strength of the enemies on a stage that the player hasn't won yet. It grows with each defeat, so that
/// every player can win after some attempts.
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

    /// <summary>
    /// Returns the percentage of their health that the enemies of a stage lose because of earlier defeats. 0 if the
    /// player has won the stage.
    /// </summary>
    /// <param name="stage">The player's saved result on the stage, or null if there is none.</param>
    public static int GetPercent(GameStageDBModel? stage) =>
        stage is { numbStar: 0, totalPlay: var defeats }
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
