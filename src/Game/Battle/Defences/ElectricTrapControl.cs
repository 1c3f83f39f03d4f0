namespace Tolvane.QV.Battle;

/// <summary>An electric trap across the road. It damages all enemies on it twice per second.</summary>
public sealed class ElectricTrapControl() : CannonDevice(5)
{
    const float ShockInterval = 0.5f;
    static readonly Vector2 collider2dSize = new(9, 1.5f);

    readonly List<Collider> caught = [];

    /// <summary>
    /// Creates the electric trap with its coils and returns its node, which the caller must add to the scene.
    /// </summary>
    public static Node CreateNode() =>
        new("ElectricTrap")
        {
            Position = new(0, 2.5f),
            Components = [new ElectricTrapControl()],
            Children =
            [
                new Sprite(Art.Get("defences/05-electric-trap-floor"), 8) { Height = 0.6f },
                CreateCoil(-1),
                CreateCoil(1),
            ],
        };

    /// <summary>Returns the coil of the trap on the left (−1) or right (1) side of the road.</summary>
    static Figure CreateCoil(float side) =>
        new("defences/05-electric-trap") { Position = new(4.1f * side, -0.35f), UniformScale = 0.75f };

    protected override void OnEnable()
    {
        base.OnEnable();
        Run(Zap());
    }

    IEnumerator<Wait> Zap()
    {
        while (true)
        {
            yield return Wait.Interval(ShockInterval);
            var hit = ReloadCannonData();
            foreach (var collider in Triggers.FindInBox(Node.WorldPosition, collider2dSize, 0, "Enemy", caught))
            {
                if (collider is not { Tag: "Enemy", IsDestroyed: false } || collider.Get<Enemy>() is not { } enemy)
                    continue;
                Effects.Show(Effects.GetImpact(Element.Electric), enemy.GetCentre(), 0.8f);
                enemy.Hit(hit, isArea: true);
            }
            if (caught.Count > 0)
                SoundManager.PlaySoundAtPoint("electric", Node, 0.3f);
        }
    }
}
