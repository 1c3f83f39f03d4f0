namespace Tolvane.QV.Battle;

/// <summary>Calculates the damage of bombs and rockets.</summary>
static class BombDamage
{
    /// <summary>
    /// The number of stages after which the part of the damage that depends on the heroes has doubled.
    /// </summary>
    const double StagesToDouble = 200;

    /// <summary>
    /// Returns the damage of a bomb or rocket: <paramref name="fixedDamage"/>, plus the damage that all heroes together
    /// do in <paramref name="teamSeconds"/> seconds. In later stages, the damage of the heroes counts for more.
    /// </summary>
    public static double CalculateDamage(double fixedDamage, double teamSeconds) =>
        fixedDamage
        + teamSeconds
            * (1 + StageId.NextToPlay.Number / StagesToDouble)
            * (CastleIngameController.GetInstance()?.heroDPS ?? 0);
}
