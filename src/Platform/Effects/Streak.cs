namespace Tolvane.QV.Platform;

/// <summary>A line of some width through points, plain or with a picture repeated along it: aiming lines, beams, ropes.</summary>
public class Streak(float width) : Effect
{
    const int CurveSteps = 8;
    readonly List<Vector2> way = [];
    Corner[] corners = new Corner[96];
    int used;

    /// <summary>Relative to the object.</summary>
    public List<Vector2> Points { get; } = [];
    public float Width { get; set; } = width;

    /// <summary>Width at the last point, as part of the width at the first.</summary>
    public float Taper { get; set; } = 1;
    public Color Color { get; set; } = Color.White;
    public Color EndColor
    {
        get => field == default ? Color : field;
        set;
    }
    public Picture? Picture { get; set; }

    /// <summary>World units that one picture covers, and how many the pictures run on each second.</summary>
    public float Tile { get; init; } = 1;
    public float Scroll { get; set; }

    /// <summary>Draws a smooth curve through the points.</summary>
    public bool Smooth { get; init; }

    public void Set(params ReadOnlySpan<Vector2> points)
    {
        Points.Clear();
        Points.AddRange(points);
    }

    protected override void PaintAt(Painter painter, float age)
    {
        if (Points.Count < 2)
            return;
        Trace();
        var total = 0f;
        for (var i = 1; i < way.Count; i++)
            total += Vector2.Distance(way[i - 1], way[i]);
        if (total <= 0)
            return;
        used = 0;
        var run = 0f;
        for (var i = 1; i < way.Count; i++)
            run = Lay(i, run, total, Scroll * age);
        painter.Mesh(Picture, corners.AsSpan(0, used));
    }

    /// <summary>The points themselves, or a curve that passes through each of them.</summary>
    void Trace()
    {
        way.Clear();
        way.Add(Points[0]);
        for (var i = 1; i < Points.Count; i++)
        {
            if (!Smooth)
            {
                way.Add(Points[i]);
                continue;
            }
            Vector2 a = Points[i - 1];
            Vector2 b = Points[i];
            Vector2 before = Points[Math.Max(0, i - 2)];
            Vector2 after = Points[Math.Min(Points.Count - 1, i + 1)];
            for (var step = 1; step <= CurveSteps; step++)
                way.Add(Curve(a, (b - before) / 2, b, (after - a) / 2, step / (float)CurveSteps));
        }
    }

    static Vector2 Curve(Vector2 a, Vector2 leaving, Vector2 b, Vector2 arriving, float u)
    {
        float v = 1 - u;
        float uu = u * u;
        float vv = v * v;
        return a * (vv * (1 + 2 * u)) + b * (uu * (1 + 2 * v)) + leaving * (u * vv) - arriving * (uu * v);
    }

    /// <summary>One stretch, cut where a picture ends and the next begins.</summary>
    float Lay(int i, float run, float total, float scrolled)
    {
        Vector2 from = way[i - 1];
        Vector2 to = way[i];
        var length = Vector2.Distance(from, to);
        if (length <= 0)
            return run;
        for (var done = 0f; done < length - 1e-4f; )
        {
            var u = Picture is null ? 0 : (run + done - scrolled) / Tile;
            u -= MathF.Floor(u + 1e-4f);
            var piece = Picture is null ? length : Math.Min(length - done, Math.Max((1 - u) * Tile, 1e-3f));
            Quad(
                i,
                done / length,
                (done + piece) / length,
                (run + done) / total,
                (run + done + piece) / total,
                Math.Max(u, 0),
                Math.Min(u + piece / Tile, 1)
            );
            done += piece;
        }
        return run + length;
    }

    void Quad(int i, float a, float b, float shareA, float shareB, float u, float v)
    {
        if (used + 6 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);
        Vector2 sideA = Vector2.Lerp(Side(i - 1), Side(i), a);
        Vector2 sideB = Vector2.Lerp(Side(i - 1), Side(i), b);
        Vector2 from = Vector2.Lerp(way[i - 1], way[i], a);
        Vector2 to = Vector2.Lerp(way[i - 1], way[i], b);
        sideA *= Width / 2 * (1 + (Taper - 1) * shareA);
        sideB *= Width / 2 * (1 + (Taper - 1) * shareB);
        Color colorA = Color.Mix(Color, EndColor, shareA);
        Color colorB = Color.Mix(Color, EndColor, shareB);
        Corner p = new(from + sideA, u, 0, colorA);
        Corner q = new(to + sideB, v, 0, colorB);
        Corner r = new(to - sideB, v, 1, colorB);
        Corner s = new(from - sideA, u, 1, colorA);
        corners[used] = p;
        corners[used + 1] = q;
        corners[used + 2] = r;
        corners[used + 3] = p;
        corners[used + 4] = r;
        corners[used + 5] = s;
        used += 6;
    }

    /// <summary>Across the line at a point, halfway between the stretches that meet there.</summary>
    Vector2 Side(int i)
    {
        var along = way[Math.Min(i + 1, way.Count - 1)] - way[Math.Max(i - 1, 0)];
        return along == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(new(-along.Y, along.X));
    }
}

/// <summary>What a moving object leaves behind for a moment.</summary>
public sealed class Trail : Streak
{
    readonly Queue<(Vector2 At, double When)> steps = [];
    readonly float seconds;

    public Trail(float width, Color color, float seconds = 0.2f)
        : base(width)
    {
        this.seconds = seconds;
        Taper = 0;
        Color = color;
        EndColor = color.Fade(0.02f);
    }

    public void Clear() => steps.Clear();

    public override void Restart()
    {
        base.Restart();
        Clear();
    }

    protected override void PaintAt(Painter painter, float age)
    {
        steps.Enqueue((WorldPosition, Now));
        while (steps.Peek().When < Now - seconds)
            steps.Dequeue();
        if (!Matrix3x2.Invert(World, out var back))
            return;
        Points.Clear();
        foreach (var (at, _) in steps)
            Points.Add(Vector2.Transform(at, back));
        Points.Reverse();
        base.PaintAt(painter, age);
    }
}
