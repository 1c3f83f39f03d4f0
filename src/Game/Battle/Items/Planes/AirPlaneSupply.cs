namespace Tolvane.QV.Battle;

/// <summary>A plane that crosses the field diagonally and drops a supply crate.</summary>
public sealed class AirPlaneSupply : Plane
{
    static readonly Template plane = CreateTemplate("flyers/plane-supply", 1.2f, static () => new AirPlaneSupply());

    // If the battle ends first, drop the crate at once, so that the player doesn't lose it.
    protected override float ActionStartY => GamePlayController.instance is { IsDecided: true } ? StartY : 6;

    /// <summary>Sends a supply plane from a random side.</summary>
    public static void CallAirPlane()
    {
        var left = GameRandom.Range(-4f, -2f);
        var right = GameRandom.Range(2f, 4f);
        var rightwards = GameRandom.Range(0, 2) == 0;
        Spawn<AirPlaneSupply>(plane).Fly(rightwards ? left : right, rightwards ? right : left, 5, "plane");
    }

    protected override void PerformAction() => AirdropUI.ShowAirdrop(Node.WorldPosition);
}
