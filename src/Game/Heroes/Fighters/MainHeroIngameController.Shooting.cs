namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>The maximum playback speed of an animation.</summary>
    const float MaxClipSpeed = 30;

    /// <summary>The time in seconds that is added between two shots if the player aims.</summary>
    const float ManualAimDelay = 0.1f;

    /// <summary>The vector from the weapon to the target of the current attack.</summary>
    protected Vector2 attackDirection { get; private set; }
    string _atk1Asset = "shoot-rifle";
    double lastShootTime = double.NegativeInfinity;
    double idleStartTime = double.PositiveInfinity;
    float secondsSinceShot;

    /// <summary>
    /// The number of shots that the current attack fires. It is more than one if a frame is longer than the time between
    /// two shots.
    /// </summary>
    int shotsPerAttack = 1;

    /// <summary>Whether the player aimed the last shot. The next three fields contain its target.</summary>
    bool isAimedByHand;
    Enemy? selectedEnemy;
    Collider? selectedObject;
    Vector2 aimPosition;

    /// <summary>
    /// Whether the player is touching the battlefield to aim. Heroes don't fire automatically during this time.
    /// </summary>
    static bool IsPlayerAiming => InGameAreaClick.instance is { isHoldDown: true };

    public override void Fight(ITarget enemy)
    {
        if (!isUsedSkill && !IsPlayerAiming)
            Attack(enemy);
    }

    /// <summary>Fires at an enemy if the weapon is ready and the player is not aiming.</summary>
    public void Attack(ITarget enemy)
    {
        secondsSinceShot = 0;
        if (isUsedSkill)
            return;
        if (IsPlayerAiming || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die)
        {
            lastShootTime = Time.GameSeconds;
            return;
        }
        if (magazine.IsEmpty || !TryStartShot(shootInterval))
            return;
        isAimedByHand = false;
        Shoot(enemy.GetCentre());
    }

    bool TryStartShot(float interval)
    {
        if (Time.GameSeconds - lastShootTime <= interval)
            return false;
        // Count the interval from the planned time of the shot, not from this frame. Otherwise a low frame rate would
        // reduce the fire rate.
        lastShootTime = Math.Max(lastShootTime + interval, Time.GameSeconds - Time.DeltaSeconds);
        var extraShots = (int)((Time.GameSeconds - lastShootTime) / interval);
        lastShootTime += extraShots * interval;
        shotsPerAttack = 1 + extraShots;
        return true;
    }

    /// <summary>
    /// Fires at the enemy, object or point under the player's finger if the weapon is ready. Does nothing if the player
    /// isn't touching the battlefield.
    /// </summary>
    void ShootWherePlayerAims()
    {
        if (
            InGameAreaClick.instance is not { isHoldDown: true, HeldTouch: { } touch } area
            || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die
            || Camera.Main is not { } camera
        )
            return;
        if (!TryStartShot(shootInterval + ManualAimDelay))
            return;
        isAimedByHand = true;
        selectedEnemy = area.SelectedEnemy.IsValidTarget() ? area.SelectedEnemy : null;
        selectedObject = area.SelectedObject;
        Shoot(selectedEnemy?.GetCentre() ?? selectedObject?.Bounds.Centre ?? camera.PointFromScreen(touch.Position));
    }

    /// <summary>Fires the hero's weapon. Called when the attack animation reaches the moment of the shot.</summary>
    void FireWeapon()
    {
        // The player's shots have a longer interval. Increase their damage by the same factor.
        var factor = isAimedByHand ? 1 + ManualAimDelay / shootInterval : 1;
        heroDataModel.bonusDamage = (100 + bonusDamage) * factor - 100;
        // The animation of a skill can also contain shots. Each of them is a single one.
        var shots = isUsedSkill ? 1 : shotsPerAttack;
        for (var i = 0; i < shots && (i == 0 || isAimedByHand || !magazine.IsEmpty); i++)
            SpinAttackEndEvent();
    }

    void Shoot(Vector2 targetPosition)
    {
        aimPosition = targetPosition;
        Figure?.AimAt(targetPosition with { Y = Math.Max(targetPosition.Y, MinAimY) });
        AttachNormal(targetPosition - bulletStartPos);
    }

    /// <summary>Plays the attack animation. Its event "shot" fires the weapon.</summary>
    void AttachNormal(Vector2 direction)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.Die)
            return;
        attackDirection = direction;
        secondsSinceShot = 0;
        var length = Figure?.GetClipSeconds(_atk1Asset) ?? 0;
        var fitsInterval = shootInterval > length;
        Figure?.PlaybackSpeed = fitsInterval ? 1 : Math.Min(length / shootInterval, MaxClipSpeed);
        Figure?.Replay(_atk1Asset, false);
        idleStartTime = Time.GameSeconds + (fitsInterval ? length : shootInterval) + 0.2f;
    }

    /// <summary>Marks the hero's current attack or skill as finished, and plays the idle animation.</summary>
    protected void ReturnToIdle()
    {
        idleStartTime = double.PositiveInfinity;
        isUsedSkill = false;
        Figure?.Play("idle", true, 1);
    }
}
