namespace Tolvane.QV.Frame;

/// <summary>Calculates smooth lines, and the triangles that draw them.</summary>
public static class LineSmoother
{
    /// <summary>Returns the points of a smooth line that passes through all given points.</summary>
    /// <param name="segmentSize">The approximate distance between two points of the result.</param>
    public static Vector2[] SmoothLine(IReadOnlyList<Vector2> points, float segmentSize)
    {
        var line = new List<Vector2>();
        for (var i = 0; i < points.Count; i++)
        {
            line.Add(points[i]);
            if (i + 1 == points.Count)
                break;
            var parts = (int)(Vector2.Distance(points[i], points[i + 1]) / segmentSize);
            for (var j = 1; j < parts; j++)
                line.Add(Interpolate(points, i, (float)j / parts));
        }
        return [.. line];
    }

    /// <summary>
    /// Returns a point on the smooth curve through all <paramref name="points"/>. It is between the point at
    /// <paramref name="index"/> and the next one, and <paramref name="fraction"/> is its position between them, from 0
    /// to 1.
    /// </summary>
    static Vector2 Interpolate(IReadOnlyList<Vector2> points, int index, float fraction)
    {
        Vector2 At(int pointIndex) => points[Math.Clamp(pointIndex, 0, points.Count - 1)];
        Vector2 Slope(int pointIndex) =>
            (At(pointIndex + 1) - At(pointIndex - 1)) / (pointIndex == 0 || pointIndex == points.Count - 1 ? 1 : 2);
        float u2 = fraction * fraction;
        float u3 = u2 * fraction;
        return (2 * u3 - 3 * u2 + 1) * At(index)
            + (u3 - 2 * u2 + fraction) * Slope(index)
            + (3 * u2 - 2 * u3) * At(index + 1)
            + (u3 - u2) * Slope(index + 1);
    }

    /// <summary>
    /// Returns the vertices of the triangles that draw a line through <paramref name="points"/>, three for each
    /// triangle. <paramref name="width"/> is in the same unit as the points.
    /// </summary>
    public static MeshVertex[] CreateLineMesh(IReadOnlyList<Vector2> points, float width, Color color)
    {
        Vector2 Side(int index)
        {
            var direction = points[Math.Min(index + 1, points.Count - 1)] - points[Math.Max(index - 1, 0)];
            return direction == default ? default : Vector2.Normalize(new(-direction.Y, direction.X)) * width / 2;
        }
        MeshVertex At(int index, int side) => new(points[index] + Side(index) * side, 0, 0, color);
        var corners = new MeshVertex[Math.Max(0, points.Count - 1) * 6];
        for (var i = 0; i + 1 < points.Count; i++)
        {
            MeshVertex a = At(i, 1);
            MeshVertex b = At(i, -1);
            MeshVertex c = At(i + 1, 1);
            MeshVertex d = At(i + 1, -1);
            new[] { a, b, c, c, b, d }.CopyTo(corners, i * 6);
        }
        return corners;
    }
}
