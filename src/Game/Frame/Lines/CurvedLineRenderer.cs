namespace Tolvane.QV.Frame;

/// <summary>A point that a curved line runs through.</summary>
public sealed class CurvedLinePoint : Node;

/// <summary>Draws a smooth line through its points, on the field or on a canvas. It is worked out anew only when one of them has moved.</summary>
public sealed class CurvedLineRenderer : Node
{
    CurvedLinePoint[]? linePoints;
    Vector2[] linePositions = [];
    Vector2[] line = [];
    MeshVertex[] corners = [];

    public Color _normalTexture { get; init; } = Palette.Sand;
    public float lineSegmentSize { get; init; } = 0.15f;
    public float lineWidth { get; init; } = 0.1f;
    public IReadOnlyList<Vector2> Line => line;

    /// <summary>Points that are added after the first call are not part of the line.</summary>
    public void UpdateLine()
    {
        linePoints ??= [.. All.OfType<CurvedLinePoint>()];
        var places = Array.ConvertAll(linePoints, static point => point.Position);
        if (places.AsSpan().SequenceEqual(linePositions))
            return;
        linePositions = places;
        line = LineSmoother.SmoothLine(places, lineSegmentSize);
        corners = LineSmoother.CreateBand(line, lineWidth, _normalTexture);
    }

    protected override void Paint(Painter painter)
    {
        if (linePoints is null)
            UpdateLine();
        painter.DrawMesh(null, corners);
    }
}
