namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>No clip plays faster than this.</summary>
    const float MaxClipSpeed = 30;

    /// <summary>Seconds that a hand needs for each shot besides.</summary>
    const float HandPause = 0.1f;

    protected Vector2 attackDirection { get; private set; }
    string _atk1Asset = "shoot-rifle";
    double lastShootTime = double.NegativeInfinity;
    double idleStart = double.PositiveInfinity;
    float idleTime;

    /// <summary>The last shot went where the player's finger was, and to whom or what it had picked.</summary>
    bool isAimedByHand;
    Enemy? pickedEnemy;
    Collider? pickedObject;
    Vector2 aim;

    /// <summary>The player's finger goes before automatic fire.</summary>
    static bool IsPlayerAiming => InGameAreaClick.instance is { isHoldDown: true };

    public override void Fight(ITarget enemy)
    {
        if (!isUsedSkill && !IsPlayerAiming)
            Attack(enemy);
    }

    /// <summary>A shot at an enemy, as soon as the gun is ready.</summary>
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
        // What the frame came too late counts for the next shot, or slow computers would fight worse.
        lastShootTime = Math.Max(lastShootTime + interval, Time.Now - Time.Delta);
        return true;
    }

    /// <summary>While the player holds a place, all heroes fire there, whatever their guns reach by themselves.</summary>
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

    /// <summary>The clip has come to the shot.</summary>
    void ReleaseShot()
    {
        // A shot that is aimed by hand makes up for the hand's pause.
        heroDataModel.bonusDamage = bonusDamage + (isAimedByHand ? 100 * HandPause / shootInterval : 0);
        SpinAttackEndEvent();
    }

    void Shoot(Vector2 at)
    {
        aim = at;
        Body?.AimAt(at with { Y = Math.Max(at.Y, MinAimY) });
        AttachNormal(at - bulletStartPos);
    }

    /// <summary>Plays the attack; its "shot" event fires the weapon.</summary>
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

    /// <summary>The end of an attack or a skill.</summary>
    protected void GoIdle()
    {
        idleStart = double.PositiveInfinity;
        isUsedSkill = false;
        Body?.Play("idle", true, 1);
    }
}
