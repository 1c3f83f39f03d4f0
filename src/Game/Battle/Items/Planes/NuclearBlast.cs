namespace Tolvane.QV.Battle;

/// <summary>
/// The effect of a nuclear explosion: a flash, a shock wave, and one large explosion surrounded by smaller ones.
/// </summary>
static class NuclearBlast
{
    const int OuterExplosions = 7;
    static readonly Picture glow = Art.FromSvg(
        "nuclear glow",
        static () => """<circle cx="50" cy="50" r="50" fill="#FFF6D8"/>""",
        new(0, 0, 100, 100)
    );
    static readonly Picture wave = Art.FromSvg(
        "nuclear wave",
        static () => """<circle cx="50" cy="50" r="46" fill="none" stroke="#FFFFFF" stroke-width="5"/>""",
        new(0, 0, 100, 100)
    );

    public static readonly Template Template = new(
        "NuclearBlast",
        static () =>
            new Node
            {
                Children =
                [
                    new Flash { DurationSeconds = 0.9f },
                    new Particles(wave)
                    {
                        InitialCount = 1,
                        DurationSeconds = 0.8f,
                        ParticleSeconds = (0.8f, 0.8f),
                        Speed = (0, 0),
                        Size = 3,
                        EndScale = 8,
                        StartColor = Color.White.MultiplyAlpha(0.9f),
                    },
                    .. Enumerable.Range(0, OuterExplosions).Select(CreateOuterExplosion),
                    new FrameSprite("effects/explosion", 9, 1),
                    new Particles(glow)
                    {
                        InitialCount = 30,
                        DurationSeconds = 1.6f,
                        ParticleSeconds = (0.7f, 1.5f),
                        Speed = (5, 12),
                        Drag = 1.5f,
                        Gravity = 5,
                        Size = 0.35f,
                        StartColor = Palette.Gold,
                        EndColor = Palette.Fire.MultiplyAlpha(0.2f),
                    },
                ],
            }
    );

    /// <summary>A bright light that covers the whole window and fades out.</summary>
    sealed class Flash : Effect
    {
        const float Opacity = 0.95f;

        /// <summary>The side length in world units. It is enough for three screens next to each other.</summary>
        const float Side = 200;
        static readonly Color color = "#FFF6D8";

        protected override void PaintAt(Painter painter, float ageSeconds)
        {
            var progress = ageSeconds / DurationSeconds;
            painter.Fill(Rect.FromCentre(default, new(Side)), color.MultiplyAlpha(Opacity * (1 - progress * progress)));
        }
    }

    static FrameSprite CreateOuterExplosion(int number)
    {
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / OuterExplosions);
        return new("effects/explosion", 4, 0.8f)
        {
            Position = new Vector2(cos * 3.4f, sin * 4.4f),
            DelaySeconds = 0.25f + number % 3 * 0.12f,
        };
    }
}
