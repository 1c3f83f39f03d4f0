namespace Tolvane.QV.Heroes;

/// <summary>An object other than an enemy that shots can hit, for example a gas tank or a boss's fireball.</summary>
public interface IShootable
{
    /// <summary>
    /// Called when a shot hits the object. <paramref name="direction"/> is the direction of its flight. Returns true if
    /// the object stops the shot, and false if the shot flies on.
    /// </summary>
    bool OnHitByShot(Hit shot, Vector2 direction);
}

/// <summary>
/// A flying shot of a hero, an ally or a cannon. Skill shots have the tag "Skill" and pass through everything up to the
/// border of the field.
/// </summary>
public class BulletPlayerNormal : Component
{
    /// <summary>The speed in world units per second for a <see cref="speed"/> of 1.</summary>
    const float UnitsPerSecond = 20;

    /// <summary>The speed in units of <see cref="UnitsPerSecond"/>.</summary>
    public float speed = 0.5f;
    public BulletType bulletType = BulletType.Projectile;

    /// <summary>
    /// The number of enemies that the shot can hit in total, and the number that it can still hit. If a hero fires the
    /// shot, the weapon determines the total.
    /// </summary>
    public int startTarget,
        numbTarget;

    /// <summary>The weapon's data for this shot, or null. Only explosive shots need it.</summary>
    public BulletModel? _bulletModel;

    /// <summary>The damage and effects of the shot.</summary>
    public Hit _heroDataModel = new();

    /// <summary>The effect to show where the shot hits, or null.</summary>
    public Template? _hitEffect;

    /// <summary>
    /// The line that the shot draws behind it, or null if this type of shot has no trail. To avoid clutter, only some
    /// of the shots show it.
    /// </summary>
    public Node? Trail { get; set; }

    /// <summary>The normalised direction of the flight.</summary>
    protected Vector2 direction;

    /// <summary>Whether the shot has ended and cannot hit anything.</summary>
    protected bool isHit;

    /// <summary>Assigns the damage and effects, and prepares the shot for its next flight.</summary>
    public void SetHeroDataModel(Hit hit)
    {
        _heroDataModel = hit;
        if (hit.GetHeroData() is { } hero)
            startTarget = hero.GetNumbTarget();
        ResetFromPool();
    }

    /// <summary>Prepares the shot for its next flight after it was rented from the pool.</summary>
    public void ResetFromPool()
    {
        isHit = false;
        numbTarget = startTarget;
    }

    /// <summary>Turns the shot and sends it in a direction, at its current speed.</summary>
    public virtual void SetDirection(Vector2 dir)
    {
        direction = dir == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(dir);
        Node.Rotation = MainHeroIngameController.GetRotationAlong(direction);
        Get<Body>()?.Velocity = direction * (speed * UnitsPerSecond);
    }

    /// <summary>Sends the shot in a direction, with a new speed in units of <see cref="UnitsPerSecond"/>.</summary>
    public virtual void SetDirectionWithSpeed(Vector2 dir, float newSpeed)
    {
        speed = newSpeed;
        SetDirection(dir);
    }

    bool IsPiercing => Node.Tag == "Skill" || numbTarget >= 1;

    protected override void OnTriggerEnter(Collider other)
    {
        // The blast of a shotgun doesn't move. It may overlap the border and must still hit the enemies on the field.
        if (other.Tag == "Boder")
        {
            if (speed > 0)
                LeaveField();
        }
        else if (isHit)
            return;
        else if (other.Node.Layer == _heroDataModel.EnemyLayer && other.Get<ITarget>() is { } enemy)
            HitTarget(enemy, other);
        else if (other.Get<IShootable>() is { } shootable && shootable.OnHitByShot(_heroDataModel, direction))
        {
            numbTarget = 0;
            HitEffect(other.GetClosestPoint(Node.WorldPosition));
            DespawnUnlessPiercing();
        }
    }

    void HitTarget(ITarget enemy, Collider touched)
    {
        numbTarget -= enemy.PiercingCost;
        HitEffect(touched.GetClosestPoint(Node.WorldPosition));
        OnAttackEnemy(enemy);
        DespawnUnlessPiercing();
    }

    void DespawnUnlessPiercing()
    {
        if (!IsPiercing)
            Despawn();
    }

    void LeaveField()
    {
        if (Node.Tag == "Skill")
            Pools.Get("Bullet").Return(Node, delaySeconds: 4);
        else
            Despawn();
    }

    /// <summary>
    /// Called when the shot has hit an enemy. Explosive shots damage all enemies around them, other shots only this
    /// one.
    /// </summary>
    public virtual void OnAttackEnemy(ITarget enemy)
    {
        if (bulletType is BulletType.Missile or BulletType.FrozenBeam && _bulletModel is { rangeAoe: > 0 } bullet)
            Targets.HitAround(Node.WorldPosition, bullet.rangeAoe, _heroDataModel);
        else if (enemy.Hit(_heroDataModel))
            Effects.Show(Effects.Critical, Node.WorldPosition);
    }

    /// <summary>
    /// Makes a rocket explode. Called when it has reached its target. The explosion also hits objects such as gas
    /// tanks.
    /// </summary>
    public void BulletRocketExplore()
    {
        if (isHit)
            return;
        HitEffect(Node.WorldPosition);
        if (_bulletModel is { } bullet)
        {
            Targets.HitAround(Node.WorldPosition, bullet.rangeAoe, _heroDataModel);
            foreach (var collider in Triggers.FindInCircle(Node.WorldPosition, bullet.rangeAoe))
                collider.Get<IShootable>()?.OnHitByShot(_heroDataModel, direction);
        }
        Despawn();
    }

    /// <summary>Shows the effect of a hit at a position in world units.</summary>
    public void HitEffect(Vector2 contactPoint)
    {
        if (_hitEffect is { } effect)
            Effects.Show(effect, contactPoint);
    }

    /// <summary>Returns the shot to the pool. It cannot hit anything afterwards.</summary>
    public void Despawn()
    {
        isHit = true;
        Get<Body>()?.Stop();
        Pools.Get("Bullet").Return(Node);
    }
}
