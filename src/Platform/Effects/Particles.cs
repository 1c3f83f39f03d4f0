namespace Tolvane.QV.Platform;

/// <summary>Many small pictures that fly apart, such as sparks, coins, smoke or snow.</summary>
public sealed class Particles(Picture picture) : Effect
{
    struct Particle
    {
        public Vector2 Position;
        public Vector2 Speed;
        public float Age;
        public float Life;
        public float Size;
        public float Degrees;
        public float Spin;
    }

    /// <summary>
    /// The maximum time in seconds for which movement is calculated after the effect has been out of view.
    /// </summary>
    const double MaxCatchUpSeconds = 2;
    const float MaxStepSeconds = 1 / 20f;
    const float FramesPerSecond = 12;
    Particle[] particles = new Particle[16];
    int count;
    float pendingParticles;
    double lastStepTime;

    /// <summary>The number of particles that appear immediately when the effect starts.</summary>
    public int InitialCount { get; init; }
    public float ParticlesPerSecond { get; set; }

    /// <summary>
    /// The time in seconds after which no new particles appear. By default, they appear until the effect ends.
    /// </summary>
    public float EmitSeconds { get; init; } = float.PositiveInfinity;

    /// <summary>The range from which the lifetime of each particle is chosen at random, in seconds.</summary>
    public (float Min, float Max) ParticleSeconds { get; init; } = (0.4f, 0.7f);

    /// <summary>
    /// The range from which the initial speed of each particle is chosen at random, in world units per second.
    /// </summary>
    public (float Min, float Max) Speed { get; init; } = (1, 2);

    /// <summary>
    /// The average direction in which the particles fly, in degrees, where 0 is to the right and 90 is upwards.
    /// </summary>
    public float Direction { get; set; } = 90;

    /// <summary>
    /// The maximum angle in degrees between the flight of a particle and <see cref="Direction"/>. At 180, particles fly
    /// in all directions.
    /// </summary>
    public float Spread { get; init; } = 180;

    /// <summary>The radius of the circle in which new particles appear, in world units.</summary>
    public float Radius { get; set; }

    /// <summary>
    /// The vertical scale of the circle in which particles appear, and of their initial movement. With a value below 1,
    /// the effect looks flat on the ground.
    /// </summary>
    public float VerticalScale { get; init; } = 1;

    /// <summary>The downward acceleration of the particles in world units per second squared.</summary>
    public float Gravity { get; init; }

    /// <summary>The rate at which particles slow down. At 1, they lose 63% of their speed in a second.</summary>
    public float Drag { get; init; }

    /// <summary>
    /// The range from which the rotation speed of each particle is chosen at random, in degrees per second,
    /// anticlockwise.
    /// </summary>
    public (float Min, float Max) Spin { get; init; }

    /// <summary>
    /// Whether each particle is rotated so that it points in the direction in which it flies. Its picture must point
    /// upwards.
    /// </summary>
    public bool FacesMovement { get; init; }

    /// <summary>
    /// The average initial width of a particle in world units. Each particle is up to a quarter smaller or larger.
    /// </summary>
    public float Size { get; init; } = 0.25f;

    /// <summary>The size of a particle at the end of its life, relative to its initial size.</summary>
    public float EndScale { get; init; } = 0.4f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White.MultiplyAlpha(0);

    /// <summary>
    /// Whether particles stay at their position in the game world when the effect moves on, such as the smoke behind a
    /// rocket.
    /// </summary>
    public bool IsInWorldSpace { get; init; }

    public override void Restart()
    {
        base.Restart();
        count = 0;
        pendingParticles = InitialCount;
        lastStepTime = CurrentTime;
    }

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        for (
            lastStepTime = Math.Max(lastStepTime, CurrentTime - Math.Min(ageSeconds, MaxCatchUpSeconds));
            lastStepTime < CurrentTime;
            lastStepTime += MaxStepSeconds
        )
            Step(
                (float)Math.Min(CurrentTime - lastStepTime, MaxStepSeconds),
                ageSeconds - (float)(CurrentTime - lastStepTime)
            );
        lastStepTime = CurrentTime;
        if (IsInWorldSpace)
            painter.Transform = Matrix3x2.Invert(WorldTransform, out var inverse)
                ? inverse * painter.Transform
                : painter.Transform;
        var space = painter.Transform;
        for (var i = 0; i < count; i++)
            Draw(painter, space, particles[i]);
    }

    void Step(float seconds, float ageSeconds)
    {
        if (ageSeconds < EmitSeconds)
            pendingParticles += ParticlesPerSecond * seconds;
        for (; pendingParticles >= 1; pendingParticles--)
            Emit();
        for (var i = count - 1; i >= 0; i--)
            if (!Move(ref particles[i], seconds))
                particles[i] = particles[--count];
    }

    void Emit()
    {
        if (count == particles.Length)
            Array.Resize(ref particles, count * 2);
        var (sin, cos) = MathF.SinCos((Direction + RandomIn((-Spread, Spread))) * MathF.PI / 180);
        var (y, x) = MathF.SinCos(RandomIn((0, MathF.Tau)));
        var position = new Vector2(x, y * VerticalScale) * (Radius * MathF.Sqrt(RandomIn((0, 1))));
        var direction = new Vector2(cos, sin * VerticalScale);
        particles[count++] = new()
        {
            Position = IsInWorldSpace ? Vector2.Transform(position, WorldTransform) : position,
            Speed = (IsInWorldSpace ? Vector2.TransformNormal(direction, WorldTransform) : direction) * RandomIn(Speed),
            Life = RandomIn(ParticleSeconds),
            Size = Size * RandomIn((0.75f, 1.25f)),
            Degrees = Spin == default ? 0 : RandomIn((0, 360)),
            Spin = RandomIn(Spin),
        };
    }

    bool Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        particle.Speed =
            new Vector2(particle.Speed.X, particle.Speed.Y - Gravity * seconds) * MathF.Exp(-Drag * seconds);
        particle.Position += particle.Speed * seconds;
        particle.Degrees += particle.Spin * seconds;
        return particle.Age < particle.Life;
    }

    void Draw(Painter painter, in Matrix3x2 space, in Particle particle)
    {
        var u = particle.Age / particle.Life;
        var size = particle.Size * (1 + (EndScale - 1) * u);
        painter.Transform =
            Matrix3x2.CreateScale(size, -size)
            * Matrix3x2.CreateRotation(
                FacesMovement ? MathF.Atan2(-particle.Speed.X, particle.Speed.Y) : particle.Degrees * MathF.PI / 180
            )
            * Matrix3x2.CreateTranslation(particle.Position)
            * space;
        Rect? frameArea =
            picture.FrameCount > 1
                ? picture.GetFrameArea((int)((particle.Life + particle.Age) * FramesPerSecond) % picture.FrameCount)
                : null;
        var height = picture.Size.Y / picture.Size.X * (frameArea is { } p ? p.Height / p.Width : 1);
        painter.Draw(picture, new(-0.5f, -height / 2, 1, height), Color.Mix(StartColor, EndColor, u * u), frameArea);
    }
}
