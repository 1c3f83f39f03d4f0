namespace Tolvane.QV.Battle;

/// <summary>A cannon that turns towards an enemy and shoots at it.</summary>
public class TurretControl : CannonDevice
{
    /// <summary>
    /// The rate per second at which the head turns to its target, and the maximum angle to either side in degrees.
    /// </summary>
    const float HeadTurnRate = 14,
        MaxHeadAngle = 50;
    const float RecoilDistance = 26;
    const float RecoilSeconds = 0.25f;

    readonly Figure gunBody;
    float headAngle;
    float recoil;

    /// <summary>Creates the cannon with the given ID.</summary>
    public TurretControl(int cannonID)
        : base(cannonID) => gunBody = new(_cannonModel.sprItem);

    /// <summary>The range of the cannon in world units.</summary>
    public required float FiringRange { get; init; }

    /// <summary>The kind of shot that the cannon fires, or null if it fires no shots, like a flame turret.</summary>
    protected virtual WeaponBullet? ShotType =>
        _cannonModel.bulletModel.bulletType switch
        {
            BulletType.Missile => WeaponBulletData.Rocket,
            BulletType.FrozenBeam => WeaponBulletData.Ice,
            BulletType.Projectile or BulletType.Sniper => WeaponBulletData.DefaultBullet,
            _ => null,
        };

    /// <summary>The position of the cannon's muzzle in world units.</summary>
    protected Vector2 MuzzlePosition => gunBody.MuzzlePosition;

    /// <summary>The direction in which the cannon aims, in degrees anticlockwise from straight up.</summary>
    protected float Heading { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Add(gunBody);
    }

    /// <summary>Turns towards an enemy and fires a shot at it.</summary>
    public virtual void GunShoot(Enemy enemy)
    {
        AimAt(enemy);
        SoundManager.PlayCannonShoot(_cannonModel.bulletModel.bulletType);
        recoil = 1;
        if (ShotType is { } shot)
            WeaponShoot(shot, enemy);
    }

    /// <summary>Turns the cannon towards an enemy, without shooting.</summary>
    protected void AimAt(Enemy enemy) =>
        Heading = MainHeroIngameController.GetRotationAlong(enemy.GetCentre() - MuzzlePosition);

    /// <summary>
    /// Returns whether an enemy can be hit and is in the range of the cannon. False if the enemy is null.
    /// </summary>
    public bool IsInRange(Enemy? enemy) =>
        enemy.IsValidTarget() && Vector2.Distance(enemy.Node.WorldPosition, Node.WorldPosition) <= FiringRange;

    void WeaponShoot(WeaponBullet shot, Enemy enemy)
    {
        var model = _cannonModel.bulletModel;
        var direction = enemy.GetCentre() - MuzzlePosition;
        Effects.Show(
            Effects.GetMuzzleFlash(shot.element),
            MuzzlePosition,
            1,
            MainHeroIngameController.GetRotationAlong(direction)
        );
        var node = Pools.Get("Bullet").Rent(shot.weaponPrefabs, MuzzlePosition);
        var bullet = node.GetRequired<BulletPlayerNormal>();
        bullet._bulletModel = model;
        bullet.bulletType = model.bulletType;
        bullet.startTarget = model.numbTarget;
        bullet.SetDirectionWithSpeed(direction, model.speed);
        bullet.SetHeroDataModel(ReloadCannonData());
        node.Get<RocketBullet>()?.SetRocketTarget(enemy.Node);
    }

    protected override void OnFrame()
    {
        headAngle +=
            (Math.Clamp(Heading, -MaxHeadAngle, MaxHeadAngle) - headAngle)
            * Math.Min(1, Time.DeltaSeconds * HeadTurnRate);
        recoil = Math.Max(0, recoil - Time.DeltaSeconds / RecoilSeconds);
        gunBody.SetSlotTransform("Head", -headAngle, new(0, recoil * recoil * RecoilDistance));
    }
}
