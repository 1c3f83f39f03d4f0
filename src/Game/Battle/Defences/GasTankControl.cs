namespace Tolvane.QV.Battle;

/// <summary>
/// A gas tank that drops onto the field. After several hits by enemies or heroes it explodes, and leaves a cloud that
/// damages and slows enemies.
/// </summary>
public sealed class GasTankControl : Component, IObstacle, IShootable
{
    /// <summary>The radius of the gas cloud in world units.</summary>
    public const float Radius = 2.5f;
    const int StartNumbAttack = 3;
    const int CloudTicks = 10;
    const float DropHeight = 14;
    const float FallSpeed = 20;
    const float CloudSize = 1.7f;

    static readonly Template template = new(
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
        slow = 50,
        timeSlow = 3,
        percentEffect = 100,
    };

    /// <summary>The number of hits until the tank explodes.</summary>
    public int numbAttack = StartNumbAttack;

    /// <summary>Whether the gas tank has landed on the ground and hasn't exploded yet.</summary>
    public bool IsStanding => Get<Collider>() is { Enabled: true };

    /// <summary>Returns a new sprite with the picture of a gas tank.</summary>
    internal static Sprite CreateSprite() => new(Art.Get("defences/gas-tank"), 1.1f) { Origin = new(0.5f, 0.95f) };

    /// <summary>Drops a new tank from the sky to a position on the field.</summary>
    public static GasTankControl ShowDropGastank(Vector2 endPos)
    {
        var tank = Pools
            .Get("IngameItems")
            .Rent(template, new(endPos.X, DropHeight), 0, GamePlayController.instance?.FieldObjectsParent)
            .GetRequired<GasTankControl>();
        tank.DropGasTank(endPos);
        return tank;
    }

    protected override void OnCreate() => Node.Add(projectile);

    /// <summary>Drops the tank to a position on the field. It can be hit when it has landed.</summary>
    public void DropGasTank(Vector2 endPos)
    {
        numbAttack = StartNumbAttack;
        projectile.Active = true;
        Get<Collider>()!.Enabled = false;
        Node.MoveToWorldPosition(endPos, (DropHeight - endPos.Y) / FallSpeed)
            .Eased(Ease.InQuad)
            .Then(() =>
            {
                Get<Collider>()!.Enabled = true;
                Effects.Show(Effects.Dust, endPos, 2);
                SoundManager.PlaySoundAtPoint("tank-drop", Node);
                projectile.EnlargeBriefly(0.12f);
            });
    }

    void IObstacle.EnemyAttack(double _damage) => GasAttack();

    bool IShootable.OnHitByShot(Hit _shot, Vector2 _direction)
    {
        if (!IsStanding)
            return false;
        GasAttack();
        return true;
    }

    /// <summary>
    /// Makes the gas tank explode at once, however many hits it has taken. Does nothing if the tank hasn't landed yet.
    /// </summary>
    public void ExplodeNow()
    {
        numbAttack = 1;
        GasAttack();
    }

    /// <summary>Applies one hit to the tank. The last one makes it explode.</summary>
    public void GasAttack()
    {
        if (!IsStanding)
            return;
        SoundManager.PlaySoundAtPoint("hit-metal", Node);
        projectile.EnlargeBriefly(0.1f);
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
        for (var i = 0; i < CloudTicks; i++)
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
