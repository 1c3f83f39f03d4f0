namespace Tolvane.QV.Battle;

/// <summary>Darkens its area but for a hole with round corners, through which touches reach what lies there.</summary>
public sealed class Spotlight : Widget
{
    const int Steps = 10;
    readonly float radius;

    public Spotlight(Rect hole, float radius)
    {
        (Hole, this.radius) = (hole, radius);
        foreach (var side in Sides(hole)) Add(new Widget { Anchor = Vector2.Zero, Margin = new(side.X, side.Y, 0, 0), Width = side.Width, Height = side.Height, Solid = true });
    }

    public Rect Hole { get; }

    /// <summary>What a finger cannot pass, also beside the column in wide windows.</summary>
    static Rect[] Sides(Rect hole) =>
    [
        new(-2000, -1000, 5080, 1000 + hole.Y), new(-2000, hole.Bottom, 5080, 3000),
        new(-2000, hole.Y, 2000 + hole.X, hole.Height), new(hole.Right, hole.Y, 3000, hole.Height),
    ];

    protected override void Paint(Painter painter)
    {
        Span<Corner> corners = stackalloc Corner[4 * (Steps + 1) * 6];
        var (count, last) = (0, Edge(4 * (Steps + 1) - 1));
        for (var i = 0; i < 4 * (Steps + 1); i++)
        {
            var next = Edge(i);
            Vector2 lastFar = Far(last), nextFar = Far(next);
            foreach (var at in (ReadOnlySpan<Vector2>)[last, next, lastFar, lastFar, next, nextFar]) corners[count++] = new(at, 0, 0, Style.Veil);
            last = next;
        }
        painter.Mesh(null, corners);
    }

    /// <summary>A point of the hole's rim, clockwise from the upper right corner.</summary>
    Vector2 Edge(int index)
    {
        var (corner, step) = (index / (Steps + 1), index % (Steps + 1));
        var centre = new Vector2(corner is 0 or 1 ? Hole.Right - radius : Hole.X + radius, corner is 1 or 2 ? Hole.Bottom - radius : Hole.Y + radius);
        var (sin, cos) = MathF.SinCos((corner - 1 + (float)step / Steps) * MathF.PI / 2);
        return centre + new Vector2(cos, sin) * radius;
    }
    Vector2 Far(Vector2 rim) => Hole.Centre + (rim - Hole.Centre) * 40;
}
