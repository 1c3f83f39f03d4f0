namespace Tolvane.QV.Heroes;

public enum BulletType { Hitscan, Projectile, Shotgun, Sniper, Missile, FrozenBeam, Flamethrower, ElectricTrap }

/// <summary>What a weapon or cannon fires.</summary>
public sealed class BulletModel
{
    public BulletType bulletType;
    public float rangeAoe;
    public float speed;
    public float angle;
    public int numbTarget;
    public int numbBullet;
    public string? audioShoot;
    public float duration;

    public BulletModel Copy() => (BulletModel)MemberwiseClone();
}
