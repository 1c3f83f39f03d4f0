namespace Tolvane.QV.Battle;

/// <summary>The visual effects of enemies.</summary>
static class EnemyEffects
{
    const float FireSeconds = 2.6f;
    const float FireWidth = 1.9f;

    static readonly Template summonEffect = new(
        "SpawnEffect",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/target-circle", 2.6f)
                    {
                        Scale = new(1, 0.5f),
                        DurationSeconds = 1.1f,
                        ScaleRange = (0.3f, 1),
                        Tint = "#C558FF",
                    },
                ],
            }
    );

    /// <summary>The positions and widths of the explosions when a boss dies.</summary>
    static readonly (float X, float Y, float Width)[] explosions =
    [
        (-1, 0.5f, 1.9f),
        (0.9f, 0.8f, 2.2f),
        (-0.2f, 1.1f, 2.5f),
        (1.3f, 0.3f, 1.7f),
        (-1.3f, 0.9f, 2),
        (0.1f, 0.4f, 3.2f),
    ];
    static readonly float[] coinDelays = [0.1f, 0.5f, 0.85f];
    static readonly Template bossDeathEffect = new(
        "BossDown",
        static () =>
            new Node
            {
                Children =
                [
                    new PictureEffect("effects/level-up-rays", 6, "Rays")
                    {
                        DurationSeconds = 1.1f,
                        ScaleRange = (0.3f, 1),
                        Spin = 60,
                        Position = new(0, 0.6f),
                    },
                    .. explosions.Select(
                        static (blast, i) =>
                            new FrameSprite("effects/explosion", blast.Width, 0.5f)
                            {
                                DelaySeconds = 0.16f * i,
                                Position = new(blast.X, blast.Y),
                            }
                    ),
                    .. coinDelays.Select(static delay => new Particles(Art.Get("effects/coin"))
                    {
                        DelaySeconds = delay,
                        InitialCount = 9,
                        DurationSeconds = 1.3f,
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

    /// <summary>
    /// Shows explosions and flying coins around the body of a dead boss, plays a sound and shakes the camera. The
    /// player doesn't receive these coins.
    /// </summary>
    public static void ShowBossDeath(Node bossBody)
    {
        // During the battle, make the effect smaller so that it doesn't hide other enemies.
        var scale = GamePlayController.instance is { IsDecided: true } ? 1 : 0.6f;
        Effects.Show(bossDeathEffect, bossBody.WorldPosition, scale);
        SoundManager.PlaySoundAtPoint("explosion-large", bossBody);
        Camera.Main?.Shake(0.28f * scale, 0.7f);
    }

    /// <summary>
    /// Shows the effect of a dying enemy at <paramref name="position"/>. The size of the effect is proportional to
    /// <paramref name="enemyHeight"/>, the enemy's height in world units.
    /// </summary>
    public static void ShowDeath(Vector2 position, float enemyHeight) =>
        Effects.Show(Effects.EnemyDeath, position, enemyHeight / 1.6f);

    /// <summary>
    /// Shows an effect at <paramref name="position"/> when an enemy dies while the player is aiming at it. Also plays a
    /// sound and shakes the camera slightly.
    /// </summary>
    public static void ShowAimedKill(Vector2 position, Node enemy)
    {
        Effects.Show(Effects.Triumph, position);
        SoundManager.PlaySoundAtPoint("star-small", enemy);
        Camera.Main?.Shake(0.05f, 0.15f);
    }

    /// <summary>
    /// Shows a circle on the ground for about a second, at the position of an enemy that summons others. This doesn't
    /// create the summoned enemies.
    /// </summary>
    public static void ShowSummoningCircle(Vector2 position) => Effects.Show(summonEffect, position);

    /// <summary>Shows flames along the castle wall for a few seconds. They cause no damage.</summary>
    public static void ShowWallFire(Node castle)
    {
        var wallY = castle.Get<Collider>()?.Bounds.Bottom ?? castle.WorldPosition.Y;
        for (var i = -2; i <= 2; i++)
            Pools
                .Get("VFXPool")
                .Return(Effects.Show(Effects.FirePatch, new(i * FireWidth, wallY - i % 2 * 0.15f), 1.2f), FireSeconds);
    }
}
