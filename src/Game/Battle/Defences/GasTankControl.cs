namespace Tolvane.QV.Battle;

/// <summary>A tank that falls onto the field. Enemies beat it and shots hit it until it bursts into a cloud that hurts and slows whoever walks through.</summary>
public sealed class GasTankControl : Component, IObstacle, IShootable
{
    public const float Radius = 2.5f;
    const int StartNumbAttack = 3;
    const int Ticks = 10;
    const float FallsFrom = 14;
    const float FallSpeed = 20;
    const float CloudSize = 1.7f;

    static readonly Template tank = new(
        "GasTank",
        static () =>
            new Node
            {
                Tag = "BombGas",
                Components = [new CircleCollider(0.55f) { Offset = new(0, 0.5f) }, new GasTankControl()],
            }
    );

    readonly Sprite projectile = CreateSprite();
    readonly Hit _heroDataModel = new()
    {
        damage = 5000,
        slow = 50,
        timeSlow = 3,
        percentEffect = 100,
    };

    /// <summary>Hits that it still takes.</summary>
    public int numbAttack = StartNumbAttack;
    public bool IsStanding => Get<Collider>() is { Enabled: true };

    internal static Sprite CreateSprite() => new(Art.Get("defences/gas-tank"), 1.1f) { Origin = new(0.5f, 0.95f) };

    /// <summary>Drops a tank from the sky to a place on the field.</summary>
    public static GasTankControl ShowDropGastank(Vector2 endPos)
    {
        var dropped = Pools
            .Get("IngameItems")
            .Rent(tank, new(endPos.X, FallsFrom), 0, GamePlayController.instance?.Ground)
            .GetRequired<GasTankControl>();
        dropped.DropGasTank(endPos);
        return dropped;
    }

    protected override void OnCreate() => Node.Add(projectile);

    /// <summary>It cannot be hit before it lies on the ground.</summary>
    public void DropGasTank(Vector2 endPos)
    {
        numbAttack = StartNumbAttack;
        projectile.Active = true;
        Get<Collider>()!.Enabled = false;
        Node.MoveToWorldPosition(endPos, (FallsFrom - endPos.Y) / FallSpeed)
            .Eased(Ease.InQuad)
            .Then(() =>
            {
                Get<Collider>()!.Enabled = true;
                Effects.Show(Effects.Dust, endPos, 2);
                SoundManager.PlaySoundAtPoint("tank-drop", Node);
                projectile.Jolt(0.12f);
            });
    }

    void IObstacle.EnemyAttack(double _damage) => GasAttack();

    bool IShootable.TakeShot(Hit _shot, Vector2 _direction)
    {
        if (!IsStanding)
            return false;
        GasAttack();
        return true;
    }

    /// <summary>A beam needs only one touch.</summary>
    public void BurstNow()
    {
        numbAttack = 1;
        GasAttack();
    }

    public void GasAttack()
    {
        if (!IsStanding)
            return;
        SoundManager.PlaySoundAtPoint("hit-metal", Node);
        projectile.Jolt(0.1f);
        if (--numbAttack > 0)
            return;
        Get<Collider>()!.Enabled = false;
        Run(Burst());
    }

    IEnumerator<Wait> Burst()
    {
        projectile.Active = false;
        Effects.Show(Effects.Explosion, Node.WorldPosition, 1.2f);
        SoundManager.PlaySoundAtPoint("explosion-small", Node);
        var cloud = Effects.Show(Effects.GasCloud, Node.WorldPosition, CloudSize);
        _heroDataModel.damage = (CastleIngameController.GetInstance()?.heroDPS ?? 0) * 0.2f / 3;
        for (var i = 0; i < Ticks; i++)
        {
            if (i % 3 == 0)
                SoundManager.PlaySoundAtPoint("gas-loop", Node);
            Targets.HitAround(Node.WorldPosition, Radius, _heroDataModel, StatusEffect.Poisoned);
            yield return Wait.Seconds(1);
        }
        Effects.Remove(cloud);
        Pools.Get("IngameItems").Return(Node);
    }
}
