namespace Tolvane.QV.Battle;

/// <summary>Calculates the damage of bombs and rockets.</summary>
static class Payload
{
    /// <summary>
    /// The number of stages after which the part of the damage that depends on the heroes has doubled.
    /// </summary>
    const double StagesToDouble = 200;

    /// <summary>
    /// Returns the damage of a bomb or rocket. It grows with the heroes' damage, so that the items stay useful in later
    /// stages.
    /// </summary>
    /// <param name="fixedDamage">The fixed part of the damage.</param>
    /// <param name="teamSeconds">The time in seconds in which the heroes would do the other part of the damage.</param>
    public static double CalculateDamage(double fixedDamage, double teamSeconds) =>
        fixedDamage
        + teamSeconds
            * (1 + StageId.NextToPlay.Number / StagesToDouble)
            * (CastleIngameController.GetInstance()?.heroDPS ?? 0);
}
