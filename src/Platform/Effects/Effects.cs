namespace Tolvane.QV.Platform;

/// <summary>The kind of damage, which determines the look of shots and hits.</summary>
public enum Element
{
    Plain,
    Fire,
    Ice,
    Electric,
    Poison,
}

/// <summary>
/// The predefined effects. <see cref="Show"/> plays one of them and returns it to its pool at the end. Endless ones,
/// such as <see cref="StunStars"/>, continue until they are passed to <see cref="Remove"/>.
/// </summary>
public static class Effects
{
    static readonly Picture dotPicture = Art.FromSvg(
        "effects dot",
        static () => """<circle cx="50" cy="50" r="42" fill="#FFFFFF" stroke="#2B1B33" stroke-width="12"/>""",
        new(0, 0, 100, 100)
    );
    static readonly Picture spark = Art.FromSvg(
        "effects spark",
        static () => """<path d="M50 2L60 40L98 50L60 60L50 98L40 60L2 50L40 40Z" fill="#FFFFFF"/>""",
        new(0, 0, 100, 100)
    );
    static readonly Picture puff = Art.FromSvg(
        "effects puff",
        static () =>
            """<circle cx="50" cy="50" r="44" fill="#C4BCD0"/><circle cx="44" cy="43" r="35" fill="#FFFFFF"/>""",
        new(0, 0, 100, 100)
    );

    static readonly Template[] muzzles =
    [
        .. Enum.GetValues<Element>()
            .Select(static e => new Template(
                "Muzzle" + e,
                () =>
                    new PictureEffect(GetArtKey(e, "muzzle"), 0.8f)
                    {
                        DurationSeconds = 0.08f,
                        ScaleRange = (0.7f, 1.1f),
                    }
            )),
    ];
    static readonly Template[] impacts =
    [
        .. Enum.GetValues<Element>()
            .Select(static e => new Template(
                "Impact" + e,
                () => CreateBurst(GetArtKey(e, "impact"), 1, GetLightColor(e))
            )),
    ];

    static string GetArtKey(Element element, string kind) => $"effects/{kind}-{element.ToString().ToLowerInvariant()}";

    static Color GetLightColor(Element element) =>
        element switch
        {
            Element.Fire => Palette.Fire,
            Element.Ice => Palette.Ice,
            Element.Electric => "#B9A2FF",
            Element.Poison => Palette.Green,
            _ => Palette.Gold,
        };

    /// <summary>
    /// Returns the flash to show at the muzzle of a gun with the given kind of damage. It points upwards, so pass the
    /// rotation of the gun to <see cref="Show"/>.
    /// </summary>
    public static Template GetMuzzleFlash(Element element) => muzzles[(int)element];

    /// <summary>
    /// Returns the effect to show where a shot with the given kind of damage hits something. Play it with
    /// <see cref="Show"/>.
    /// </summary>
    public static Template GetImpact(Element element) => impacts[(int)element];

    public static readonly Template Critical = new(
        "Critical",
        static () => CreateBurst("effects/impact-critical", 1.3f, Palette.Fire)
    );
    public static readonly Template Explosion = new(
        "Explosion",
        static () =>
            new Node
            {
                Children =
                [
                    new FrameSprite("effects/explosion", 2.2f, 0.5f),
                    new Particles(dotPicture)
                    {
                        InitialCount = 9,
                        DurationSeconds = 0.6f,
                        Speed = (3, 6),
                        Gravity = 9,
                        Size = 0.16f,
                        StartColor = Palette.Gold,
                        EndColor = Palette.Fire,
                    },
                ],
            }
    );
    public static readonly Template IceBurst = new(
        "IceBurst",
        static () => new FrameSprite("effects/ice-burst", 2.4f, 0.35f)
    );
    public static readonly Template IceTrap = new(
        "IceTrap",
        static () => new PictureEffect("effects/ice-trap", 1.8f) { ScaleRange = (0.3f, 1) }
    );
    public static readonly Template Dust = new("Dust", static () => new FrameSprite("effects/dust-puff", 0.7f, 0.35f));
    public static readonly Template EnemyDeath = new(
        "EnemyDeath",
        static () =>
            new Node
            {
                Children =
                [
                    new FrameSprite("effects/dust-puff", 1.3f, 0.4f),
                    new Particles(dotPicture)
                    {
                        InitialCount = 8,
                        DurationSeconds = 0.7f,
                        Speed = (1.5f, 3.5f),
                        Direction = 90,
                        Spread = 70,
                        Gravity = 9,
                        Size = 0.15f,
                        StartColor = Palette.Green,
                        EndColor = "#4C9A2A",
                    },
                ],
            }
    );

    /// <summary>
    /// Rays and sparks for an enemy that is defeated in a special way, such as by a tap of the player.
    /// </summary>
    public static readonly Template Triumph = new(
        "Triumph",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/level-up-rays", 3.4f, "Rays")
                    {
                        DurationSeconds = 0.45f,
                        ScaleRange = (0.3f, 1),
                        Spin = 120,
                    },
                    new PictureEffect("effects/impact-critical", 2.2f)
                    {
                        DurationSeconds = 0.16f,
                        ScaleRange = (0.4f, 1.1f),
                    },
                    new Particles(spark)
                    {
                        InitialCount = 12,
                        DurationSeconds = 0.7f,
                        ParticleSeconds = (0.4f, 0.7f),
                        Speed = (4, 7),
                        Drag = 3,
                        Size = 0.34f,
                        StartColor = Palette.Gold,
                        EndColor = Palette.Fire,
                    },
                ],
            }
    );

    /// <summary>Several coins that fly apart.</summary>
    public static readonly Template Coins = new(
        "Coins",
        static () =>
            new Particles(Art.Get("effects/coin"))
            {
                InitialCount = 6,
                DurationSeconds = 0.9f,
                ParticleSeconds = (0.6f, 0.9f),
                Speed = (3, 5),
                Spread = 35,
                Gravity = 11,
                Size = 0.4f,
                EndScale = 0.9f,
                EndColor = Color.White,
            }
    );

    /// <summary>A single coin that spins endlessly.</summary>
    public static readonly Template Coin = new(
        "Coin",
        static () => new FrameSprite("effects/coin", 0.45f, 0.5f, loop: true)
    );
    public static readonly Template Heal = new(
        "Heal",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/heal-cross", 0.9f)
                    {
                        DurationSeconds = 0.9f,
                        ScaleRange = (0.4f, 1),
                        Displacement = new(0, 1),
                        FadeStart = 0.6f,
                    },
                    new Particles(spark)
                    {
                        InitialCount = 4,
                        ParticlesPerSecond = 14,
                        EmitSeconds = 0.4f,
                        DurationSeconds = 1,
                        Radius = 0.5f,
                        Spread = 10,
                        Size = 0.2f,
                        StartColor = Palette.Green,
                    },
                ],
            }
    );
    public static readonly Template LevelUp = new(
        "LevelUp",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/level-up-rays", 3, "Rays")
                    {
                        DurationSeconds = 1.2f,
                        ScaleRange = (0.2f, 1),
                        Spin = 40,
                        FadeStart = 0.6f,
                    },
                    new PictureEffect("effects/level-up-rays", 3, "Arrow")
                    {
                        DurationSeconds = 1.2f,
                        ScaleRange = (0.4f, 1),
                        Displacement = new(0, 0.9f),
                        FadeStart = 0.7f,
                    },
                    new Particles(spark)
                    {
                        InitialCount = 10,
                        DurationSeconds = 1.2f,
                        ParticleSeconds = (0.5f, 1),
                        Speed = (1, 2.5f),
                        Size = 0.25f,
                        StartColor = Palette.Gold,
                    },
                ],
            }
    );

    /// <summary>Rays and sparks for an object that has just appeared.</summary>
    public static readonly Template Arrival = new(
        "Arrival",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/level-up-rays", 3.4f, "Rays")
                    {
                        DurationSeconds = 0.7f,
                        ScaleRange = (0.1f, 1),
                        Spin = 90,
                    },
                    new Particles(spark)
                    {
                        InitialCount = 14,
                        DurationSeconds = 0.8f,
                        Speed = (1.5f, 3),
                        Radius = 0.4f,
                        Size = 0.28f,
                        StartColor = Palette.Cream,
                        EndColor = Palette.Gold.MultiplyAlpha(0),
                    },
                ],
            }
    );

    /// <summary>A ring at the place that the player has tapped.</summary>
    public static readonly Template TapRing = new(
        "TapRing",
        static () =>
            new PictureEffect("effects/tap-ring", 1)
            {
                DurationSeconds = 0.3f,
                ScaleRange = (0.3f, 1),
                UsesRealTime = true,
            }
    );
    public static readonly Template Shield = new(
        "Shield",
        static () => new PictureEffect("effects/shield-bubble", 2.2f) { ScaleRange = (0.4f, 1), PulsesPerSecond = 0.8f }
    );
    public static readonly Template StunStars = new("StunStars", static () => new StunStars(1.1f));
    public static readonly Template FirePatch = new(
        "FirePatch",
        static () =>
            new Node
            {
                Children =
                [
                    new FrameSprite("effects/fire-patch", 1.4f, 0.3f, loop: true),
                    new Particles(dotPicture)
                    {
                        ParticlesPerSecond = 5,
                        Radius = 0.5f,
                        VerticalScale = 0.2f,
                        Spread = 15,
                        Size = 0.1f,
                        StartColor = Palette.Gold,
                        EndColor = Palette.Red.MultiplyAlpha(0),
                    },
                ],
            }
    );
    public static readonly Template GasCloud = new(
        "GasCloud",
        static () =>
            new Node
            {
                // Each part of the cloud grows and shrinks at its own speed.
                Children =
                [
                    .. new[] { "Puff_1", "Puff_2", "Puff_3", "Puff_4", "Puff_5", "Skull" }.Select(
                        static (puff, i) =>
                            new PictureEffect("effects/gas-cloud", 2.8f, puff)
                            {
                                ScaleRange = (0.2f, 1),
                                PulsesPerSecond = 0.4f + i * 0.13f,
                                Tint = Color.White.MultiplyAlpha(0.9f),
                            }
                    ),
                ],
            }
    );
    public static readonly Template PoisonDrip = new(
        "PoisonDrip",
        static () =>
            new Particles(Art.Get("shots/poison"))
            {
                ParticlesPerSecond = 5,
                Radius = 0.4f,
                Speed = (0, 0.2f),
                Gravity = 2.5f,
                Size = 0.4f,
                EndScale = 0.8f,
                EndColor = Color.White,
            }
    );
    public static readonly Template Smoke = new(
        "Smoke",
        static () =>
            new Particles(puff)
            {
                ParticlesPerSecond = 26,
                IsInWorldSpace = true,
                Radius = 0.05f,
                Speed = (0, 0.4f),
                ParticleSeconds = (0.35f, 0.6f),
                Size = 0.34f,
                EndScale = 0.1f,
                StartColor = "#FFF6E4",
                EndColor = "#C9BFD8",
            }
    );

    /// <summary>An endless stream of fire. It points upwards, so rotate it like the gun.</summary>
    public static readonly Template Flames = new(
        "Flames",
        static () =>
            new Particles(Art.Get("shots/fire"))
            {
                ParticlesPerSecond = 45,
                Spread = 8,
                Speed = (6, 8),
                ParticleSeconds = (0.3f, 0.5f),
                FacesMovement = true,
                Size = 0.4f,
                EndScale = 3,
                EndColor = Color.White.MultiplyAlpha(0.2f),
            }
    );
    public static readonly Template Snow = new(
        "Snow",
        static () =>
            new Particles(dotPicture)
            {
                ParticlesPerSecond = 40,
                Radius = 3,
                Direction = -100,
                Spread = 12,
                Speed = (1.5f, 3),
                ParticleSeconds = (0.8f, 1.4f),
                Size = 0.14f,
                EndScale = 1,
                StartColor = Color.White,
                EndColor = Palette.Ice.MultiplyAlpha(0),
            }
    );

    static Node CreateBurst(string key, float width, Color light) =>
        new()
        {
            Children =
            [
                new PictureEffect(key, width) { DurationSeconds = 0.14f, ScaleRange = (0.4f, 1) },
                new Particles(spark)
                {
                    InitialCount = 5,
                    DurationSeconds = 0.35f,
                    ParticleSeconds = (0.2f, 0.35f),
                    Speed = (2, 4),
                    Drag = 3,
                    Size = 0.2f,
                    StartColor = light,
                    EndColor = light.MultiplyAlpha(0.2f),
                },
            ],
        };

    /// <summary>
    /// A function that returns the size and opacity of an explosion at a position in the game world, as a factor from 0
    /// to 1. A battle uses it to reduce explosions that would hide the characters.
    /// </summary>
    public static Func<System.Numerics.Vector2, float> ExplosionVisibility { get; set; } = static _ => 1;

    /// <summary>
    /// Plays an effect at a position in the game world and returns its node. An endless effect continues until you pass
    /// this node to <see cref="Remove"/>.
    /// </summary>
    /// <param name="scale">The scale, where 1 is the normal size.</param>
    /// <param name="anticlockwiseDegrees">The rotation. At 0, effects point upwards.</param>
    /// <param name="parent">The parent of the effect, or null for the default parent of the pool.</param>
    public static Node Show(
        Template effect,
        System.Numerics.Vector2 position,
        float scale = 1,
        float anticlockwiseDegrees = 0,
        Node? parent = null
    )
    {
        var pool = Pools.Get("VFXPool");
        var node = pool.Rent(effect, position, anticlockwiseDegrees, parent);
        var visibility = effect == Explosion ? ExplosionVisibility(position) : 1;
        node.UniformScale = scale * visibility;
        node.Alpha = visibility;
        if (GetMaxDuration(node) is > 0 and < float.PositiveInfinity and var duration)
            pool.Return(node, duration);
        return node;
    }

    /// <summary>
    /// Ends an effect that was started with <c>Show</c>. Does nothing if <paramref name="effect"/> is null.
    /// </summary>
    public static void Remove(Node? effect) => Pools.Get("VFXPool").Return(effect);

    static float GetMaxDuration(Node node)
    {
        var longest = node is Effect effect ? effect.DurationSeconds + effect.DelaySeconds : 0;
        for (var i = 0; i < node.ChildNodes.Count; i++)
            longest = Math.Max(longest, GetMaxDuration(node.ChildNodes[i]));
        return longest;
    }
}
