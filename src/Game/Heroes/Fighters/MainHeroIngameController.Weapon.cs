namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>The speed of shots that cannot miss, in world units per second.</summary>
    const float SureHitSpeed = 40;

    /// <summary>How long the blast of a shotgun can hit enemies, in seconds.</summary>
    const float BlastSeconds = 0.1f;
    const float AutoRayLength = 15;
    const float ManualRayLength = 20;

    /// <summary>The scale and the minimum speed of the extra shot that <see cref="DoPassive"/> fires.</summary>
    const float BigShotScale = 2.4f,
        BigShotMinSpeed = 0.8f;

    /// <summary>The number of enemies that the extra shot can hit.</summary>
    const int BigShotTargets = 3;

    /// <summary>The bonus from killed enemies on the damage of shots, in percent.</summary>
    public float bonusDamage;
    readonly Magazine magazine = new();
    readonly List<(double HitTime, Vector2 Position, ITarget Target)> pendingHits = [];
    WeaponBullet? bullet;
    Template? bigShot;

    /// <summary>
    /// The number of shots per visible trail. If all shots had one, the trails would cover the battlefield.
    /// </summary>
    const int ShotsPerTrail = 3;
    int attackCount;
    int shotCount;

    /// <summary>Prepares the shots, the animation and the magazine of the equipped weapon.</summary>
    void EquipWeapon()
    {
        if (heroData.GetWeaponModel() is not { } weapon)
            return;
        bullet = WeaponBulletData.GetForWeapon(weapon.itemID);
        bigShot = new(
            "Great " + bullet.PictureName,
            () =>
            {
                var shot = WeaponBulletData
                    .CreateBullet(bullet.PictureName, Effects.GetImpact(bullet.element))
                    .Create();
                shot.UniformScale = BigShotScale;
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
        magazine.CanRunEmpty = CurHero!.reloads;
        magazine.Load(this, weapon);
    }

    /// <summary>
    /// Shows the equipped weapon in the hero's hand. Call it after a skill that has shown a different weapon there.
    /// </summary>
    protected void ShowWeapon()
    {
        if (heroData.GetWeaponModel() is { } weapon)
            Figure?.EquipWeapon(weapon.sprItem);
    }

    /// <summary>Fires the weapon. Called once per attack, when the animation reaches the shot.</summary>
    public virtual void SpinAttackEndEvent()
    {
        if (heroData.GetWeaponModel() is not { } weapon)
            return;
        magazine.RemoveShot();
        WeaponShoot(weapon.bulletModel);
        SoundManager.PlaySoundAtPoint(weapon.bulletModel.audioShoot ?? "", Node);
        if (bullet != null)
            Effects.Show(Effects.GetMuzzleFlash(bullet.element), bulletStartPos, 1, GetRotationAlong(attackDirection));
        if (CurHero!.Passive.ValueToActive is > 0 and var interval && ++attackCount % interval == 0)
            DoPassive();
    }

    /// <summary>
    /// Performs the passive skill, once every few shots. By default, it fires an extra shot that is larger and hits
    /// several enemies.
    /// </summary>
    public virtual void DoPassive()
    {
        if (bigShot is null || heroData.GetWeaponModel() is not { } weapon)
            return;
        Fire(bigShot, weapon.bulletModel, attackDirection, Math.Max(BigShotMinSpeed, heroData.GetBulletSpeed()))
            .GetRequired<BulletPlayerNormal>()
            .numbTarget = BigShotTargets;
    }

    /// <summary>Fires the type of shot that the weapon uses.</summary>
    public virtual void WeaponShoot(BulletModel bulletModel)
    {
        switch (bulletModel.bulletType)
        {
            case BulletType.Hitscan or BulletType.Sniper when isAimedByHand:
                ShootManual();
                break;
            case BulletType.Hitscan or BulletType.Sniper when targetEnemy is { } target && target.IsValidTarget():
                FireAtTarget(bulletModel.bulletType == BulletType.Sniper ? target : FindFirstInLineOfFire(target));
                break;
            case BulletType.Projectile:
                Fire(bulletModel);
                break;
            case BulletType.Shotgun:
                Pools.Get("Bullet").Return(Fire(bulletModel, isStationary: true), delaySeconds: BlastSeconds);
                break;
            case BulletType.Missile:
                Fire(bulletModel)
                    .Get<RocketBullet>()
                    ?.SetRocketTarget(
                        (
                            isAimedByHand ? selectedEnemy
                            : targetEnemy.IsValidTarget() ? targetEnemy
                            : null
                        )?.Node,
                        isAimedByHand ? aimPosition : null
                    );
                break;
        }
    }

    Node Fire(BulletModel bulletModel, bool isStationary = false) =>
        Fire(bullet!.weaponPrefabs, bulletModel, attackDirection, isStationary ? 0 : heroData.GetBulletSpeed());

    /// <summary>
    /// Fires a shot from the hero's weapon and returns its node. <paramref name="direction"/> can have any length, and
    /// <paramref name="speed"/> is in the unit of <see cref="BulletPlayerNormal.speed"/>.
    /// </summary>
    /// <param name="template">The template of the shot.</param>
    protected Node Fire(Template template, BulletModel bulletModel, Vector2 direction, float speed)
    {
        var shot = Pools.Get("Bullet").Rent(template, bulletStartPos);
        var flight = shot.GetRequired<BulletPlayerNormal>();
        flight._bulletModel = bulletModel;
        flight.SetDirectionWithSpeed(direction, speed);
        flight.SetHeroDataModel(heroDataModel);
        flight.Trail?.Active = NextShotHasTrail();
        return shot;
    }

    bool NextShotHasTrail() => shotCount++ % ShotsPerTrail == 0;

    /// <summary>
    /// Fires a shot at <paramref name="target"/> that cannot miss. If the target dies during the flight, the shot hits
    /// the next enemy in its path.
    /// </summary>
    void FireAtTarget(ITarget target)
    {
        var from = bulletStartPos;
        var position = target.GetCentre();
        pendingHits.Add((Time.GameSeconds + PlayShotAnimation(position - from), position, target));
    }

    /// <summary>
    /// Shows a shot that flies from the weapon along <paramref name="flightVector"/> and ends there. The shot causes no
    /// damage, so the caller has to apply it. Returns the duration of the flight in seconds.
    /// </summary>
    float PlayShotAnimation(Vector2 flightVector)
    {
        if (
            bullet is not null
            && Effects.Show(bullet.FlightTemplate, bulletStartPos, 1, GetRotationAlong(flightVector))
                is FlyingShot flight
        )
            flight.Launch(
                flightVector.Length(),
                SureHitSpeed,
                NextShotHasTrail() ? WeaponBulletData.TrailColor : default
            );
        return flightVector.Length() / SureHitSpeed;
    }

    void ApplyPendingHits()
    {
        for (var i = 0; i < pendingHits.Count; i++)
        {
            if (Time.GameSeconds < pendingHits[i].HitTime)
                continue;
            var (_, position, target) = pendingHits[i];
            pendingHits.RemoveAt(i--);
            // If the target has died since, the shot hits the next enemy in its path.
            if (target.IsValidTarget())
                HitTarget(target);
            else if (FindFirstInPath(position - bulletStartPos, AutoRayLength) is { } nextTarget)
                HitTarget(nextTarget);
        }
    }

    ITarget? FindFirstInPath(Vector2 direction, float maxDistance) =>
        Triggers.RayCast(bulletStartPos, direction, maxDistance, heroDataModel.EnemyLayer)?.Get<ITarget>()
            is { } firstTarget
        && firstTarget.IsValidTarget()
            ? firstTarget
            : null;

    /// <summary>
    /// Returns the first living enemy in the line of fire to <paramref name="target"/>, or <paramref name="target"/>
    /// itself if no other enemy is in the way.
    /// </summary>
    ITarget FindFirstInLineOfFire(ITarget target) =>
        FindFirstInPath(target.GetCentre() - bulletStartPos, AutoRayLength) ?? target;

    /// <summary>
    /// Fires where the player aims. An enemy or object that the player has selected is hit even if others are in the
    /// way.
    /// </summary>
    void ShootManual()
    {
        if (selectedEnemy is null && selectedObject?.Get<IShootable>() is { } shootable)
            Delay(PlayShotAnimation(attackDirection), () => shootable.OnHitByShot(heroDataModel, attackDirection));
        else if ((selectedEnemy ?? FindFirstInPath(attackDirection, ManualRayLength)) is { } enemy)
            FireAtTarget(enemy);
        else
            PlayShotAnimation(Vector2.Normalize(attackDirection) * ManualRayLength);
    }

    void HitTarget(ITarget enemy)
    {
        var at = enemy.GetCentre();
        ShowImpact(at);
        var isCritical = enemy.AttachByHero(heroDataModel, false, false);
        if (isCritical)
            Effects.Show(Effects.Critical, at);
    }

    void ShowImpact(Vector2 at)
    {
        if (bullet != null)
            Effects.Show(Effects.GetImpact(bullet.element), at);
    }

    /// <summary>
    /// Returns the rotation in degrees for a picture that has to point in <paramref name="direction"/>. A rotation of 0
    /// points up.
    /// </summary>
    internal static float GetRotationAlong(Vector2 direction) =>
        MathF.Atan2(direction.Y, direction.X) * (180 / MathF.PI) - 90;
}
