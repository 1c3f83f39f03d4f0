namespace Tolvane.QV.Battle;

/// <summary>A spiked shield beside the road: who hurts the castle takes a part of the damage back.</summary>
public sealed class StrikeBarrierControl() : CannonDevice(6)
{
    readonly Figure shield = new("defences/06-strike-barrier");

    public bool isActive => _cannonModel.isUnlock && Node.ActiveInHierarchy;

    public static Node CreateNode()
    {
        var barrier = new StrikeBarrierControl();
        return new("StrikeBarrier")
        {
            Position = new(4.48f, 0.7f),
            Components = [barrier],
            Children = [barrier.shield],
        };
    }

    /// <param name="damage">What the castle has lost by this enemy's blow.</param>
    public void ReflectDamage(Enemy enemy, double damage)
    {
        enemy.OnHitDamage(damage * ReloadCannonData().damage / 100, 0, 0);
        shield.Flash();
    }
}
