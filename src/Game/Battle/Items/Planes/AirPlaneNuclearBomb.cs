namespace Tolvane.QV.Battle;

/// <summary>A plane that drops a single nuclear bomb on the field.</summary>
public sealed class AirPlaneNuclearBomb : Plane
{
    static readonly Template plane = CreateTemplate(
        "flyers/plane-nuclear",
        1.5f,
        static () => new AirPlaneNuclearBomb()
    );

    protected override float ActionStartY => -4;

    /// <summary>Sends the plane with the nuclear bomb.</summary>
    public static void CallAirPlaneNuclear() => Spawn<AirPlaneNuclearBomb>(plane).Fly(0, 0, 5, "plane");

    protected override void PerformAction() => NuclearBombControl.ShowNuclearBomb(Node.WorldPosition);
}
