namespace Tolvane.QV.Battle;

/// <summary>What changes all enemies of a battle at once, in percent.</summary>
public sealed class EnemyBulf
{
    public float speedBulf,
        damageBulf,
        armorBulf,
        damageDebuf;

    public static EnemyBulf GetInstance() => Singletons.Get<EnemyBulf>();

    public void ResetBulf() => speedBulf = damageBulf = armorBulf = damageDebuf = 0;
}
