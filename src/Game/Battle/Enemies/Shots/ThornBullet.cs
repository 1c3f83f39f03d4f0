namespace Tolvane.QV.Battle;

/// <summary>
/// A shot or thrown object of an enemy. It flies straight until it hits the castle or a hero, or leaves the field.
/// </summary>
public class ThornBullet : Component
{
    const double MaxFlightSeconds = 10;
    bool isHit;

    /// <summary>The speed in world units per second.</summary>
    public float speed = 7;

    /// <summary>The damage of a hit, before the reduction by armour.</summary>
    public double damage = 5;
    Enemy? shooter;

    /// <summary>The time in seconds for which the shot stuns heroes.</summary>
    public float stun { get; init; }

    /// <summary>The burning damage to the castle per second, and its duration in seconds.</summary>
    public float dpsDamage,
        dpsTime = 3;

    /// <summary>
    /// The burning damage that the castle takes every second, as a fraction of the shot's normal damage. 0 if the shot
    /// doesn't set the castle on fire.
    /// </summary>
    public float BurnDamageFraction { get; init; }

    /// <summary>Whether the shot damages all heroes if it hits one.</summary>
    public bool isAOE { get; init; }

    /// <summary>The effect that the shot shows when it hits, or null.</summary>
    public Template? exploreObj { get; init; }

    /// <summary>
    /// Whether the picture of the shot points in the direction of flight. If not, it starts upright and may spin.
    /// </summary>
    public bool PointsForward { get; init; }

    /// <summary>
    /// The speed in degrees per second at which the picture of the shot rotates, or 0 if it doesn't rotate.
    /// </summary>
    public float Spin { get; init; }

    /// <summary>
    /// Fires an enemy's shot in the given direction and returns it. <paramref name="shotTemplate"/> determines its
    /// appearance and speed.
    /// </summary>
    /// <param name="shooter">The enemy that fires, or null. Damage that the castle reflects goes to this enemy.</param>
    public static ThornBullet Shoot(
        Template shotTemplate,
        Vector2 startPosition,
        Vector2 direction,
        double damage,
        Enemy? shooter = null
    )
    {
        var pool = Pools.Get("Bullet");
        var bullet = pool.Rent(shotTemplate, startPosition).GetRequired<ThornBullet>();
        pool.Return(bullet.Node, MaxFlightSeconds);
        bullet.SetDirection(direction);
        bullet.SetDamage(damage);
        bullet.shooter = shooter;
        SoundManager.PlaySoundAtPoint(SoundManager.Thorn_Attack, startPosition);
        return bullet;
    }

    /// <summary>The attack that the shot performs when it hits.</summary>
    public Attack Attack => new(damage, shooter, Node) { StunSeconds = stun, HitsAllHeroes = isAOE };

    /// <summary>Resets the shot and starts its flight in a direction. Flies down if the direction is zero.</summary>
    public void SetDirection(Vector2 dir)
    {
        isHit = false;
        var direction = dir == Vector2.Zero ? -Vector2.UnitY : Vector2.Normalize(dir);
        Node.Rotation = PointsForward ? MainHeroIngameController.GetRotationAlong(direction) : 0;
        if (Get<Body>() is { } body)
        {
            body.Velocity = direction * speed;
            body.AngularVelocity = Spin;
        }
    }

    /// <summary>Sets the damage of a hit by this shot, and the burning damage that depends on it.</summary>
    protected virtual void SetDamage(double damage)
    {
        this.damage = damage;
        dpsDamage = (float)(damage * BurnDamageFraction);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (isHit || !IsStoppedBy(other.Tag))
            return;
        RemoveFromField(showHitEffect: other.Tag != "Boder");
        if (other.Tag == "Castle")
            other.Get<CastleIngameController>()?.EnemyAttack(this);
        else if (isAOE)
            CastleIngameController.GetInstance()?.AttackAllHero(Attack);
        else
            other.Get<MainHeroIngameController>()?.TakeDamage(Attack);
    }

    /// <summary>
    /// Returns whether an object with the given tag, such as "Castle", stops the shot. If not, the shot flies on.
    /// </summary>
    protected virtual bool IsStoppedBy(string tag) => tag is "Castle" or "Heroes" or "Boder";

    /// <summary>
    /// Removes the shot from the field. If <paramref name="showHitEffect"/> is true, also shows the effect of a hit.
    /// </summary>
    protected void RemoveFromField(bool showHitEffect)
    {
        isHit = true;
        if (showHitEffect && exploreObj is { } effect)
            Effects.Show(effect, Node.WorldPosition);
        Pools.Get("Bullet").Return(Node);
    }
}

/// <summary>A stone that flies over the heroes and hits only the castle.</summary>
public sealed class GolemStone : ThornBullet
{
    protected override bool IsStoppedBy(string tag) => tag is "Castle" or "Boder";
}
