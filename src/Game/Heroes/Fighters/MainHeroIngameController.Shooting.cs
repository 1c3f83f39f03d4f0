namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>No clip plays faster than this.</summary>
    const float FastestClip = 30;

    /// <summary>Seconds that a hand needs for each shot besides.</summary>
    const float HandPause = 0.1f;

    protected Vector2 attackDirection { get; private set; }
    string _atk1Asset = "shoot-rifle";
    double lastShootTime = double.NegativeInfinity;
    double idleAt = double.PositiveInfinity;
    float idleTime;

    /// <summary>The last shot went where the player's finger was, and to whom or what it had picked.</summary>
    bool byHand;
    Enemy? picked;
    Collider? pickedThing;
    Vector2 aim;

    /// <summary>The player's finger goes before automatic fire.</summary>
    static bool IsLed => InGameAreaClick.instance is { isHoldDown: true };

    public override void Fight(ITarget enemy)
    {
        if (!isUsedSkill && !IsLed)
            Attack(enemy);
    }

    /// <summary>A shot at an enemy, as soon as the gun is ready.</summary>
    public void Attack(ITarget enemy)
    {
        idleTime = 0;
        if (isUsedSkill)
            return;
        if (IsLed || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die)
        {
            lastShootTime = Time.Now;
            return;
        }
        if (magazine.IsEmpty || !IsReady(shootInterval))
            return;
        byHand = false;
        Shoot(enemy.Middle());
    }

    bool IsReady(float interval)
    {
        if (Time.Now - lastShootTime <= interval)
            return false;
        // What the frame came too late counts for the next shot, or slow computers would fight worse.
        lastShootTime = Math.Max(lastShootTime + interval, Time.Now - Time.Delta);
        return true;
    }

    /// <summary>While the player holds a place, all heroes fire there, whatever their guns reach by themselves.</summary>
    void ShootByHand()
    {
        if (
            !IsLed
            || CurHeroStatus == MainHeroStatus.TiedUp
            || Input.Touches.Count == 0
            || Camera.Main is not { } camera
        )
            return;
        if (!IsReady(shootInterval + HandPause))
            return;
        var area = InGameAreaClick.instance!;
        byHand = true;
        picked = area.Held.IsLive() ? area.Held : null;
        pickedThing = area.HeldThing;
        Shoot(picked?.Middle() ?? pickedThing?.Bounds.Centre ?? camera.FromScreen(Input.Touches[0].At));
    }

    /// <summary>The clip has come to the shot.</summary>
    void LetGo()
    {
        // A shot that is aimed by hand makes up for the hand's pause.
        heroDataModel.bonusDamage = bonusDamage + (byHand ? 100 * HandPause / shootInterval : 0);
        SpinAttackEndEvent();
    }

    void Shoot(Vector2 at)
    {
        aim = at;
        Body?.AimAt(at with { Y = Math.Max(at.Y, LowestAim) });
        AttachNormal(at - bulletStartPos);
    }

    /// <summary>Plays the attack; its "shot" event fires the weapon.</summary>
    void AttachNormal(Vector2 direction)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.Die)
            return;
        attackDirection = direction;
        idleTime = 0;
        var length = Body?.Length(_atk1Asset) ?? 0;
        var fits = shootInterval > length;
        Body?.Speed = fits ? 1 : Math.Min(length / shootInterval, FastestClip);
        Body?.Replay(_atk1Asset, false);
        idleAt = Time.Now + (fits ? length : shootInterval) + 0.2f;
    }

    /// <summary>The end of an attack or a skill.</summary>
    protected void GoIdle()
    {
        idleAt = double.PositiveInfinity;
        isUsedSkill = false;
        Body?.Play("idle", true, 1);
    }
}
