namespace Tolvane.QV.Battle;

/// <summary>One plane, one bomb.</summary>
public sealed class AirPlaneNuclearBomb : Plane
{
    static readonly Template plane = Of("flyers/plane-nuclear", 1.5f, static () => new AirPlaneNuclearBomb());

    protected override float WorksFrom => -4;

    public static void CallAirPlaneNuclear() => Call<AirPlaneNuclearBomb>(plane).Fly(0, 0, 5, "plane");

    protected override void Work() => NuclearBombControl.ShowNuclearBomb(Node.WorldPosition);
}
