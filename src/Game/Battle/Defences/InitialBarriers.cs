namespace Tolvane.QV.Battle;

/// <summary>Fences that stand on the road before the battle begins: always in the first stages, later as luck has it.</summary>
static class InitialBarriers
{
    const int Wood = 1;
    const int Sure = 4;
    const double Chances = 4 / 9.0;
    static readonly Vector2[] places = [new(-1.5f, -1.9f), new(1.6f, -1.6f)];

    public static void Build(StageId stage)
    {
        foreach (var place in places)
            if (stage.Number <= Sure || GameRandom.NextDouble() < Chances)
                BarrierControl.Spawn(Wood, place);
    }
}
