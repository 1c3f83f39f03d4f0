namespace Tolvane.QV.Battle;

/// <summary>What bursts and glows around enemies for a moment.</summary>
static class EnemyEffects
{
    const float FireSeconds = 2.6f;
    const float FireWidth = 1.9f;

    static readonly Template call = new(
        "SpawnEffect",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/target-circle", 2.6f)
                    {
                        Scale = new(1, 0.5f),
                        Duration = 1.1f,
                        ScaleRange = (0.3f, 1),
                        Tint = "#C558FF",
                    },
                ],
            }
    );

    /// <summary>Explosions run over a fallen boss, and his coins spring out.</summary>
    static readonly (float X, float Y, float Width)[] blasts =
    [
        (-1, 0.5f, 1.9f),
        (0.9f, 0.8f, 2.2f),
        (-0.2f, 1.1f, 2.5f),
        (1.3f, 0.3f, 1.7f),
        (-1.3f, 0.9f, 2),
        (0.1f, 0.4f, 3.2f),
    ];
    static readonly float[] coinsAfter = [0.1f, 0.5f, 0.85f];
    static readonly Template bossDown = new(
        "BossDown",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/level-up-rays", 6, "Rays")
                    {
                        Duration = 1.1f,
                        ScaleRange = (0.3f, 1),
                        Spin = 60,
                        Position = new(0, 0.6f),
                    },
                    .. blasts.Select(
                        static (blast, i) =>
                            new FrameSprite("effects/explosion", blast.Width, 0.5f)
                            {
                                Wait = 0.16f * i,
                                Position = new(blast.X, blast.Y),
                            }
                    ),
                    .. coinsAfter.Select(static wait => new Particles(Art.Get("effects/coin"))
                    {
                        Wait = wait,
                        InitialCount = 9,
                        Duration = 1.3f,
                        ParticleSeconds = (0.8f, 1.3f),
                        Speed = (4, 7.5f),
                        Spread = 50,
                        Gravity = 11,
                        Size = 0.7f,
                        EndScale = 0.9f,
                        EndColor = Color.White,
                        Position = new(0, 0.5f),
                    }),
                ],
            }
    );

    public static void ShowBossDeath(Node body)
    {
        // As long as others fight around him, they must be seen too.
        var size = GamePlayController.instance is { IsDecided: true } ? 1 : 0.6f;
        Effects.Show(bossDown, body.WorldPosition, size);
        SoundManager.PlaySoundAtPoint("explosion-large", body);
        Camera.Main?.Shake(0.28f * size, 0.7f);
    }

    public static void Die(Vector2 at, float height) => Effects.Show(Effects.EnemyDeath, at, height / 1.6f);

    /// <summary>The player's own finger has done it: that is seen, heard and felt.</summary>
    public static void ShowTapKill(Vector2 at, Node enemy)
    {
        Effects.Show(Effects.Triumph, at);
        SoundManager.PlaySoundAtPoint("star-small", enemy);
        Camera.Main?.Shake(0.05f, 0.15f);
    }

    public static void ShowSummon(Vector2 at) => Effects.Show(call, at);

    /// <summary>Flames along the edge of the castle that enemies meet.</summary>
    public static void BurnWall(Node castle)
    {
        var wall = castle.Get<Collider>()?.Bounds.Bottom ?? castle.WorldPosition.Y;
        for (var i = -2; i <= 2; i++)
            Pools
                .Get("VFXPool")
                .Return(Effects.Show(Effects.FirePatch, new(i * FireWidth, wall - i % 2 * 0.15f), 1.2f), FireSeconds);
    }
}
