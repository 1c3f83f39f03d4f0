namespace Tolvane.QV.Heroes;

/// <summary>A shot that can also slow the enemies near the one that it hits.</summary>
public sealed class IceMageBullet : BulletPlayerNormal
{
    const float SlowRadius = 1;
    const float SlowSeconds = 1;
    readonly List<Collider> nearbyColliders = [];

    public override void OnAttackEnemy(ITarget enemy)
    {
        _heroDataModel.timeSlow = SlowSeconds;
        base.OnAttackEnemy(enemy);
        foreach (
            var touched in Triggers.FindInCircle(
                Node.WorldPosition,
                SlowRadius,
                _heroDataModel.EnemyLayer,
                nearbyColliders
            )
        )
            touched.Get<Enemy>()?.AttachByEffect(_heroDataModel, true);
    }
}

/// <summary>A rock that stops at the first enemy and passes over other objects, such as gas tanks.</summary>
public sealed class EntRockByDirection : BulletPlayerNormal
{
    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<IShootable>() is not null)
            return;
        numbTarget = 0;
        base.OnTriggerEnter(other);
    }
}

/// <summary>Lightning that jumps from enemy to enemy. It loses damage with each jump and hits no enemy twice.</summary>
/// <param name="start">One end of the visible bolt.</param>
/// <param name="end">The other end.</param>
public sealed class GiantGuardianLighting(Node start, Node end) : Component
{
    const float _changeTargetDuration = 0.5f;
    const float _reduceDmgAfterTurn = 10;
    const float SlowSeconds = 1.5f;

    /// <summary>The template of the lightning, for the pool "Bullet".</summary>
    public static readonly Template LightningTemplate = new(
        "ChainLightning",
        static () =>
        {
            Node start = new();
            Node end = new();
            return new()
            {
                Components = [new GiantGuardianLighting(start, end)],
                Children = [start, end, new Lightning(1.3f).Connect(start, end)],
            };
        }
    );

    readonly List<Enemy> _hitEnemy = [];

    /// <summary>Starts the lightning at the enemy <paramref name="first"/>.</summary>
    /// <param name="maxTargets">The maximum number of enemies to hit.</param>
    public void Init(Hit hit, Enemy first, int maxTargets)
    {
        hit.timeSlow = SlowSeconds;
        _hitEnemy.Clear();
        start.Position = default;
        Run(DoAttack(hit, first, maxTargets));
    }

    IEnumerator<Wait> DoAttack(Hit hit, Enemy? target, int maxTargets)
    {
        // Move only one end per jump, so that the bolt connects the last two enemies.
        for (var i = 0; i < maxTargets && target is not null; i++)
        {
            _hitEnemy.Add(target);
            (i % 2 == 0 ? end : start).WorldPosition = target.GetCentre();
            Effects.Show(Effects.GetImpact(Element.Electric), target.GetCentre());
            target.AttachByHero(hit, false, 100 - _reduceDmgAfterTurn * i);
            yield return Wait.Seconds(_changeTargetDuration);
            target = ListEnemyOnRange.instance?.GetNearestEnemy(target, _hitEnemy);
        }
        Pools.Get("Bullet").Return(Node);
    }
}
