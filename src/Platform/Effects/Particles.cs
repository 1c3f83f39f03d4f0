namespace Tolvane.QV.Platform;

/// <summary>Many small pictures that fly apart: sparks, coins, smoke, snow.</summary>
public sealed class Particles(Picture picture) : Effect
{
    struct Bit
    {
        public Vector2 At;
        public Vector2 Speed;
        public float Age;
        public float Life;
        public float Size;
        public float Turn;
        public float Spin;
    }

    /// <summary>What was out of sight for long catches up only so many seconds.</summary>
    const double MostMissed = 2;
    const float LongestStep = 1 / 20f;
    const float FramesPerSecond = 12;
    Bit[] bits = new Bit[16];
    int count;
    float owed;
    double last;

    /// <summary>How many appear at once at the start, and how many each second.</summary>
    public int Burst { get; init; }
    public float Rate { get; set; }

    /// <summary>Seconds after which none appear any more.</summary>
    public float Duration { get; init; } = float.PositiveInfinity;
    public (float From, float To) Lifetime { get; init; } = (0.4f, 0.7f);
    public (float From, float To) Speed { get; init; } = (1, 2);

    /// <summary>Degrees: the middle of the directions, and how far they differ from it.</summary>
    public float Direction { get; set; } = 90;
    public float Spread { get; init; } = 180;

    /// <summary>They appear anywhere in a circle of this size, squeezed to lie on the ground by <see cref="Flatness"/>.</summary>
    public float Radius { get; set; }
    public float Flatness { get; init; } = 1;
    public float Gravity { get; init; }
    public float Drag { get; init; }
    public (float From, float To) Spin { get; init; }

    /// <summary>Drawn pointing up, they point where they fly.</summary>
    public bool Pointed { get; init; }

    /// <summary>World units wide when they appear; each differs by a quarter.</summary>
    public float Size { get; init; } = 0.25f;

    /// <summary>Size at the end of life, as part of the first one.</summary>
    public float Shrink { get; init; } = 0.4f;
    public Color From { get; set; } = Color.White;
    public Color To { get; set; } = Color.White.Fade(0);

    /// <summary>They stay where they are when the object moves on: smoke of a rocket.</summary>
    public bool Loose { get; init; }

    public override void Restart()
    {
        base.Restart();
        count = 0;
        owed = Burst;
        last = Now;
    }

    protected override void PaintAt(Painter painter, float age)
    {
        for (last = Math.Max(last, Now - Math.Min(age, MostMissed)); last < Now; last += LongestStep)
            Step((float)Math.Min(Now - last, LongestStep), age - (float)(Now - last));
        last = Now;
        if (Loose)
            painter.Place = Matrix3x2.Invert(World, out var back) ? back * painter.Place : painter.Place;
        var space = painter.Place;
        for (var i = 0; i < count; i++)
            Draw(painter, space, bits[i]);
    }

    void Step(float seconds, float age)
    {
        if (age < Duration)
            owed += Rate * seconds;
        for (; owed >= 1; owed--)
            Emit();
        for (var i = count - 1; i >= 0; i--)
            if (!Move(ref bits[i], seconds))
                bits[i] = bits[--count];
    }

    void Emit()
    {
        if (count == bits.Length)
            Array.Resize(ref bits, count * 2);
        var (sin, cos) = MathF.SinCos((Direction + Any((-Spread, Spread))) * MathF.PI / 180);
        var (y, x) = MathF.SinCos(Any((0, MathF.Tau)));
        var at = new Vector2(x, y * Flatness) * (Radius * MathF.Sqrt(Any((0, 1))));
        var way = new Vector2(cos, sin * Flatness);
        bits[count++] = new()
        {
            At = Loose ? Vector2.Transform(at, World) : at,
            Speed = (Loose ? Vector2.TransformNormal(way, World) : way) * Any(Speed),
            Life = Any(Lifetime),
            Size = Size * Any((0.75f, 1.25f)),
            Turn = Spin == default ? 0 : Any((0, 360)),
            Spin = Any(Spin),
        };
    }

    bool Move(ref Bit bit, float seconds)
    {
        bit.Age += seconds;
        bit.Speed = new Vector2(bit.Speed.X, bit.Speed.Y - Gravity * seconds) * MathF.Exp(-Drag * seconds);
        bit.At += bit.Speed * seconds;
        bit.Turn += bit.Spin * seconds;
        return bit.Age < bit.Life;
    }

    void Draw(Painter painter, in Matrix3x2 space, in Bit bit)
    {
        var u = bit.Age / bit.Life;
        var size = bit.Size * (1 + (Shrink - 1) * u);
        painter.Place =
            Matrix3x2.CreateScale(size, -size)
            * Matrix3x2.CreateRotation(Pointed ? MathF.Atan2(-bit.Speed.X, bit.Speed.Y) : bit.Turn * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(bit.At)
            * space;
        Rect? part =
            picture.Frames > 1 ? picture.Frame((int)((bit.Life + bit.Age) * FramesPerSecond) % picture.Frames) : null;
        var height = picture.Size.Y / picture.Size.X * (part is { } p ? p.Height / p.Width : 1);
        painter.Draw(picture, new(-0.5f, -height / 2, 1, height), Color.Mix(From, To, u * u), part);
    }
}
