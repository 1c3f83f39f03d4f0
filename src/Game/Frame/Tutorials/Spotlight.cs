namespace Tolvane.QV.Frame;

/// <summary>A dark layer with a rounded hole. Touches pass only through the hole.</summary>
public sealed class Spotlight : Widget
{
    const int StepsPerCorner = 10;
    readonly float radius;

    /// <param name="hole">The position and size of the hole, in the coordinates of this widget.</param>
    /// <param name="radius">The radius of the hole's corners.</param>
    /// <param name="onOutsideTap">Called when the player taps the dark area.</param>
    public Spotlight(Rect hole, float radius, Action? onOutsideTap = null)
    {
        Hole = hole;
        this.radius = radius;
        foreach (var side in GetBlockedAreas(hole))
            Add(
                new Widget
                {
                    Anchor = Vector2.Zero,
                    Margin = new(side.X, side.Y, 0, 0),
                    Width = side.Width,
                    Height = side.Height,
                    BlocksTouches = true,
                    Components = onOutsideTap is null ? [] : [new Tap(onOutsideTap)],
                }
            );
    }

    /// <summary>Whether the hole has a golden rim.</summary>
    public bool HasRim { get; init; }

    /// <summary>
    /// The position and size of the bright hole in the dark layer, in the coordinates of this widget.
    /// </summary>
    public Rect Hole { get; }

    /// <summary>
    /// Returns the four areas above, below, left and right of <paramref name="hole"/>, which together cover the rest of
    /// any window. The player can't tap anything there.
    /// </summary>
    static Rect[] GetBlockedAreas(Rect hole)
    {
        const float Far = 10_000;
        return
        [
            new(-Far, -Far, 2 * Far, Far + hole.Y),
            new(-Far, hole.Bottom, 2 * Far, Far),
            new(-Far, hole.Y, Far + hole.X, hole.Height),
            new(hole.Right, hole.Y, Far, hole.Height),
        ];
    }

    protected override void Paint(Painter painter)
    {
        PaintFrame(painter, Style.BackdropColor, 0, null);
        if (!HasRim)
            return;
        PaintFrame(painter, Palette.Ink, 0, 20);
        PaintFrame(painter, Palette.TitleGold, 6, 14);
    }

    /// <summary>
    /// Paints a frame around the hole. Its inner and outer edges are at the given distances from the hole. If
    /// <paramref name="outerDistance"/> is null, the frame covers the rest of the window.
    /// </summary>
    void PaintFrame(Painter painter, Color color, float innerDistance, float? outerDistance)
    {
        Span<MeshVertex> corners = stackalloc MeshVertex[4 * (StepsPerCorner + 1) * 6];
        Vector2 Outer(int index) =>
            outerDistance is { } distance
                ? GetRimPoint(index, distance)
                : Hole.Centre + (GetRimPoint(index) - Hole.Centre) * 100;
        var count = 0;
        var last = 4 * (StepsPerCorner + 1) - 1;
        for (var i = 0; i < 4 * (StepsPerCorner + 1); i++)
        {
            Vector2 inner = GetRimPoint(last, innerDistance);
            Vector2 nextInner = GetRimPoint(i, innerDistance);
            Vector2 outer = Outer(last);
            Vector2 nextOuter = Outer(i);
            foreach (var corner in (ReadOnlySpan<Vector2>)[inner, nextInner, outer, outer, nextInner, nextOuter])
                corners[count++] = new(corner, 0, 0, color);
            last = i;
        }
        painter.DrawMesh(null, corners);
    }

    /// <summary>
    /// Returns a point on the outline of the hole, moved outwards by <paramref name="distance"/>.
    /// <paramref name="index"/> counts the points clockwise from the upper right corner. Each of the four corners has
    /// <see cref="StepsPerCorner"/> + 1 points.
    /// </summary>
    Vector2 GetRimPoint(int index, float distance = 0)
    {
        var corner = index / (StepsPerCorner + 1);
        var step = index % (StepsPerCorner + 1);
        var centre = new Vector2(
            corner is 0 or 1 ? Hole.Right - radius : Hole.X + radius,
            corner is 1 or 2 ? Hole.Bottom - radius : Hole.Y + radius
        );
        var (sin, cos) = MathF.SinCos((corner - 1 + (float)step / StepsPerCorner) * MathF.PI / 2);
        return centre + new Vector2(cos, sin) * (radius + distance);
    }
}
