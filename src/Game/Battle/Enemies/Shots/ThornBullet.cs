namespace Tolvane.QV.Battle;

/// <summary>What enemies shoot and throw. It flies straight until it meets the castle, a hero or the edge of the field.</summary>
public class ThornBullet : Component
{
    const double MaxFlightSeconds = 10;
    float initialStun;
    bool initialIsAOE;
    bool isHit;

    /// <summary>World units a second.</summary>
    public float speed = 7;
    public double damage = 5;
    Enemy? shooter;

    /// <summary>Seconds for which it stuns the heroes.</summary>
    public float stun;

    /// <summary>What it leaves burning on the castle, a second and for how long.</summary>
    public float dpsDamage,
        dpsTime = 3;

    /// <summary>The part of its damage that it leaves burning.</summary>
    public float BurnShare { get; init; }

    /// <summary>One hero hit, all heroes hit.</summary>
    public bool isAOE;
    public Template? exploreObj { get; init; }

    /// <summary>Drawn pointing up, it points where it flies; others stay as drawn or spin, degrees a second.</summary>
    public bool PointsForward { get; init; }
    public float Spin { get; init; }

    public static ThornBullet Shoot(
        Template shot,
        Vector2 from,
        Vector2 direction,
        double damage,
        Enemy? shooter = null
    )
    {
        var pool = Pools.Get("Bullet");
        var bullet = pool.Rent(shot, from).GetRequired<ThornBullet>();
        pool.Return(bullet.Node, MaxFlightSeconds);
        bullet.SetDirection(direction);
        bullet.Load(damage);
        bullet.shooter = shooter;
        SoundManager.PlaySoundAtPoint(SoundManager.Thorn_Attack, from);
        return bullet;
    }

    public Attack Attack => new(damage, shooter, Node) { Stun = stun, HitsAll = isAOE };

    protected override void OnCreate()
    {
        initialStun = stun;
        initialIsAOE = isAOE;
    }

    /// <summary>Begins a new flight as if it had never flown.</summary>
    public void SetDirection(Vector2 dir)
    {
        isHit = false;
        stun = initialStun;
        isAOE = initialIsAOE;
        var way = dir == Vector2.Zero ? -Vector2.UnitY : Vector2.Normalize(dir);
        Node.Rotation = PointsForward ? MainHeroIngameController.GetRotationAlong(way) : 0;
        if (Get<Body>() is { } body)
        {
            body.Velocity = way * speed;
            body.Spin = Spin;
        }
    }

    protected virtual void Load(double damage)
    {
        this.damage = damage;
        dpsDamage = (float)(damage * BurnShare);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (isHit || !CanHit(other.Tag))
            return;
        EndFlight(explodes: other.Tag != "Boder");
        if (other.Tag == "Castle")
            other.Get<CastleIngameController>()?.EnemyAttack(this);
        else if (isAOE)
            CastleIngameController.GetInstance()?.AttackAllHero(Attack);
        else
            other.Get<MainHeroIngameController>()?.TakeDamage(Attack);
    }

    protected virtual bool CanHit(string tag) => tag is "Castle" or "Heroes" or "Boder";

    protected void EndFlight(bool explodes)
    {
        isHit = true;
        if (explodes && exploreObj is { } explosion)
            Effects.Show(explosion, Node.WorldPosition);
        Pools.Get("Bullet").Return(Node);
    }
}

/// <summary>A stone; it flies over the heroes.</summary>
public sealed class GolemStone : ThornBullet
{
    protected override bool CanHit(string tag) => tag is "Castle" or "Boder";
}
