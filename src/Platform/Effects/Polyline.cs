namespace Tolvane.QV.Platform;

/// <summary>
/// A line through several points, either plain or with a repeated picture, such as a laser beam or a rope.
/// </summary>
public class Polyline(float width) : Effect
{
    const int CurveSteps = 8;
    readonly List<Vector2> path = [];
    MeshVertex[] vertices = new MeshVertex[96];
    int vertexCount;

    /// <summary>The points through which the line is drawn, relative to the position of the effect.</summary>
    public List<Vector2> Points { get; } = [];
    public float Width { get; set; } = width;

    /// <summary>
    /// The width of the line at its last point, relative to <see cref="Width"/>, which is the width at the first point.
    /// </summary>
    public float EndWidthRatio { get; set; } = 1;
    public Color Color { get; set; } = Color.White;

    /// <summary>
    /// The colour of the line at its last point. By default, it is the same as <see cref="Color"/>, which is the colour
    /// at the first point.
    /// </summary>
    public Color EndColor
    {
        get => field == default ? Color : field;
        set;
    }

    /// <summary>The picture that is repeated along the line, or null for a plain line.</summary>
    public Picture? Picture { get; set; }

    /// <summary>The length of each repeated picture along the line, in world units.</summary>
    public float TileLength { get; init; } = 1;

    /// <summary>
    /// The speed at which the repeated pictures move towards the end of the line, in world units per second.
    /// </summary>
    public float ScrollSpeed { get; set; }

    /// <summary>Whether to draw a smooth curve through the points instead of straight sections.</summary>
    public bool IsSmooth { get; init; }

    /// <summary>Replaces all points of the line. They are relative to the position of the effect.</summary>
    public void SetPoints(params ReadOnlySpan<Vector2> points)
    {
        Points.Clear();
        Points.AddRange(points);
    }

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        if (Points.Count < 2)
            return;
        BuildPath();
        var total = 0f;
        for (var i = 1; i < path.Count; i++)
            total += Vector2.Distance(path[i - 1], path[i]);
        if (total <= 0)
            return;
        vertexCount = 0;
        var distance = 0f;
        for (var i = 1; i < path.Count; i++)
            distance = AddSection(i, distance, total, ScrollSpeed * ageSeconds);
        painter.DrawMesh(Picture, vertices.AsSpan(0, vertexCount));
    }

    /// <summary>
    /// Replaces the path along which the line is drawn with one through <see cref="Points"/>. If <see cref="IsSmooth"/>
    /// is true, additional points turn it into a curve.
    /// </summary>
    void BuildPath()
    {
        path.Clear();
        path.Add(Points[0]);
        for (var i = 1; i < Points.Count; i++)
        {
            if (!IsSmooth)
            {
                path.Add(Points[i]);
                continue;
            }
            Vector2 a = Points[i - 1];
            Vector2 b = Points[i];
            Vector2 previous = Points[Math.Max(0, i - 2)];
            Vector2 next = Points[Math.Min(Points.Count - 1, i + 1)];
            for (var step = 1; step <= CurveSteps; step++)
                path.Add(GetCurvePoint(a, (b - previous) / 2, b, (next - a) / 2, step / (float)CurveSteps));
        }
    }

    static Vector2 GetCurvePoint(Vector2 a, Vector2 leaving, Vector2 b, Vector2 arriving, float u)
    {
        float v = 1 - u;
        float uu = u * u;
        float vv = v * v;
        return a * (vv * (1 + 2 * u)) + b * (uu * (1 + 2 * v)) + leaving * (u * vv) - arriving * (uu * v);
    }

    /// <summary>
    /// Adds the triangles for the section of the path that ends at the point <paramref name="endPointIndex"/>. Returns
    /// the distance from the start of the path to the end of the section.
    /// </summary>
    /// <param name="startDistance">The distance from the start of the path to the start of the section.</param>
    /// <param name="totalLength">The length of the whole path.</param>
    /// <param name="scrollDistance">The distance by which repeated pictures have moved along the path.</param>
    float AddSection(int endPointIndex, float startDistance, float totalLength, float scrollDistance)
    {
        Vector2 from = path[endPointIndex - 1];
        Vector2 to = path[endPointIndex];
        var length = Vector2.Distance(from, to);
        if (length <= 0)
            return startDistance;
        // Add a separate quad for each repetition of the picture.
        for (var position = 0f; position < length - 1e-4f; )
        {
            var u = Picture is null ? 0 : (startDistance + position - scrollDistance) / TileLength;
            u -= MathF.Floor(u + 1e-4f);
            var pieceLength = Picture is null
                ? length
                : Math.Min(length - position, Math.Max((1 - u) * TileLength, 1e-3f));
            AddQuad(
                endPointIndex,
                position / length,
                (position + pieceLength) / length,
                (startDistance + position) / totalLength,
                (startDistance + position + pieceLength) / totalLength,
                Math.Max(u, 0),
                Math.Min(u + pieceLength / TileLength, 1)
            );
            position += pieceLength;
        }
        return startDistance + length;
    }

    void AddQuad(int endPointIndex, float start, float end, float shareA, float shareB, float u, float v)
    {
        if (vertexCount + 6 > vertices.Length)
            Array.Resize(ref vertices, vertices.Length * 2);
        Vector2 sideA = Vector2.Lerp(GetNormal(endPointIndex - 1), GetNormal(endPointIndex), start);
        Vector2 sideB = Vector2.Lerp(GetNormal(endPointIndex - 1), GetNormal(endPointIndex), end);
        Vector2 from = Vector2.Lerp(path[endPointIndex - 1], path[endPointIndex], start);
        Vector2 to = Vector2.Lerp(path[endPointIndex - 1], path[endPointIndex], end);
        sideA *= Width / 2 * (1 + (EndWidthRatio - 1) * shareA);
        sideB *= Width / 2 * (1 + (EndWidthRatio - 1) * shareB);
        Color colorA = Color.Mix(Color, EndColor, shareA);
        Color colorB = Color.Mix(Color, EndColor, shareB);
        MeshVertex p = new(from + sideA, u, 0, colorA);
        MeshVertex q = new(to + sideB, v, 0, colorB);
        MeshVertex r = new(to - sideB, v, 1, colorB);
        MeshVertex s = new(from - sideA, u, 1, colorA);
        vertices[vertexCount] = p;
        vertices[vertexCount + 1] = q;
        vertices[vertexCount + 2] = r;
        vertices[vertexCount + 3] = p;
        vertices[vertexCount + 4] = r;
        vertices[vertexCount + 5] = s;
        vertexCount += 6;
    }

    /// <summary>Returns the direction at right angles to the path at one of its points, with a length of 1.</summary>
    Vector2 GetNormal(int pointIndex)
    {
        var along = path[Math.Min(pointIndex + 1, path.Count - 1)] - path[Math.Max(pointIndex - 1, 0)];
        return along == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(new(-along.Y, along.X));
    }
}

/// <summary>A line that follows a moving object and soon disappears.</summary>
public sealed class Trail : Polyline
{
    readonly Queue<(Vector2 Position, double Time)> steps = [];
    readonly float seconds;
    double lastStepTime = double.NegativeInfinity;

    /// <param name="seconds">The time in seconds until each part of the line disappears.</param>
    public Trail(float width, Color color, float seconds = 0.2f)
        : base(width)
    {
        this.seconds = seconds;
        EndWidthRatio = 0;
        Color = color;
        EndColor = color.MultiplyAlpha(0.02f);
    }

    public void Clear()
    {
        steps.Clear();
        lastStepTime = double.NegativeInfinity;
    }

    public override void Restart()
    {
        base.Restart();
        Clear();
    }

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        // While the game is paused, no steps expire, so don't add more.
        if (CurrentTime > lastStepTime)
        {
            steps.Enqueue((WorldPosition, CurrentTime));
            lastStepTime = CurrentTime;
        }
        while (steps.Peek().Time < CurrentTime - seconds)
            steps.Dequeue();
        if (!Matrix3x2.Invert(WorldTransform, out var inverse))
            return;
        Points.Clear();
        foreach (var (position, _) in steps)
            Points.Add(Vector2.Transform(position, inverse));
        Points.Reverse();
        base.PaintAt(painter, ageSeconds);
    }
}
