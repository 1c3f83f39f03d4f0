namespace Tolvane.QV.Battle;

/// <summary>
/// A flame turret. It burns all enemies in its flame as long as its target is in range, and a moment longer.
/// </summary>
/// <param name="cannonID">The ID of the cannon.</param>
public sealed class TurretFireFlameControl(int cannonID) : TurretControl(cannonID)
{
    const float StartDelay = 0.1f;
    const float FlameWidth = 1.2f;
    const float FlameLength = 4;
    const int AfterBurnTicks = 5;

    readonly Node gunFire = Effects.Flames.Create();
    readonly List<Collider> burnt = [];
    Enemy? target;

    protected override void OnCreate()
    {
        base.OnCreate();
        gunFire.Active = false;
        gunFire.UniformScale = 1.3f;
        Node.Add(gunFire);
    }

    protected override void OnDisable() => gunFire.Active = false;

    public override void GunShoot(Enemy enemy)
    {
        var isBurning = target is not null;
        target = enemy;
        if (!isBurning)
            Run(Burn());
    }

    IEnumerator<Wait> Burn()
    {
        yield return Wait.Seconds(StartDelay);
        for (var ticksLeft = AfterBurnTicks; ticksLeft > 0; ticksLeft--)
        {
            if (IsInRange(target))
            {
                AimAt(target!);
                ticksLeft = AfterBurnTicks + 1;
            }
            BurnEnemies();
            yield return Wait.Interval(_cannonModel.GetGunRate());
        }
        target = null;
        gunFire.Active = false;
    }

    /// <summary>Shows the flame of the turret and damages each enemy in the flame once.</summary>
    void BurnEnemies()
    {
        var (sin, cos) = MathF.SinCos((Heading + 90) * MathF.PI / 180);
        gunFire.WorldPosition = MuzzlePosition;
        gunFire.Rotation = Heading;
        gunFire.Active = true;
        SoundManager.PlaySoundAtPoint("flame-loop", Node);
        var hit = ReloadCannonData();
        foreach (
            var collider in Triggers.FindInCapsule(
                MuzzlePosition + new Vector2(cos, sin) * (FlameLength / 2),
                new(FlameWidth, FlameLength),
                Heading,
                "Enemy",
                burnt
            )
        )
            if (collider is { Tag: "Enemy", IsDestroyed: false } && collider.Get<Enemy>() is { } enemy)
                enemy.Hit(hit, isArea: true);
    }
}
