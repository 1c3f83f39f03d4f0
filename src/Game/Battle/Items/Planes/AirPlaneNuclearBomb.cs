namespace Tolvane.QV.Battle;

/// <summary>One plane, one bomb.</summary>
public sealed class AirPlaneNuclearBomb : Plane
{
    static readonly Template plane = CreateTemplate(
        "flyers/plane-nuclear",
        1.5f,
        static () => new AirPlaneNuclearBomb()
    );

    protected override float ActionStartY => -4;

    public static void CallAirPlaneNuclear() => Spawn<AirPlaneNuclearBomb>(plane).Fly(0, 0, 5, "plane");

    protected override void PerformAction() => NuclearBombControl.ShowNuclearBomb(Node.WorldPosition);
}
