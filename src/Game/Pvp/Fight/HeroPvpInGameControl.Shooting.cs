namespace Tolvane.QV.Pvp;

public partial class HeroPvpInGameControl
{
    const float HitDelay = 0.05f;

    /// <summary>The flight speed in arena units per second of a bullet with speed 1.</summary>
    const float ShotSpeed = 20;

    /// <summary>The width of a shotgun blast, as a fraction of the fighter's range.</summary>
    const float ShotgunSpread = 0.33f;

    /// <summary>The factor by which rocket explosions are larger than in castle battles.</summary>
    const float RocketRadiusFactor = 2.5f;

    ItemModel? weapon;
    double secondsSinceShot;

    /// <summary>The number of shots fired from the current magazine.</summary>
    public int curNumbBullet { get; private set; }

    /// <summary>The number of shots in a full magazine, or 0 if the weapon never needs reloading.</summary>
    public int capBullet { get; private set; }

    /// <summary>The progress of reloading the weapon, from 0 to 1, or null if the fighter isn't reloading.</summary>
    public float? ReloadProgress =>
        reloadEnd > Fight.CurrentTime ? 1 - (float)((reloadEnd - Fight.CurrentTime) / timeReload) : null;

    /// <summary>The item ID of the equipped weapon, or 0 if there is none.</summary>
    public int WeaponId => weapon?.itemID ?? 0;
    double reloadEnd;
    float timeReload;

    /// <summary>The time between two shots in seconds.</summary>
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

    /// <summary>Shoots at the current target as soon as the next shot is due, unless the magazine is empty.</summary>
    void AttachPvpNormal()
    {
        if (weapon is null || (capBullet > 0 && curNumbBullet >= capBullet))
            return;
        secondsSinceShot += PvpFight.StepSeconds * SpeedFactor;
        if (secondsSinceShot < ShootInterval)
            return;
        secondsSinceShot = Math.Min(secondsSinceShot - ShootInterval, PvpFight.StepSeconds);
        SpinAttackEndEvent(weapon);
    }

    void SpinAttackEndEvent(ItemModel gun)
    {
        Fight.Observer?.OnFired(this);
        WeaponShoot(gun.bulletModel);
        if (capBullet < 1 || ++curNumbBullet < capBullet)
            return;
        reloadEnd = Fight.CurrentTime + timeReload;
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
                    var enemy in Fight.Fighters.FindAll(enemy =>
                        enemy.heroType == OpposingSide
                        && !enemy.IsDead
                        && PvpArena.GetDistanceToSegment(enemy.Position, Position, end)
                            <= pvpRange * ShotgunSpread / 2 + Radius
                    )
                )
                    enemy.AttachByHero(heroDataModel);
                break;
            case BulletType.Missile:
                Fight.Launch(
                    new PvpRocket(this, heroDataModel, Position, target, bulletModel.rangeAoe * RocketRadiusFactor)
                );
                break;
        }
    }

    /// <summary>
    /// Returns the direction from this fighter to another one, as a vector of length 1. If both are at the same
    /// position, returns (1, 0).
    /// </summary>
    protected Vector2 GetDirectionTo(HeroPvpInGameControl otherFighter) =>
        otherFighter.Position == Position ? Vector2.UnitX : Vector2.Normalize(otherFighter.Position - Position);
}
