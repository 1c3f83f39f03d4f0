namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>No clip plays faster than this.</summary>
    const float FastestClip = 30;
    /// <summary>Seconds that a hand needs for each shot besides.</summary>
    const float HandPause = 0.1f;
    /// <summary>Percent by which a shot hits harder that the player has aimed.</summary>
    const float WellAimed = 50;

    protected Vector2 attackDirection { get; private set; }
    string _atk1Asset = "shoot-rifle";
    double lastShootTime = double.NegativeInfinity, idleAt = double.PositiveInfinity;
    float idleTime;

    /// <summary>The player's finger goes before automatic fire, unless it rests on bare ground while somebody is near.</summary>
    internal bool IsLed => InGameAreaClick.instance is { isHoldDown: true } area && (area.Aims || !targetEnemy.IsLive());
    /// <summary>Whom the player has picked.</summary>
    static Enemy? Picked => InGameAreaClick.instance?.Held is { } enemy && enemy.IsLive() ? enemy : null;

    /// <summary>Percent that the hand adds to a shot: it makes up for the pause, and more.</summary>
    float HandForce => IsLed ? WellAimed + 100 * HandPause / shootInterval : 0;

    public override void Fight(ITarget enemy) { if (!isUsedSkill && !IsLed) Attack(enemy); }

    /// <summary>A shot at an enemy, as soon as the gun is ready.</summary>
    public void Attack(ITarget enemy)
    {
        idleTime = 0;
        if (isUsedSkill) return;
        if (IsLed || CurHeroStatus is MainHeroStatus.TiedUp or MainHeroStatus.Die)
        {
            lastShootTime = Time.Now;
            return;
        }
        if (magazine.IsEmpty || Time.Now - lastShootTime <= shootInterval) return;
        // What the frame came too late counts for the next shot, or slow computers would fight worse.
        lastShootTime = Math.Max(lastShootTime + shootInterval, Time.Now - Time.Delta);
        Shoot(enemy.Middle());
    }

    /// <summary>While the player holds an enemy or a place, all heroes fire there, whatever their guns reach by themselves.</summary>
    void ShootByHand()
    {
        if (!IsLed || CurHeroStatus == MainHeroStatus.TiedUp || Input.Touches.Count == 0 || Camera.Main is not { } camera) return;
        if (Time.Now - lastShootTime <= shootInterval + HandPause) return;
        lastShootTime = Time.Now;
        Shoot(Picked?.Middle() ?? camera.FromScreen(Input.Touches[0].At));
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
