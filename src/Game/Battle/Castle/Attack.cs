namespace Tolvane.QV.Battle;

/// <summary>An attack by an enemy on the castle or on its heroes.</summary>
/// <param name="Damage">The damage before the reduction by armour.</param>
/// <param name="Attacker">
/// The enemy that attacks, or null. It takes the damage that the strike barrier reflects.
/// </param>
/// <param name="Source">The node from which the attack comes, such as an enemy or its shot, or null.</param>
public readonly record struct Attack(double Damage, Enemy? Attacker, Node? Source)
{
    /// <summary>The time in seconds for which the attack stuns heroes. 0 if it doesn't stun them.</summary>
    public float StunSeconds { get; init; }

    /// <summary>
    /// Whether the attack hits all heroes instead of only the nearest one. Has no effect in modes in which the castle
    /// takes all damage.
    /// </summary>
    public bool HitsAllHeroes { get; init; }

    /// <summary>
    /// Returns the damage that a target with the given armour takes, including the enemies' damage buff. 200 points of
    /// armour halve the damage, 400 reduce it to a third.
    /// </summary>
    public double GetDamageAfterArmour(float armour) =>
        Damage * (1 + EnemyBulf.GetInstance().damageBulf / 100d) / (armour * 0.005f + 1);
}
