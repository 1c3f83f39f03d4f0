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
    /// Returns a point on the curve between two given points. The slope at each given point depends on its two
    /// neighbours.
    /// </summary>
    /// <param name="i">The index of the point before the curve.</param>
    /// <param name="u">The position on the curve, from 0 to 1.</param>
    static Vector2 Interpolate(IReadOnlyList<Vector2> points, int i, float u)
    {
        Vector2 At(int index) => points[Math.Clamp(index, 0, points.Count - 1)];
        Vector2 Slope(int index) => (At(index + 1) - At(index - 1)) / (index == 0 || index == points.Count - 1 ? 1 : 2);
        float u2 = u * u;
        float u3 = u2 * u;
        return (2 * u3 - 3 * u2 + 1) * At(i)
            + (u3 - 2 * u2 + u) * Slope(i)
            + (3 * u2 - 2 * u3) * At(i + 1)
            + (u3 - u2) * Slope(i + 1);
    }

    /// <summary>Returns the triangles that draw a line, two for each segment. The segments join without gaps.</summary>
    public static MeshVertex[] CreateBand(IReadOnlyList<Vector2> line, float width, Color color)
    {
        Vector2 Side(int index)
        {
            var direction = line[Math.Min(index + 1, line.Count - 1)] - line[Math.Max(index - 1, 0)];
            return direction == default ? default : Vector2.Normalize(new(-direction.Y, direction.X)) * width / 2;
        }
        MeshVertex At(int index, int side) => new(line[index] + Side(index) * side, 0, 0, color);
        var corners = new MeshVertex[Math.Max(0, line.Count - 1) * 6];
        for (var i = 0; i + 1 < line.Count; i++)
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
