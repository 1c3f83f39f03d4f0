namespace Tolvane.QV.Battle;

/// <summary>
/// Whoever beats the castle is worn out by it and comes back weaker, until the stage is won. A second try is nearly as hard as the
/// first, but nobody is stopped at a stage for longer than some minutes, whatever he has or lacks.
/// </summary>
public static class EnemyWeakening
{
    /// <summary>What a first defeat leaves them. In the first city it is little, since some have not found out yet how to grow stronger.</summary>
    const double HealthAfterDefeat = 0.9,
        HealthAfterDefeatInFirstCity = 0.7;
    const int MaxPercent = 99;

    /// <summary>Percent of their life that the enemies of a stage lack: each defeat costs them more than the one before.</summary>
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

    /// <summary>The level as the player meets it; the design stays as it is.</summary>
    public static LevelModel Apply(LevelModel level, GameStageDBModel? stage)
    {
        if (GetPercent(stage) is not (> 0 and var percent))
            return level;
        var worn = level.Copy();
        worn.levelBloodFactor *= 1 - percent / 100f;
        // A crowd of weak ones would still overrun a hero who never trained.
        if (IsFirstCity(stage!))
            worn.levelDamageFactor *= 1 - percent / 100f;
        return worn;
    }
}
