namespace Tolvane.QV.Heroes;

public enum BulletType
{
    Hitscan,
    Projectile,
    Shotgun,
    Sniper,
    Missile,
    FrozenBeam,
    Flamethrower,
    ElectricTrap,
}

/// <summary>What a weapon or cannon fires.</summary>
[Within(0)]
public sealed class BulletModel
{
    public BulletType bulletType;
    public float rangeAoe;

    [Within(0.05, 20)]
    public float speed;
    public float angle;

    [Within(1, 50)]
    public int numbTarget,
        numbBullet;
    public string? audioShoot;
    public float duration;

    public BulletModel Copy() => (BulletModel)MemberwiseClone();
}
