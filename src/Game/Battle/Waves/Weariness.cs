namespace Tolvane.QV.Battle;

/// <summary>Whoever beats the castle is worn out by it and comes back weaker, until the stage is won: nobody is stopped there for good.</summary>
public static class Weariness
{
    const int Step = 8, Most = 56;

    /// <summary>Percent of their life that the enemies of a stage lack.</summary>
    public static int Of(GameStageDBModel? stage) => stage is { numbStar: 0 } ? Math.Min(Most, Step * stage.totalPlay) : 0;

    /// <summary>The level as the player meets it; the design stays as it is.</summary>
    public static LevelModel Apply(LevelModel level, GameStageDBModel? stage)
    {
        if (Of(stage) is not (> 0 and var percent)) return level;
        var worn = level.Copy();
        worn.levelBloodFactor *= 1 - percent / 100f;
        return worn;
    }
}
