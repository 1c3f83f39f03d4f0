namespace Tolvane.QV.Battle;

/// <summary>Rains bombs from all its bays until it has crossed the field.</summary>
public sealed class AirPlaneBombControl : Plane
{
    const float Pause = 0.25f;
    const float LastBomb = 8;
    static readonly Template plane = CreateTemplate(
        "flyers/plane-bomber",
        1.6f,
        static () => new AirPlaneBombControl()
    );
    static readonly Vector2[] listBomPos = [new(-2.6f, 0), new(0, -0.5f), new(2.6f, 0)];

    /// <summary>The first bombs must not burst on the castle.</summary>
    protected override float ActionStartY => -4;

    public static void CallAirPlaneBombming() => Spawn<AirPlaneBombControl>(plane).Fly(0, 0, 6, "bomber");

    protected override void PerformAction() => Run(DropBombs());

    IEnumerator<Wait> DropBombs()
    {
        while (Node.WorldPosition.Y < LastBomb)
        {
            foreach (var bay in listBomPos)
                BombAirPlaneUI.DropBomb(Node.WorldPosition + bay);
            yield return Wait.Seconds(Pause);
        }
    }
}
