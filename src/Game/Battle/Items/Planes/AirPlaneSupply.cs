namespace Tolvane.QV.Battle;

/// <summary>Crosses the field aslant and drops a crate of supplies.</summary>
public sealed class AirPlaneSupply : Plane
{
    static readonly Template plane = Of("flyers/plane-supply", 1.2f, static () => new AirPlaneSupply());

    protected override float WorksFrom => 6;

    public static void CallAirPlane()
    {
        var left = Chance.Range(-4f, -2f);
        var right = Chance.Range(2f, 4f);
        var rightwards = Chance.Range(0, 2) == 0;
        Call<AirPlaneSupply>(plane).Fly(rightwards ? left : right, rightwards ? right : left, 5, "plane");
    }

    protected override void Work() => AirdropUI.ShowAirdrop(Node.WorldPosition);
}
