namespace Tolvane.QV.Battle;

/// <summary>
/// A barrier that blocks the enemies' way until they destroy it. Its health depends on that of the castle.
/// </summary>
/// <param name="barrierId">The ID of the barrier: 1 for wood, 2 for iron.</param>
public sealed class BarrierControl(int barrierId) : Component, IObstacle
{
    const double UnknownHealth = 999_999;
    const double MinScaledHealth = 100;
    const double DefaultHealth = 400;

    /// <summary>
    /// The minimum damage of a hit, as a fraction of the full health. Without it, weak enemies could stand at a barrier
    /// for hours if the heroes can't reach them, and the battle wouldn't continue.
    /// </summary>
    const double MinHitFraction = 0.005;
    static readonly string[] pictureStates = ["3-broken", "2-cracked", "1-whole"];

    /// <summary>
    /// The point of a barrier's picture that is placed at its position, as a share of the picture's size.
    /// </summary>
    internal static readonly Vector2 ImageOrigin = new(0.5f, 0.93f);
    static readonly Template[] templates =
    [
        .. new[] { 1, 2 }.Select(static barrierId => new Template("Barrier", () => Create(barrierId))),
    ];

    readonly Sprite _imgBarrier = new(GetPicture(barrierId, 1), GetWidth(barrierId)) { Origin = ImageOrigin };

    /// <summary>The barrier's current health.</summary>
    public double blood { get; private set; }
    double startBlood;
    public bool IsStanding => blood > 0;

    /// <summary>Returns the width of a wooden (1) or iron (2) barrier in world units.</summary>
    internal static float GetWidth(int barrierId) => barrierId == 1 ? 2.3f : 3.4f;

    /// <summary>
    /// Returns the picture of a wooden (1) or iron (2) barrier. It shows damage if <paramref name="healthFraction"/>, from
    /// 0 to 1, is low.
    /// </summary>
    internal static Picture GetPicture(int barrierId, float healthFraction) =>
        Art.Get(
            $"defences/barrier-{(barrierId == 1 ? "wood" : "iron")}-{pictureStates[Math.Clamp((int)(healthFraction * 3), 0, 2)]}"
        );

    /// <summary>
    /// Creates a wooden (1) or iron (2) barrier and returns its node, without placing it on the field. To place one,
    /// call <see cref="Spawn"/>.
    /// </summary>
    public static Node Create(int barrierId) =>
        new("Barrier")
        {
            Tag = "Barrier",
            Components =
            [
                new BoxCollider(GetWidth(barrierId) * 0.9f, 0.7f) { Offset = new(0, 0.35f) },
                new BarrierControl(barrierId),
            ],
        };

    /// <summary>
    /// Places a wooden (1) or iron (2) barrier on the field and returns it. The player isn't charged for it.
    /// </summary>
    public static BarrierControl Spawn(int barrierId, Vector2 position) =>
        Pools
            .Get("IngameItems")
            .Rent(templates[barrierId - 1], position, 0, GamePlayController.instance?.FieldObjectsParent)
            .GetRequired<BarrierControl>();

    /// <summary>
    /// Places a wooden (1) or iron (2) barrier on the field, with sound and dust, and returns it. The player isn't
    /// charged for it.
    /// </summary>
    public static BarrierControl SpawnWithEffects(int barrierId, Vector2 position)
    {
        var barrier = Spawn(barrierId, position);
        Effects.Show(Effects.Dust, position, 2.5f);
        SoundManager.PlaySoundAtPoint("barrier-place", barrier.Node);
        barrier._imgBarrier.EnlargeBriefly(0.12f);
        return barrier;
    }

    protected override void OnCreate() => Node.Add(_imgBarrier);

    protected override void OnEnable()
    {
        startBlood = blood = MaxHealth;
        UpdatePicture();
    }

    /// <summary>
    /// The full health of a barrier, which depends on the castle's health. This is a high placeholder until the
    /// castle's health is known.
    /// </summary>
    static double MaxHealth
    {
        get
        {
            if (CastleIngameController.GetInstance() is not { maxCastleBlood: > 0 } castle)
                return UnknownHealth;
            var scaledHealth = castle.maxCastleBlood * 0.2f;
            return scaledHealth >= MinScaledHealth ? scaledHealth : DefaultHealth;
        }
    }

    public void EnemyAttack(double damage)
    {
        if (!IsStanding)
            return;
        if (blood == UnknownHealth)
            startBlood = blood = MaxHealth;
        blood = Math.Max(0, blood - Math.Max(damage, startBlood * MinHitFraction));
        SoundManager.PlaySoundAtPoint(barrierId == 1 ? "hit-wood" : "hit-metal", Node);
        UpdatePicture();
        if (IsStanding)
            _imgBarrier.EnlargeBriefly(0.04f);
        else
            Break();
    }

    void UpdatePicture()
    {
        var healthFraction = (float)(blood / startBlood);
        _imgBarrier.Picture = GetPicture(barrierId, healthFraction);
        _imgBarrier.Tint = new Color(255, (byte)(255 * healthFraction), (byte)(255 * healthFraction));
    }

    void Break()
    {
        Effects.Show(Effects.Dust, Node.WorldPosition, 3);
        SoundManager.PlaySoundAtPoint("explosion-small", Node, 0.6f);
        Pools.Get("IngameItems").Return(Node);
        Node.Active = false;
    }
}
