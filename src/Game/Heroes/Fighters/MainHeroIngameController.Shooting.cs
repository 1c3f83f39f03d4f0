namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>No clip plays faster than this.</summary>
    const float FastestClip = 30;

    /// <summary>Seconds from shot to shot.</summary>
    public float shootInterval = 0.5f;
    protected Vector2 attackDirection { get; private set; }
    string _atk1Asset = "shoot-rifle";
    double lastShootTime = double.NegativeInfinity, idleAt = double.PositiveInfinity;
    float idleTime;

    static bool Held => InGameAreaClick.instance is { isHoldDown: true };

    /// <summary>A shot at an enemy, as soon as the gun is ready.</summary>
    public void Attack(Enemy enemy)
    {
        idleTime = 0;
        if (isUsedSkill) return;
        if (Held || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die)
        {
            lastShootTime = Time.Now;
            return;
        }
        if (magazine.IsEmpty || Time.Now - lastShootTime <= shootInterval) return;
        // What the frame came too late counts for the next shot, or slow computers would fight worse.
        lastShootTime = Math.Max(lastShootTime + shootInterval, Time.Now - Time.Delta);
        Shoot(enemy.Middle());
    }

    /// <summary>While the player holds the field, all heroes fire there.</summary>
    void ShootByHand()
    {
        if (!Held || CurHeroStatus == MainHeroStatus.TiedUp || Input.Touches.Count == 0 || Camera.Main is not { } camera) return;
        if (Time.Now - lastShootTime <= shootInterval + 0.1f) return;
        lastShootTime = Time.Now;
        Shoot(camera.FromScreen(Input.Touches[0].At));
    }

    void Shoot(Vector2 at)
    {
        Body?.AimAt(at with { Y = Math.Max(at.Y, LowestAim) });
        AttachNormal(at - bulletStartPos);
    }

    /// <summary>Plays the attack; its "shot" event fires the weapon.</summary>
    void AttachNormal(Vector2 direction)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.Die) return;
        (attackDirection, idleTime) = (direction, 0);
        var length = Body?.Length(_atk1Asset) ?? 0;
        var fits = shootInterval > length;
        Body?.Speed = fits ? 1 : Math.Min(length / shootInterval, FastestClip);
        Body?.Replay(_atk1Asset, false);
        idleAt = Time.Now + (fits ? length : shootInterval) + 0.2f;
    }

    /// <summary>The end of an attack or a skill.</summary>
    protected void GoIdle()
    {
        (idleAt, isUsedSkill) = (double.PositiveInfinity, false);
        Body?.Play("idle", true, 1);
    }
}
