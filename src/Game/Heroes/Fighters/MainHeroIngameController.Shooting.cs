namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>The maximum playback speed of an animation.</summary>
    const float MaxClipSpeed = 30;

    /// <summary>The time in seconds that is added between two shots if the player aims.</summary>
    const float HandPause = 0.1f;

    /// <summary>The vector from the weapon to the target of the current attack.</summary>
    protected Vector2 attackDirection { get; private set; }
    string _atk1Asset = "shoot-rifle";
    double lastShootTime = double.NegativeInfinity;
    double idleStart = double.PositiveInfinity;
    float idleTime;

    /// <summary>Whether the player aimed the last shot. The next three fields contain its target.</summary>
    bool isAimedByHand;
    Enemy? pickedEnemy;
    Collider? pickedObject;
    Vector2 aim;

    /// <summary>Whether the player is aiming. Automatic fire stops in the meantime.</summary>
    static bool IsPlayerAiming => InGameAreaClick.instance is { isHoldDown: true };

    public override void Fight(ITarget enemy)
    {
        if (!isUsedSkill && !IsPlayerAiming)
            Attack(enemy);
    }

    /// <summary>Fires at an enemy if the weapon is ready and the player is not aiming.</summary>
    public void Attack(ITarget enemy)
    {
        idleTime = 0;
        if (isUsedSkill)
            return;
        if (IsPlayerAiming || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die)
        {
            lastShootTime = Time.Now;
            return;
        }
        if (magazine.IsEmpty || !TryStartShot(shootInterval))
            return;
        isAimedByHand = false;
        Shoot(enemy.GetCentre());
    }

    bool TryStartShot(float interval)
    {
        if (Time.Now - lastShootTime <= interval)
            return false;
        // Count the interval from the planned time of the shot, not from this frame. Otherwise a low frame rate would
        // reduce the fire rate.
        lastShootTime = Math.Max(lastShootTime + interval, Time.Now - Time.Delta);
        return true;
    }

    /// <summary>Fires at the point that the player touches. All heroes do this, regardless of their range.</summary>
    void ShootAtFinger()
    {
        if (
            !IsPlayerAiming
            || CurHeroStatus == MainHeroStatus.TiedUp
            || Input.Touches.Count == 0
            || Camera.Main is not { } camera
        )
            return;
        if (!TryStartShot(shootInterval + HandPause))
            return;
        var area = InGameAreaClick.instance!;
        isAimedByHand = true;
        pickedEnemy = area.HeldEnemy.IsLive() ? area.HeldEnemy : null;
        pickedObject = area.HeldObject;
        Shoot(
            pickedEnemy?.GetCentre() ?? pickedObject?.Bounds.Centre ?? camera.PointFromScreen(Input.Touches[0].Position)
        );
    }

    /// <summary>Fires the shot. Called when the attack animation reaches it.</summary>
    void ReleaseShot()
    {
        // The player's shots have a longer interval. Increase their damage by the same factor.
        heroDataModel.bonusDamage = bonusDamage + (isAimedByHand ? 100 * HandPause / shootInterval : 0);
        SpinAttackEndEvent();
    }

    void Shoot(Vector2 at)
    {
        aim = at;
        Body?.AimAt(at with { Y = Math.Max(at.Y, MinAimY) });
        AttachNormal(at - bulletStartPos);
    }

    /// <summary>Plays the attack animation. Its event "shot" fires the weapon.</summary>
    void AttachNormal(Vector2 direction)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.Die)
            return;
        attackDirection = direction;
        idleTime = 0;
        var length = Body?.GetClipSeconds(_atk1Asset) ?? 0;
        var fits = shootInterval > length;
        Body?.Speed = fits ? 1 : Math.Min(length / shootInterval, MaxClipSpeed);
        Body?.Replay(_atk1Asset, false);
        idleStart = Time.Now + (fits ? length : shootInterval) + 0.2f;
    }

    /// <summary>Ends an attack or a skill and plays the idle animation.</summary>
    protected void GoIdle()
    {
        idleStart = double.PositiveInfinity;
        isUsedSkill = false;
        Body?.Play("idle", true, 1);
    }
}
