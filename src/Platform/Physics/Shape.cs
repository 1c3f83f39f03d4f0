namespace Tolvane.QV.Platform;

/// <summary>A box with a rounded border around it. Without a border it is a plain box, without a box a circle, from a segment a capsule.</summary>
readonly record struct Shape(Vector2 Centre, Vector2 Half, Vector2 Axis, float Border)
{
    Vector2 Across => new(-Axis.Y, Axis.X);
    bool IsCircle => Half == Vector2.Zero;

    public static Shape Circle(Vector2 centre, float radius) => new(centre, default, Vector2.UnitX, radius);

    public static Shape Box(Vector2 centre, Vector2 size, float degrees) =>
        new(centre, Vector2.Abs(size) / 2, Direction(degrees), 0);

    /// <summary>The round ends are at the longer side's ends.</summary>
    public static Shape Capsule(Vector2 centre, Vector2 size, float degrees)
    {
        var half = Vector2.Abs(size) / 2;
        var radius = Math.Min(half.X, half.Y);
        return new(centre, half - new Vector2(radius), Direction(degrees), radius);
    }

    static Vector2 Direction(float degrees) =>
        degrees == 0 ? Vector2.UnitX : new(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));

    public Rect Bounds
    {
        get
        {
            var reach = Vector2.Abs(Axis) * Half.X + Vector2.Abs(Across) * Half.Y + new Vector2(Border);
            return Rect.Around(Centre, reach * 2);
        }
    }

    /// <summary>The nearest point of the inner box.</summary>
    Vector2 Inner(Vector2 point)
    {
        if (IsCircle)
            return Centre;
        var way = point - Centre;
        return Centre
            + Axis * Math.Clamp(Vector2.Dot(way, Axis), -Half.X, Half.X)
            + Across * Math.Clamp(Vector2.Dot(way, Across), -Half.Y, Half.Y);
    }

    /// <summary>How far a point is from the area, 0 inside.</summary>
    public float Distance(Vector2 point) => Math.Max(0, Vector2.Distance(point, Inner(point)) - Border);

    public Vector2 Closest(Vector2 point)
    {
        var inner = Inner(point);
        var distance = Vector2.Distance(point, inner);
        return distance <= Border ? point : inner + (point - inner) * (Border / distance);
    }

    public bool Overlaps(in Shape other)
    {
        var reach = Border + other.Border;
        if (IsCircle)
            return Vector2.DistanceSquared(Centre, other.Inner(Centre)) <= reach * reach;
        if (other.IsCircle)
            return other.Overlaps(this);
        return !Separated(other) && !other.Separated(this)
            || reach > 0 && Math.Min(Gap(other), other.Gap(this)) <= reach;
    }

    /// <summary>Whether a gap between the inner boxes shows along one of this box's sides.</summary>
    bool Separated(in Shape other)
    {
        var way = other.Centre - Centre;
        return Apart(way, Axis, Half.X, other) || Apart(way, Across, Half.Y, other);
    }

    static bool Apart(Vector2 way, Vector2 side, float half, in Shape other) =>
        MathF.Abs(Vector2.Dot(way, side))
        > half
            + MathF.Abs(Vector2.Dot(other.Axis, side)) * other.Half.X
            + MathF.Abs(Vector2.Dot(other.Across, side)) * other.Half.Y;

    /// <summary>From this box's corners to the other box; two boxes that do not cross are nearest at a corner.</summary>
    float Gap(in Shape other)
    {
        Vector2 x = Axis * Half.X;
        Vector2 y = Across * Half.Y;
        float To(in Shape it, Vector2 corner) => Vector2.Distance(corner, it.Inner(corner));
        return Math.Min(
            Math.Min(To(other, Centre + x + y), To(other, Centre + x - y)),
            Math.Min(To(other, Centre - x + y), To(other, Centre - x - y))
        );
    }

    /// <summary>How far a ray runs before it meets the area, or none.</summary>
    public float? Hit(Vector2 from, Vector2 direction, float length)
    {
        const float near = 0.001f;
        var run = 0f;
        for (var step = 0; step < 64; step++)
        {
            var free = Distance(from + direction * run);
            if (free <= near)
                return run;
            run += free;
            if (run > length)
                return null;
        }
        return null;
    }
}
