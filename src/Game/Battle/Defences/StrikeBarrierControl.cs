namespace Tolvane.QV.Battle;

/// <summary>
/// The strike barrier, a spiked shield next to the road. It reflects a part of the damage that enemies do to the castle
/// or its heroes.
/// </summary>
public sealed class StrikeBarrierControl() : CannonDevice(6)
{
    readonly Figure shield = new("defences/06-strike-barrier");

    /// <summary>Whether the player has unlocked the shield and it is on the field.</summary>
    public bool isActive => _cannonModel.isUnlock && Node.ActiveInHierarchy;

    /// <summary>Returns a new node with the shield.</summary>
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

    /// <summary>Damages an enemy by a share of the damage that the enemy has done.</summary>
    /// <param name="damage">The damage that the castle or a hero has taken.</param>
    public void ReflectDamage(Enemy enemy, double damage)
    {
        enemy.OnHitDamage(damage * ReloadCannonData().damage / 100, 0, 0);
        shield.Flash();
    }
}
