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
                    CreateFadingEffect(glow, 0.9f, 26, 1, 0.95f),
                    CreateFadingEffect(wave, 0.8f, 3, 8, 0.9f),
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

    /// <summary>
    /// Returns an effect that shows a picture and fades it out within the given number of seconds. The picture is
    /// <paramref name="startWidth"/> world units wide at first, and <paramref name="endScale"/> times as wide at the
    /// end.
    /// </summary>
    static Particles CreateFadingEffect(
        Picture picture,
        float seconds,
        float startWidth,
        float endScale,
        float startOpacity
    ) =>
        new(picture)
        {
            InitialCount = 1,
            DurationSeconds = seconds,
            ParticleSeconds = (seconds, seconds),
            Speed = (0, 0),
            Size = startWidth,
            EndScale = endScale,
            StartColor = Color.White.MultiplyAlpha(startOpacity),
            EndColor = Color.White.MultiplyAlpha(0),
        };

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
