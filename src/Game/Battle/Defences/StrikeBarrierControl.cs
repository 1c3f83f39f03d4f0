namespace Tolvane.QV.Battle;

/// <summary>
/// The strike barrier, a spiked shield next to the road. It reflects a part of the damage that enemies do to the castle
/// or its heroes.
/// </summary>
public sealed class StrikeBarrierControl() : CannonDevice(6)
{
    /// <summary>
    /// The time in seconds in which the heroes do the damage that the castle's full health counts for. Later enemies
    /// have thousands of times the health of the castle, so the same number of points wouldn't hurt them.
    /// </summary>
    const double TeamSeconds = 20;

    readonly Figure shield = new("defences/06-strike-barrier");

    /// <summary>Whether the player has unlocked the shield and it is on the field.</summary>
    public bool isActive => _cannonModel.isUnlock && Node.ActiveInHierarchy;

    /// <summary>
    /// Creates the spiked shield that reflects damage to enemies, and returns its node. The caller must add it to the
    /// scene.
    /// </summary>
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

    /// <summary>
    /// Damages an enemy by a fraction of <paramref name="damageTaken"/>, the damage that this enemy has done to the
    /// castle or a hero. The damage is converted to the strength of the heroes, unless that would reduce it.
    /// </summary>
    public void ReflectDamage(Enemy enemy, double damageTaken)
    {
        var damage = damageTaken;
        if (CastleIngameController.GetInstance() is { maxCastleBlood: > 0 } castle)
            damage *= Math.Max(1, castle.heroDPS * TeamSeconds / castle.maxCastleBlood);
        enemy.OnHitDamage(damage * ReloadCannonData().damage / 100, 0, 0);
        shield.Flash();
    }
}
