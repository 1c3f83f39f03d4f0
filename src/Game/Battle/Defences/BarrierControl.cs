namespace Tolvane.QV.Battle;

/// <summary>
/// A barrier that blocks the enemies' way until they destroy it. Its health depends on that of the castle.
/// </summary>
/// <param name="barrier">The ID of the barrier: 1 for wood, 2 for iron.</param>
public sealed class BarrierControl(int barrier) : Component, IObstacle
{
    const double UnknownHealth = 999_999;
    const double MinScaledHealth = 100;
    const double DefaultHealth = 400;
    static readonly string[] pictureStates = ["3-broken", "2-cracked", "1-whole"];

    /// <summary>
    /// The point of a barrier's picture that is placed at its position, as a share of the picture's size.
    /// </summary>
    internal static readonly Vector2 ImageOrigin = new(0.5f, 0.93f);
    static readonly Template[] templates =
    [
        .. new[] { 1, 2 }.Select(static barrier => new Template("Barrier", () => Create(barrier))),
    ];

    readonly Sprite _imgBarrier = new(GetPicture(barrier, 1), GetWidth(barrier)) { Origin = ImageOrigin };

    /// <summary>The barrier's current health.</summary>
    public double blood { get; private set; }
    double startBlood;
    public bool IsStanding => blood > 0;

    /// <summary>Returns the width of a barrier in world units.</summary>
    internal static float GetWidth(int barrier) => barrier == 1 ? 2.3f : 3.4f;

    /// <summary>Returns the picture of a barrier for its state.</summary>
    /// <param name="whole">The barrier's health from 0 to 1.</param>
    internal static Picture GetPicture(int barrier, float whole) =>
        Art.Get(
            $"defences/barrier-{(barrier == 1 ? "wood" : "iron")}-{pictureStates[Math.Clamp((int)(whole * 3), 0, 2)]}"
        );

    /// <summary>Returns a new barrier node.</summary>
    public static Node Create(int barrier) =>
        new("Barrier")
        {
            Tag = "Barrier",
            Components =
            [
                new BoxCollider(GetWidth(barrier) * 0.9f, 0.7f) { Offset = new(0, 0.35f) },
                new BarrierControl(barrier),
            ],
        };

    /// <summary>Places a barrier on the field.</summary>
    public static BarrierControl Spawn(int barrier, Vector2 at) =>
        Pools
            .Get("IngameItems")
            .Rent(templates[barrier - 1], at, 0, GamePlayController.instance?.Ground)
            .GetRequired<BarrierControl>();

    /// <summary>Like <see cref="Spawn"/>, but with sound and dust.</summary>
    public static BarrierControl SpawnWithEffects(int barrier, Vector2 at)
    {
        var wall = Spawn(barrier, at);
        Effects.Show(Effects.Dust, at, 2.5f);
        SoundManager.PlaySoundAtPoint("barrier-place", wall.Node);
        wall._imgBarrier.Jolt(0.12f);
        return wall;
    }

    protected override void OnCreate() => Node.Add(_imgBarrier);

    protected override void OnEnable()
    {
        startBlood = blood = MaxHealth;
        UpdatePicture();
    }

    /// <summary>
    /// The barrier's full health. While the battle opens and the castle's health isn't known yet, this is a
    /// placeholder.
    /// </summary>
    static double MaxHealth =>
        CastleIngameController.GetInstance() is not { maxCastleBlood: > 0 } castle ? UnknownHealth
        : castle.maxCastleBlood * 0.2f is >= MinScaledHealth and var share ? share
        : DefaultHealth;

    public void EnemyAttack(double damage)
    {
        if (!IsStanding)
            return;
        if (blood == UnknownHealth)
            startBlood = blood = MaxHealth;
        blood = Math.Max(0, blood - damage);
        SoundManager.PlaySoundAtPoint(barrier == 1 ? "hit-wood" : "hit-metal", Node);
        UpdatePicture();
        if (IsStanding)
            _imgBarrier.Jolt(0.04f);
        else
            Break();
    }

    void UpdatePicture()
    {
        var whole = (float)(blood / startBlood);
        _imgBarrier.Picture = GetPicture(barrier, whole);
        _imgBarrier.Tint = new Color(255, (byte)(255 * whole), (byte)(255 * whole));
    }

    void Break()
    {
        Effects.Show(Effects.Dust, Node.WorldPosition, 3);
        SoundManager.PlaySoundAtPoint("explosion-small", Node, 0.6f);
        Pools.Get("IngameItems").Return(Node);
        Node.Active = false;
    }
}
