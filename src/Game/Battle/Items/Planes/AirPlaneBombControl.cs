namespace Tolvane.QV.Battle;

/// <summary>A bomber that drops rows of bombs while it crosses the field.</summary>
public sealed class AirPlaneBombControl : Plane
{
    const float BombInterval = 0.25f;
    const float LastBombY = 8;
    static readonly Template plane = CreateTemplate(
        "flyers/plane-bomber",
        1.6f,
        static () => new AirPlaneBombControl()
    );
    static readonly Vector2[] listBomPos = [new(-2.6f, 0), new(0, -0.5f), new(2.6f, 0)];

    /// <summary>
    /// The Y coordinate in world units at which the plane drops the first bombs. They drift on and explode in front of
    /// the castle wall.
    /// </summary>
    protected override float ActionStartY => -4;

    /// <summary>Sends a bomber across the field.</summary>
    public static void CallAirPlaneBombming() => Spawn<AirPlaneBombControl>(plane).Fly(0, 0, 6, "bomber");

    protected override void PerformAction() => Run(DropBombs());

    IEnumerator<Wait> DropBombs()
    {
        while (Node.WorldPosition.Y < LastBombY)
        {
            foreach (var bay in listBomPos)
                BombAirPlaneUI.DropBomb(Node.WorldPosition + bay);
            yield return Wait.Interval(BombInterval);
        }
    }
}
