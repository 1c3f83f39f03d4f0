namespace Tolvane.QV.Battle;

/// <summary>A cannon of the castle: it turns to its target and fires what its design says.</summary>
public class TurretControl(int cannonID) : CannonDevice(cannonID)
{
    /// <summary>Its head turns so fast, and never lies down.</summary>
    const float Haste = 14,
        MaxHeadAngle = 50;
    const float Recoil = 26;
    const float RecoilSeconds = 0.25f;

    readonly Figure gunBody = new("defences/" + figureNames[cannonID - 1]);
    static readonly string[] figureNames = ["01-gun-turret", "02-missile-turret", "03-frost-turret", "04-flame-turret"];
    float headAngle;
    float recoil;

    /// <summary>How far it sees.</summary>
    public required float Reach { get; init; }
    protected virtual WeaponBullet? Shot =>
        _cannonModel.bulletModel.bulletType switch
        {
            BulletType.Missile => WeaponBulletData.Rocket,
            BulletType.FrozenBeam => WeaponBulletData.Ice,
            BulletType.Projectile or BulletType.Sniper => WeaponBulletData.Plain,
            _ => null,
        };
    protected Vector2 Muzzle => gunBody.MuzzlePosition;

    /// <summary>Degrees against the clock from straight up.</summary>
    protected float Heading { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Add(gunBody);
    }

    /// <summary>Turns to an enemy and fires.</summary>
    public virtual void GunShoot(Enemy enemy)
    {
        Aim(enemy);
        SoundManager.PlayCannonShoot(_cannonModel.id);
        recoil = 1;
        if (Shot is { } shot)
            WeaponShoot(shot, enemy);
    }

    protected void Aim(Enemy enemy) => Heading = MainHeroIngameController.GetRotationAlong(enemy.GetCentre() - Muzzle);

    public bool IsInReach(Enemy? enemy) =>
        enemy.IsLive() && Vector2.Distance(enemy.Node.WorldPosition, Node.WorldPosition) <= Reach;

    void WeaponShoot(WeaponBullet shot, Enemy enemy)
    {
        var model = _cannonModel.bulletModel;
        var way = enemy.GetCentre() - Muzzle;
        Effects.Show(Effects.GetMuzzleFlash(shot.element), Muzzle, 1, MainHeroIngameController.GetRotationAlong(way));
        var bullet = Pools.Get("Bullet").Rent(shot.weaponPrefabs, Muzzle);
        var flight = bullet.GetRequired<BulletPlayerNormal>();
        flight._bulletModel = model;
        flight.bulletType = model.bulletType;
        flight.startTarget = model.numbTarget;
        flight.SetDirectionWithSpeed(way, model.speed);
        flight.SetHeroDataModel(ReloadCannonData());
        bullet.Get<RocketBullet>()?.SetRocketTarget(enemy.Node);
    }

    protected override void OnFrame()
    {
        headAngle += (Math.Clamp(Heading, -MaxHeadAngle, MaxHeadAngle) - headAngle) * Math.Min(1, Time.Delta * Haste);
        recoil = Math.Max(0, recoil - Time.Delta / RecoilSeconds);
        gunBody.SetSlotOffset("Head", -headAngle, new(0, recoil * recoil * Recoil));
    }
}
