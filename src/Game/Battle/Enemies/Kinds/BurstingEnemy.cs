namespace Tolvane.QV.Battle;

/// <summary>An enemy that releases three imps when it dies.</summary>
public sealed class BurstingEnemy : Enemy
{
    const int ImpId = 16;
    const int ImpCount = 3;

    protected override bool HandleFatalHit(int heroId)
    {
        // Spawn them before the enemy is removed. Otherwise the battle would end if it was the last one.
        for (var i = 0; i < ImpCount; i++)
            Summons.SpawnEnemy(Node.WorldPosition, i, ImpId);
        return false;
    }
}
