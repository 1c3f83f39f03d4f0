namespace Tolvane.QV.Battle;

/// <summary>What enemies do to those who defend the wall: a blow, a shot, fire, a bomb.</summary>
/// <param name="Attacker">Who did it; the strike barrier pays him back.</param>
/// <param name="Source">What it came from.</param>
public readonly record struct Attack(double Damage, Enemy? Attacker, Node? Source)
{
    /// <summary>Seconds for which it stuns.</summary>
    public float Stun { get; init; }

    /// <summary>Where heroes have lives of their own, it hits all of them, and else the one behind that part of the wall.</summary>
    public bool HitsAll { get; init; }

    /// <summary>Each 200 of armour let somebody last as long again as without any, so that further armour never loses its worth.</summary>
    public double GetDamageAfterArmour(float armour) =>
        Damage * (1 + EnemyBulf.GetInstance().damageBulf / 100d) / (armour * 0.005f + 1);
}
