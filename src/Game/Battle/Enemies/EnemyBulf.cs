namespace Tolvane.QV.Battle;

/// <summary>The buffs and debuffs that affect all enemies of a battle, in percent.</summary>
public sealed class EnemyBulf
{
    /// <summary>The percentage by which all enemies are faster.</summary>
    public float speedBulf;

    /// <summary>The percentage by which the damage of all enemies is higher.</summary>
    public float damageBulf;

    /// <summary>Not used.</summary>
    public float armorBulf;

    /// <summary>The percentage by which the damage to all enemies is lower.</summary>
    public float damageDebuf;

    public static EnemyBulf GetInstance() => Singletons.Get<EnemyBulf>();

    public void ResetBulf() => speedBulf = damageBulf = armorBulf = damageDebuf = 0;
}
