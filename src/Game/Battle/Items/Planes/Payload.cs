namespace Tolvane.QV.Battle;

/// <summary>What bombs and rockets carry: hit points, and seconds of the team's work, without which they would soon scratch nobody.</summary>
static class Payload
{
    /// <summary>Over so many stages enemies come to stand twice as much of that work.</summary>
    const double Stages = 200;

    public static double CalculateDamage(double points, double seconds) =>
        points
        + seconds * (1 + StageId.NextToPlay.Number / Stages) * (CastleIngameController.GetInstance()?.heroDPS ?? 0);
}
