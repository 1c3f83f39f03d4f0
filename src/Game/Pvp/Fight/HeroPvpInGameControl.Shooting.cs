namespace Tolvane.QV.Pvp;

public partial class HeroPvpInGameControl
{
    const float HitDelay = 0.05f;

    /// <summary>World units a second at bullet speed 1.</summary>
    const float ShotSpeed = 20;

    /// <summary>How wide the load of a shotgun spreads, as a part of its range.</summary>
    const float Spread = 0.33f;

    /// <summary>Rockets burst wider here than before the castle.</summary>
    const float Wide = 2.5f;

    ItemModel? weapon;
    double secondsSinceShot;

    /// <summary>Shots fired from the present magazine, and how many it holds; one of 0 never ends.</summary>
    public int curNumbBullet { get; private set; }
    public int capBullet { get; private set; }

    /// <summary>From 0 to 1 while he reloads, else none.</summary>
    public float? ReloadProgress => reloadEnd > Fight.Now ? 1 - (float)((reloadEnd - Fight.Now) / timeReload) : null;
    public int Weapon => weapon?.itemID ?? 0;
    double reloadEnd;
    float timeReload;

    /// <summary>Seconds from shot to shot.</summary>
    public float ShootInterval { get; private set; }

    void EquipWeapon()
    {
        weapon = heroData.GetWeaponModel();
        if (weapon is null)
            return;
        ShootInterval = 1 / (heroDataModel.atkRate * weapon.pvpRate);
        capBullet = weapon.numbBullet;
        timeReload = weapon.reloadTime > 0 ? weapon.reloadTime : 1;
    }

    /// <summary>Shoots at the target as soon as hand and gun are ready.</summary>
    void AttachPvpNormal()
    {
        if (weapon is null || capBullet > 0 && curNumbBullet >= capBullet)
            return;
        secondsSinceShot += PvpFight.Step * SpeedFactor;
        if (secondsSinceShot < ShootInterval)
            return;
        secondsSinceShot = Math.Min(secondsSinceShot - ShootInterval, PvpFight.Step);
        SpinAttackEndEvent(weapon);
    }

    void SpinAttackEndEvent(ItemModel gun)
    {
        Fight.Observer?.OnFired(this);
        WeaponShoot(gun.bulletModel);
        if (capBullet < 1 || ++curNumbBullet < capBullet)
            return;
        reloadEnd = Fight.Now + timeReload;
        Fight.Schedule(
            timeReload,
            () =>
            {
                curNumbBullet = 0;
                secondsSinceShot = ShootInterval;
            },
            this
        );
    }

    void WeaponShoot(BulletModel bulletModel)
    {
        var target = targetOpponent!;
        switch (bulletModel.bulletType)
        {
            case BulletType.Hitscan or BulletType.Sniper:
                Fight.Schedule(
                    HitDelay,
                    () =>
                    {
                        if (!target.IsDead)
                            target.AttachByHero(heroDataModel);
                    },
                    this
                );
                break;
            case BulletType.Projectile:
                Fight.Launch(
                    new(this, heroDataModel, Position, GetDirectionTo(target) * (heroData.GetBulletSpeed() * ShotSpeed))
                );
                break;
            case BulletType.Shotgun:
                var end = Position + GetDirectionTo(target) * (pvpRange + RangeTolerance);
                foreach (
                    var one in Fight.All.FindAll(one =>
                        one.heroType == OpposingSide
                        && !one.IsDead
                        && PvpArena.DistanceToLine(one.Position, Position, end) <= pvpRange * Spread / 2 + Radius
                    )
                )
                    one.AttachByHero(heroDataModel);
                break;
            case BulletType.Missile:
                Fight.Launch(new PvpRocket(this, heroDataModel, Position, target, bulletModel.rangeAoe * Wide));
                break;
        }
    }

    protected Vector2 GetDirectionTo(HeroPvpInGameControl other) =>
        other.Position == Position ? Vector2.UnitX : Vector2.Normalize(other.Position - Position);
}
