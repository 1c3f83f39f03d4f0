namespace Tolvane.QV.Heroes;

/// <summary>How a weapon or cannon hits enemies. The last three types only exist for cannons.</summary>
public enum BulletType
{
    /// <summary>Always hits the first enemy on the way to the target.</summary>
    Hitscan,

    /// <summary>Fires a shot that hits the enemies with which it collides.</summary>
    Projectile,

    /// <summary>Hits all enemies in front of the weapon at the same time.</summary>
    Shotgun,

    /// <summary>Always hits the target, even if other enemies are in the way.</summary>
    Sniper,

    /// <summary>Fires a guided rocket that explodes at the target.</summary>
    Missile,
    FrozenBeam,
    Flamethrower,
    ElectricTrap,
}

/// <summary>
/// The shots of a weapon or cannon. The game doesn't use <see cref="angle"/> and <see cref="duration"/>.
/// </summary>
[Within(0)]
public sealed class BulletModel
{
    public BulletType bulletType;

    /// <summary>The radius of the explosion in world units, or 0 if the shots don't explode.</summary>
    public float rangeAoe;

    /// <summary>The speed, in the unit of <see cref="BulletPlayerNormal.speed"/>.</summary>
    [Within(0.05, 20)]
    public float speed;
    public float angle;

    /// <summary>
    /// The number of enemies that one shot can hit, and the number of shots. The second value is not used.
    /// </summary>
    [Within(1, 50)]
    public int numbTarget,
        numbBullet;

    /// <summary>The name of the sound of a shot.</summary>
    public string? audioShoot;
    public float duration;

    public BulletModel Copy() => (BulletModel)MemberwiseClone();
}
