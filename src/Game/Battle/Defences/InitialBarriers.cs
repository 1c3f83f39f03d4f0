namespace Tolvane.QV.Battle;

/// <summary>The wooden barriers that are on the road when a battle begins.</summary>
static class InitialBarriers
{
    const int WoodBarrierId = 1;
    const int LastGuaranteedStage = 4;
    const double Probability = 4 / 9.0;
    static readonly Vector2[] positions = [new(-1.5f, -1.9f), new(1.6f, -1.6f)];

    /// <summary>
    /// Places the barriers for a stage. The first four stages of the campaign always have two. Later stages have none,
    /// one or two.
    /// </summary>
    public static void PlaceBarriers(StageId stage)
    {
        foreach (var position in positions)
            if (stage.Number <= LastGuaranteedStage || GameRandom.NextDouble() < Probability)
                BarrierControl.Spawn(WoodBarrierId, position);
    }
}
