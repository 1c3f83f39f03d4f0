namespace Tolvane.QV.Platform;

/// <summary>A short text in a coloured bubble, such as "!" or a level.</summary>
public sealed class Badge(string text = "!", Color? color = null) : Widget
{
    public string Text
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = text;
    public Color Color { get; set; } = color ?? Style.AlertRed;

    /// <summary>Half the height of the bubble, in canvas units.</summary>
    public float Radius
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 23;

    /// <summary>Returns a badge that shows a level.</summary>
    public static Badge Level(int level) => new(Numbers.Format(level), Style.DarkIndigo) { Radius = 28 };

    protected override Vector2 Measure(Vector2 availableSize) =>
        new(PainterExtensions.GetBubbleHalfWidth(Text, Radius) * 2, Radius * 2);

    protected override void Paint(Painter painter) => painter.DrawBubble(Text, Area.Centre, Color, Radius);
}

/// <summary>
/// A text on a dark, pill-shaped background, for names and facts on pictures. Don't make it clickable, because it
/// doesn't look like a button.
/// </summary>
public sealed class TextPill : Widget
{
    /// <param name="text">The text, usually a localisation key.</param>
    /// <param name="size">The font size in canvas units.</param>
    public TextPill(string text = "", float size = 28)
    {
        Padding = new(size * 0.65f, size * 0.16f);
        Label = Add(new Label(text, new(size, Color.White)) { ShrinksToFit = true });
    }

    public Label Label { get; }

    protected override void Paint(Painter painter) => painter.Fill(Area, Palette.Ink.MultiplyAlpha(0.84f), Size.Y / 2);
}

/// <summary>A row of stars, of which some are filled.</summary>
/// <param name="filled">The number of filled stars.</param>
/// <param name="total">The number of all stars.</param>
/// <param name="size">The width of a star in canvas units.</param>
public sealed class Stars(int filled = 0, int total = 3, float size = 46) : Widget
{
    /// <summary>The number of filled stars.</summary>
    public int Filled { get; set; } = filled;

    /// <summary>The total number of stars, filled or empty.</summary>
    public int Total
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = total;
    public float StarSize
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = size;

    /// <summary>The distance between the centres of adjacent stars, as a fraction of <see cref="StarSize"/>.</summary>
    public float RelativeDistance
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 1.05f;

    protected override Vector2 Measure(Vector2 availableSize) =>
        new(StarSize * (1 + (Total - 1) * RelativeDistance), StarSize);

    protected override void Paint(Painter painter)
    {
        for (var i = 0; i < Total; i++)
            painter.DrawIcon(
                i < Filled ? "ui/star-full" : "ui/star-empty",
                Area.Centre + new Vector2(StarSize * RelativeDistance * (i - (Total - 1) / 2f), 0),
                StarSize
            );
    }
}

/// <summary>A white check mark on a green disc.</summary>
public sealed class CheckMark(float radius = 30) : Widget
{
    protected override Vector2 Measure(Vector2 availableSize) => new(radius * 2);

    protected override void Paint(Painter painter) => painter.DrawCheckMark(Area.Centre, radius);
}

/// <summary>A round glow that is brightest at its centre and fades towards its edge.</summary>
public sealed class Glow : Widget
{
    const int SegmentCount = 40;
    public Color Color { get; set; } = Palette.Gold;

    protected override void Paint(Painter painter)
    {
        Span<MeshVertex> corners = stackalloc MeshVertex[SegmentCount * 3];
        MeshVertex Edge(int i) =>
            new(
                Area.Centre
                    + new Vector2(MathF.Cos(i * MathF.Tau / SegmentCount), MathF.Sin(i * MathF.Tau / SegmentCount))
                        * Size.X
                        / 2,
                0,
                0,
                Color with
                {
                    A = 0,
                }
            );
        for (var i = 0; i < SegmentCount; i++)
        {
            corners[i * 3] = new(Area.Centre, 0, 0, Color);
            corners[i * 3 + 1] = Edge(i);
            corners[i * 3 + 2] = Edge(i + 1);
        }
        painter.DrawMesh(null, corners);
    }
}

/// <summary>Slowly rotating rays of light, for the background of a prize.</summary>
public sealed class Rays(Color? color = null) : Widget
{
    const int RayCount = 14;
    readonly Color centreColor = color ?? "#FFE27A96";

    protected override void Paint(Painter painter)
    {
        Span<MeshVertex> corners = stackalloc MeshVertex[RayCount * 3];
        var outer = centreColor with { A = 0 };
        var centre = Area.Centre;
        MeshVertex Edge(float angle) =>
            new(centre + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Size.X / 2, 0, 0, outer);
        var start = (float)(Time.RealSeconds * 0.2 % Math.Tau);
        for (var i = 0; i < RayCount; i++)
        {
            var angle = start + i * MathF.Tau / RayCount;
            corners[i * 3] = new(centre, 0, 0, centreColor);
            corners[i * 3 + 1] = Edge(angle);
            corners[i * 3 + 2] = Edge(angle + MathF.PI / RayCount);
        }
        painter.DrawMesh(null, corners);
    }
}
