namespace Tolvane.QV.Frame;

/// <summary>A point on a <see cref="CurvedLineRenderer"/>. Add it as a child of the line.</summary>
public sealed class CurvedLinePoint : Node;

/// <summary>
/// A smooth line through its <see cref="CurvedLinePoint"/> children. It is recalculated only if one of them has moved.
/// </summary>
public sealed class CurvedLineRenderer : Node
{
    CurvedLinePoint[]? linePoints;
    Vector2[] linePositions = [];
    Vector2[] line = [];
    MeshVertex[] corners = [];

    /// <summary>The colour of the line.</summary>
    public Color _normalTexture { get; init; } = Palette.Sand;

    /// <summary>The approximate distance between two points of the smooth line.</summary>
    public float lineSegmentSize { get; init; } = 0.15f;
    public float lineWidth { get; init; } = 0.1f;

    /// <summary>The points of the smooth line.</summary>
    public IReadOnlyList<Vector2> Line => line;

    /// <summary>
    /// Recalculates the line if a point has moved. Points that are added after the first call are ignored.
    /// </summary>
    public void UpdateLine()
    {
        linePoints ??= [.. ChildNodes.OfType<CurvedLinePoint>()];
        var positions = Array.ConvertAll(linePoints, static point => point.Position);
        if (positions.AsSpan().SequenceEqual(linePositions))
            return;
        linePositions = positions;
        line = LineSmoother.SmoothLine(positions, lineSegmentSize);
        corners = LineSmoother.CreateLineMesh(line, lineWidth, _normalTexture);
    }

    protected override void Paint(Painter painter)
    {
        if (linePoints is null)
            UpdateLine();
        painter.DrawMesh(null, corners);
    }
}
