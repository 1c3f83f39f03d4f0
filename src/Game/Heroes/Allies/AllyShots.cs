namespace Tolvane.QV.Heroes;

/// <summary>Bursts into cold that slows whoever stands around.</summary>
public sealed class IceMageBullet : BulletPlayerNormal
{
    const float Burst = 1;
    const float Seconds = 1;
    readonly List<Collider> near = [];

    public override void OnAttackEnemy(ITarget enemy)
    {
        _heroDataModel.timeSlow = Seconds;
        base.OnAttackEnemy(enemy);
        foreach (var touched in Triggers.FindInCircle(Node.WorldPosition, Burst, _heroDataModel.EnemyLayer, near))
            touched.Get<Enemy>()?.AttachByEffect(_heroDataModel, true);
    }
}

/// <summary>A rock stops at the first enemy, and does nothing to things.</summary>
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

/// <summary>Lightning that goes on from enemy to enemy, weaker each time, and never back.</summary>
public sealed class GiantGuardianLighting(Node from, Node to) : Component
{
    const float _changeTargetDuration = 0.5f;
    const float _reduceDmgAfterTurn = 10;
    const float SlowSeconds = 1.5f;

    public static readonly Template Chain = new(
        "ChainLightning",
        static () =>
        {
            Node from = new();
            Node to = new();
            return new()
            {
                Components = [new GiantGuardianLighting(from, to)],
                Children = [from, to, new Lightning(1.3f).Connect(from, to)],
            };
        }
    );

    readonly List<Enemy> _hitEnemy = [];

    /// <param name="links">How many it strikes at most.</param>
    public void Init(Hit hit, Enemy first, int links)
    {
        hit.timeSlow = SlowSeconds;
        _hitEnemy.Clear();
        from.Position = default;
        Run(DoAttack(hit, first, links));
    }

    IEnumerator<Wait> DoAttack(Hit hit, Enemy? target, int links)
    {
        // Each end of the bolt moves on in turn.
        for (var i = 0; i < links && target is not null; i++)
        {
            _hitEnemy.Add(target);
            (i % 2 == 0 ? to : from).WorldPosition = target.GetCentre();
            Effects.Show(Effects.GetImpact(Element.Electric), target.GetCentre());
            target.AttachByHero(hit, false, 100 - _reduceDmgAfterTurn * i);
            yield return Wait.Seconds(_changeTargetDuration);
            target = ListEnemyOnRange.instance?.GetNearestEnemy(target, _hitEnemy);
        }
        Pools.Get("Bullet").Return(Node);
    }
}
