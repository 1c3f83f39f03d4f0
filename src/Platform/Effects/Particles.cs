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

    /// <summary>The number of particles that appear immediately.</summary>
    public int InitialCount { get; init; }
    public float ParticlesPerSecond { get; set; }

    /// <summary>The time in seconds after which no new particles appear.</summary>
    public float EmitSeconds { get; init; } = float.PositiveInfinity;

    /// <summary>The lifetime of a particle in seconds, chosen at random from this range.</summary>
    public (float From, float To) ParticleSeconds { get; init; } = (0.4f, 0.7f);

    /// <summary>The initial speed in world units per second, chosen at random from this range.</summary>
    public (float From, float To) Speed { get; init; } = (1, 2);

    /// <summary>The average direction in degrees, where 0 is to the right and 90 is upwards.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>The largest deviation from <see cref="Direction"/> in degrees, to both sides.</summary>
    public float Spread { get; init; } = 180;

    /// <summary>The radius of the circle in which particles appear, in world units.</summary>
    public float Radius { get; set; }

    /// <summary>
    /// The vertical scale of the circle and of the initial movement. Values below 1 make them look flat on the ground.
    /// </summary>
    public float VerticalScale { get; init; } = 1;

    /// <summary>The downward acceleration in world units per second squared.</summary>
    public float Gravity { get; init; }

    /// <summary>The rate at which particles slow down. At 1, they lose 63% of their speed in a second.</summary>
    public float Drag { get; init; }

    /// <summary>The rotation speed in degrees per second, chosen at random from this range.</summary>
    public (float From, float To) Spin { get; init; }

    /// <summary>
    /// Whether each picture points in the direction in which it flies. The pictures must be drawn pointing upwards.
    /// </summary>
    public bool FacesMovement { get; init; }

    /// <summary>The initial width in world units. Each particle differs from it by up to a quarter.</summary>
    public float Size { get; init; } = 0.25f;

    /// <summary>The scale at the end of a particle's life, relative to its initial size.</summary>
    public float EndScale { get; init; } = 0.4f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White.MultiplyAlpha(0);

    /// <summary>
    /// Whether particles keep their position in the world when the effect moves on, such as the smoke of a rocket.
    /// </summary>
    public bool IsInWorldSpace { get; init; }

    public override void Restart()
    {
        base.Restart();
        count = 0;
        pendingParticles = InitialCount;
        lastStepTime = CurrentTime;
    }

    protected override void PaintAt(Painter painter, float age)
    {
        for (
            lastStepTime = Math.Max(lastStepTime, CurrentTime - Math.Min(age, MaxCatchUpSeconds));
            lastStepTime < CurrentTime;
            lastStepTime += MaxStepSeconds
        )
            Step(
                (float)Math.Min(CurrentTime - lastStepTime, MaxStepSeconds),
                age - (float)(CurrentTime - lastStepTime)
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

    void Step(float seconds, float age)
    {
        if (age < EmitSeconds)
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
