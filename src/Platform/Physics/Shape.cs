namespace Tolvane.QV.Platform;

/// <summary>
/// A box with rounded corners, at any angle. Without a corner radius it is a plain box, and without a size it is a
/// circle. A box whose height is 0 becomes a capsule.
/// </summary>
/// <param name="HalfSize">Half the width and height of the inner box, which excludes the rounded border.</param>
/// <param name="Axis">The direction of the width, with a length of 1.</param>
/// <param name="CornerRadius">The width of the border around the inner box.</param>
readonly record struct Shape(Vector2 Centre, Vector2 HalfSize, Vector2 Axis, float CornerRadius)
{
    /// <summary>The direction of the shape's height, as a vector with a length of 1.</summary>
    Vector2 SecondAxis => new(-Axis.Y, Axis.X);
    bool IsCircle => HalfSize == Vector2.Zero;

    public static Shape CreateCircle(Vector2 centre, float radius) => new(centre, default, Vector2.UnitX, radius);

    public static Shape CreateBox(Vector2 centre, Vector2 size, float anticlockwiseDegrees) =>
        new(centre, Vector2.Abs(size) / 2, GetDirection(anticlockwiseDegrees), 0);

    /// <summary>
    /// Creates a capsule, which is a box with a semicircle at each end of its longer side. Its size includes the
    /// semicircles.
    /// </summary>
    public static Shape CreateCapsule(Vector2 centre, Vector2 size, float anticlockwiseDegrees)
    {
        var half = Vector2.Abs(size) / 2;
        var radius = Math.Min(half.X, half.Y);
        return new(centre, half - new Vector2(radius), GetDirection(anticlockwiseDegrees), radius);
    }

    static Vector2 GetDirection(float anticlockwiseDegrees) =>
        anticlockwiseDegrees == 0
            ? Vector2.UnitX
            : new(MathF.Cos(anticlockwiseDegrees * MathF.PI / 180), MathF.Sin(anticlockwiseDegrees * MathF.PI / 180));

    public Rect Bounds
    {
        get
        {
            var halfExtent =
                Vector2.Abs(Axis) * HalfSize.X + Vector2.Abs(SecondAxis) * HalfSize.Y + new Vector2(CornerRadius);
            return Rect.FromCentre(Centre, halfExtent * 2);
        }
    }

    /// <summary>
    /// Returns the point that is closest to the given point within the inner box, which is the shape without its
    /// rounded border.
    /// </summary>
    Vector2 GetClosestInnerPoint(Vector2 point)
    {
        if (IsCircle)
            return Centre;
        var offset = point - Centre;
        return Centre
            + Axis * Math.Clamp(Vector2.Dot(offset, Axis), -HalfSize.X, HalfSize.X)
            + SecondAxis * Math.Clamp(Vector2.Dot(offset, SecondAxis), -HalfSize.Y, HalfSize.Y);
    }

    /// <summary>
    /// Returns the distance from the given point to the edge of the shape, or 0 if the point is inside.
    /// </summary>
    public float GetDistance(Vector2 point) =>
        Math.Max(0, Vector2.Distance(point, GetClosestInnerPoint(point)) - CornerRadius);

    /// <summary>
    /// Returns the point of the shape that is closest to the given point. If the given point is inside the shape,
    /// returns it unchanged.
    /// </summary>
    public Vector2 GetClosestPoint(Vector2 point)
    {
        var inner = GetClosestInnerPoint(point);
        var distance = Vector2.Distance(point, inner);
        return distance <= CornerRadius ? point : inner + (point - inner) * (CornerRadius / distance);
    }

    public bool Overlaps(in Shape other)
    {
        var reach = CornerRadius + other.CornerRadius;
        if (IsCircle)
            return Vector2.DistanceSquared(Centre, other.GetClosestInnerPoint(Centre)) <= reach * reach;
        if (other.IsCircle)
            return other.Overlaps(this);
        return (!IsSeparatedFrom(other) && !other.IsSeparatedFrom(this))
            || (reach > 0 && Math.Min(GetCornerDistance(other), other.GetCornerDistance(this)) <= reach);
    }

    /// <summary>
    /// Returns whether there is a gap between this shape and another one, measured along the width or the height of
    /// this shape. Rounded borders are ignored.
    /// </summary>
    bool IsSeparatedFrom(in Shape other)
    {
        var offset = other.Centre - Centre;
        return HasGapAlong(offset, Axis, HalfSize.X, other) || HasGapAlong(offset, SecondAxis, HalfSize.Y, other);
    }

    static bool HasGapAlong(Vector2 offset, Vector2 axis, float halfLength, in Shape other) =>
        MathF.Abs(Vector2.Dot(offset, axis))
        > halfLength
            + MathF.Abs(Vector2.Dot(other.Axis, axis)) * other.HalfSize.X
            + MathF.Abs(Vector2.Dot(other.SecondAxis, axis)) * other.HalfSize.Y;

    /// <summary>
    /// Returns the shortest distance from a corner of this shape to the other shape. Rounded borders are ignored.
    /// </summary>
    float GetCornerDistance(in Shape other)
    {
        Vector2 x = Axis * HalfSize.X;
        Vector2 y = SecondAxis * HalfSize.Y;
        float GetDistanceTo(in Shape shape, Vector2 corner) =>
            Vector2.Distance(corner, shape.GetClosestInnerPoint(corner));
        return Math.Min(
            Math.Min(GetDistanceTo(other, Centre + x + y), GetDistanceTo(other, Centre + x - y)),
            Math.Min(GetDistanceTo(other, Centre - x + y), GetDistanceTo(other, Centre - x - y))
        );
    }

    /// <summary>
    /// Returns the distance from <paramref name="origin"/> at which a ray meets the shape, or null if it doesn't meet
    /// it within <paramref name="maxDistance"/>. The direction must have a length of 1.
    /// </summary>
    public float? GetRayDistance(Vector2 origin, Vector2 direction, float maxDistance)
    {
        const float tolerance = 0.001f;
        var distance = 0f;
        for (var step = 0; step < 64; step++)
        {
            var gap = GetDistance(origin + direction * distance);
            if (gap <= tolerance)
                return distance;
            distance += gap;
            if (distance > maxDistance)
                return null;
        }
        return null;
    }
}
