namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>World units a second of a shot that is sure to hit.</summary>
    const float SureHitSpeed = 40;

    /// <summary>How long the load of a shotgun hits whoever stands in its way.</summary>
    const float BlastTime = 0.1f;
    const float AutoRayLength = 15;
    const float ManualRayLength = 20;

    /// <summary>The great shot: how large it is, how fast at least, and how many enemies it goes through.</summary>
    const float GreatSize = 2.4f,
        GreatSpeed = 0.8f;
    const int Pierced = 3;

    /// <summary>Percent that the hero's kills add to its shots.</summary>
    public float bonusDamage;
    readonly Magazine magazine = new();
    readonly List<(double At, Vector2 Place, ITarget Target)> pendingHits = [];
    WeaponBullet? bullet;
    Template? greatShot;

    /// <summary>So many shots leave one line in the air: with more of them the field would be full.</summary>
    const int ShotsPerTrace = 3;
    int turns;
    int flown;

    /// <summary>Puts the equipped weapon into the hero's hands.</summary>
    void EquipWeapon()
    {
        if (heroData.GetWeaponModel() is not { } weapon)
            return;
        bullet = WeaponBulletData.Get(weapon.itemID);
        greatShot = new(
            "Great " + bullet.shot,
            () =>
            {
                var shot = WeaponBulletData.CreateBullet(bullet.shot, Effects.GetImpact(bullet.element)).Create();
                shot.UniformScale = GreatSize;
                return shot;
            }
        );
        ShowWeapon();
        if (
            GameAssetDataManager
                .GetInstance()
                .heroSkillIConData.GetHeroPvpAttackAnim(CurHero!.charID)
                ?.ElementAtOrDefault(weapon.gunSkinID - 1) is
            { } clip
        )
            _atk1Asset = clip;
        magazine.IsEnabled = CurHero!.reloads;
        magazine.Load(this, weapon);
    }

    /// <summary>Also after a skill that wanted another one in the hand.</summary>
    protected void ShowWeapon()
    {
        if (heroData.GetWeaponModel() is { } weapon)
            Body?.EquipWeapon(weapon.sprItem);
    }

    /// <summary>The shot itself, once for each attack.</summary>
    public virtual void SpinAttackEndEvent()
    {
        if (heroData.GetWeaponModel() is not { } weapon)
            return;
        magazine.CountShot();
        WeaponShoot(weapon.bulletModel);
        SoundManager.PlaySoundAtPoint(weapon.bulletModel.audioShoot ?? "", Node);
        if (bullet != null)
            Effects.Show(Effects.GetMuzzleFlash(bullet.element), bulletStartPos, 1, GetRotationAlong(attackDirection));
        if (CurHero!.Passive.ValueToActive is > 0 and var every && ++turns % every == 0)
            DoPassive();
    }

    /// <summary>What a hero does besides every few shots: a great one that a single enemy can't stop.</summary>
    public virtual void DoPassive()
    {
        if (greatShot is null || heroData.GetWeaponModel() is not { } weapon)
            return;
        Fire(greatShot, weapon.bulletModel, attackDirection, Math.Max(GreatSpeed, heroData.GetBulletSpeed()))
            .GetRequired<BulletPlayerNormal>()
            .numbTarget = Pierced;
    }

    public virtual void WeaponShoot(BulletModel bulletModel)
    {
        switch (bulletModel.bulletType)
        {
            case BulletType.Hitscan or BulletType.Sniper when isAimedByHand:
                ShootManual();
                break;
            case BulletType.Hitscan or BulletType.Sniper when targetEnemy is { } target && target.IsLive():
                FireAtTarget(bulletModel.bulletType == BulletType.Sniper ? target : FindFirstBefore(target));
                break;
            case BulletType.Projectile:
                Fire(bulletModel);
                break;
            case BulletType.Shotgun:
                Pools.Get("Bullet").Return(Fire(bulletModel, standing: true), after: BlastTime);
                break;
            case BulletType.Missile:
                Fire(bulletModel)
                    .Get<RocketBullet>()
                    ?.SetRocketTarget(
                        (
                            isAimedByHand ? pickedEnemy
                            : targetEnemy.IsLive() ? targetEnemy
                            : null
                        )?.Node,
                        isAimedByHand ? aim : null
                    );
                break;
        }
    }

    Node Fire(BulletModel bulletModel, bool standing = false) =>
        Fire(bullet!.weaponPrefabs, bulletModel, attackDirection, standing ? 0 : heroData.GetBulletSpeed());

    protected Node Fire(Template look, BulletModel bulletModel, Vector2 way, float speed)
    {
        var shot = Pools.Get("Bullet").Rent(look, bulletStartPos);
        var flight = shot.GetRequired<BulletPlayerNormal>();
        flight._bulletModel = bulletModel;
        flight.SetDirectionWithSpeed(way, speed);
        flight.SetHeroDataModel(heroDataModel);
        flight.Trace?.Active = NextShotHasTrace();
        return shot;
    }

    bool NextShotHasTrace() => flown++ % ShotsPerTrace == 0;

    /// <summary>Lets a shot fly to somebody whom it can't miss.</summary>
    void FireAtTarget(ITarget target)
    {
        var from = bulletStartPos;
        var place = target.GetCentre();
        pendingHits.Add((Time.Now + ShowFlight(place - from), place, target));
    }

    /// <returns>The seconds that it takes.</returns>
    float ShowFlight(Vector2 way)
    {
        if (
            bullet is not null
            && Effects.Show(bullet.look, bulletStartPos, 1, GetRotationAlong(way)) is FlyingShot flight
        )
            flight.Launch(way.Length(), SureHitSpeed, NextShotHasTrace() ? WeaponBulletData.TraceColor : default);
        return way.Length() / SureHitSpeed;
    }

    void ApplyPendingHits()
    {
        for (var i = 0; i < pendingHits.Count; i++)
        {
            if (Time.Now < pendingHits[i].At)
                continue;
            var (_, place, target) = pendingHits[i];
            pendingHits.RemoveAt(i--);
            // Behind one who has fallen meanwhile stands perhaps another.
            if (target.IsLive())
                HitTarget(target);
            else if (FindFirstInPath(place - bulletStartPos, AutoRayLength) is { } next)
                HitTarget(next);
        }
    }

    ITarget? FindFirstInPath(Vector2 way, float reach) =>
        Triggers.RayCast(bulletStartPos, way, reach, heroDataModel.EnemyLayer)?.Get<ITarget>() is { } first
        && first.IsLive()
            ? first
            : null;

    /// <summary>The first live enemy on the way to the target, if only the target itself.</summary>
    ITarget FindFirstBefore(ITarget target) =>
        FindFirstInPath(target.GetCentre() - bulletStartPos, AutoRayLength) ?? target;

    /// <summary>Goes to whom or what the player has picked, over the heads of others, or else to the first one on the way.</summary>
    void ShootManual()
    {
        if (pickedEnemy is null && pickedObject?.Get<IShootable>() is { } thing)
            Delay(ShowFlight(attackDirection), () => thing.TakeShot(heroDataModel, attackDirection));
        else if ((pickedEnemy ?? FindFirstInPath(attackDirection, ManualRayLength)) is { } enemy)
            FireAtTarget(enemy);
        else
            ShowFlight(Vector2.Normalize(attackDirection) * ManualRayLength);
    }

    void HitTarget(ITarget enemy)
    {
        var at = enemy.GetCentre();
        ShowImpact(at);
        var critical = enemy.AttachByHero(heroDataModel, false, false);
        if (critical)
            Effects.Show(Effects.Critical, at);
    }

    void ShowImpact(Vector2 at)
    {
        if (bullet != null)
            Effects.Show(Effects.GetImpact(bullet.element), at);
    }

    /// <summary>Degrees by which a picture that points upwards turns to point along a way.</summary>
    internal static float GetRotationAlong(Vector2 way) => MathF.Atan2(way.Y, way.X) * (180 / MathF.PI) - 90;
}
