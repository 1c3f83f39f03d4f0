namespace Tolvane.QV.Battle;

/// <summary>What changes all enemies of a battle at once, in percent.</summary>
public sealed class EnemyBulf
{
    public float speedBulf;
    public float damageBulf;
    public float armorBulf;
    public float damageDebuf;

    public static EnemyBulf GetInstance() => Singletons.Get<EnemyBulf>();

    public void ResetBulf() => speedBulf = damageBulf = armorBulf = damageDebuf = 0;
}
