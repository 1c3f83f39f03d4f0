namespace Tolvane.QV.Heroes;

/// <summary>What bullets can hit besides their targets: a gas tank, a boss's fire ball.</summary>
public interface IShootable
{
    /// <summary>False lets the bullet pass.</summary>
    bool TakeShot(Hit shot, Vector2 direction);
}

/// <summary>
/// A flying shot of a hero, an ally or a cannon. The children "Projectile" and "Hit" are its look in flight and the
/// place of its impact. Skill shots carry the tag "Skill": nothing but the border of the field ends them.
/// </summary>
public class BulletPlayerNormal : Component
{
    /// <summary>World units a second at speed 1.</summary>
    const float Pace = 20;

    public float speed = 0.5f;
    public BulletType bulletType = BulletType.Projectile;

    /// <summary>How many enemies it goes through; by the hero's weapon when a hero shoots.</summary>
    public int startTarget,
        numbTarget;
    public BulletModel? _bulletModel;
    public Hit _heroDataModel = new();
    public Template? _hitEffect;

    /// <summary>The line behind it, which only some shots draw.</summary>
    public Node? Trace { get; set; }
    protected Vector2 direction;
    protected bool isHit;

    public void SetHeroDataModel(Hit hit)
    {
        _heroDataModel = hit;
        if (hit.GetHeroData() is { } hero)
            startTarget = hero.GetNumbTarget();
        ResetFromPool();
    }

    public void ResetFromPool()
    {
        isHit = false;
        numbTarget = startTarget;
    }

    public virtual void SetDirection(Vector2 dir)
    {
        direction = dir == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(dir);
        Node.Rotation = MainHeroIngameController.GetRotationAlong(direction);
        Get<Body>()?.Velocity = direction * (speed * Pace);
    }

    public virtual void SetDirectionWithSpeed(Vector2 dir, float newSpeed)
    {
        speed = newSpeed;
        SetDirection(dir);
    }

    bool IsPiercing => Node.Tag == "Skill" || numbTarget >= 1;

    protected override void OnTriggerEnter(Collider other)
    {
        // The load of a shotgun doesn't fly; it may reach over the border and still hits those on the field.
        if (other.Tag == "Boder")
        {
            if (speed > 0)
                LeaveField();
        }
        else if (isHit)
            return;
        else if (other.Node.Layer == _heroDataModel.EnemyLayer && other.Get<ITarget>() is { } enemy)
            HitTarget(enemy, other);
        else if (other.Get<IShootable>() is { } thing && thing.TakeShot(_heroDataModel, direction))
        {
            numbTarget = 0;
            HitEffect(other.GetClosestPoint(Node.WorldPosition));
            EndUnlessPiercing();
        }
    }

    void HitTarget(ITarget enemy, Collider touched)
    {
        numbTarget -= enemy.PierceCost;
        HitEffect(touched.GetClosestPoint(Node.WorldPosition));
        OnAttackEnemy(enemy);
        EndUnlessPiercing();
    }

    void EndUnlessPiercing()
    {
        if (!IsPiercing)
            Despawn();
    }

    void LeaveField()
    {
        if (Node.Tag == "Skill")
            Pools.Get("Bullet").Return(Node, after: 4);
        else
            Despawn();
    }

    /// <summary>Explosive shots hit everybody around, others the one they touched.</summary>
    public virtual void OnAttackEnemy(ITarget enemy)
    {
        if (bulletType is BulletType.Missile or BulletType.FrozenBeam && _bulletModel is { rangeAoe: > 0 } bullet)
            Targets.HitAround(Node.WorldPosition, bullet.rangeAoe, _heroDataModel);
        else if (enemy.Hit(_heroDataModel))
            Effects.Show(Effects.Critical, Node.WorldPosition);
    }

    /// <summary>A rocket has reached its target, which may be a thing.</summary>
    public void BulletRocketExplore()
    {
        if (isHit)
            return;
        HitEffect(Node.WorldPosition);
        if (_bulletModel is { } bullet)
        {
            Targets.HitAround(Node.WorldPosition, bullet.rangeAoe, _heroDataModel);
            foreach (var near in Triggers.FindInCircle(Node.WorldPosition, bullet.rangeAoe))
                near.Get<IShootable>()?.TakeShot(_heroDataModel, direction);
        }
        Despawn();
    }

    public void HitEffect(Vector2 contactPoint)
    {
        if (_hitEffect is { } effect)
            Effects.Show(effect, contactPoint);
    }

    /// <summary>Back into the pool; once is enough.</summary>
    public void Despawn()
    {
        isHit = true;
        Get<Body>()?.Stop();
        Pools.Get("Bullet").Return(Node);
    }
}
