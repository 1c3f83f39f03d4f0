namespace Tolvane.QV.Platform;

/// <summary>
/// A widget with a frame as its background. The middle of the frame stretches, while its border keeps its thickness.
/// </summary>
public class Frame : Widget
{
    /// <param name="pictureKey">The key of the frame's picture.</param>
    /// <param name="fullBorderHeight">See <see cref="FullBorderHeight"/>.</param>
    public Frame(string pictureKey, float fullBorderHeight = 0)
    {
        PictureKey = pictureKey;
        FullBorderHeight = fullBorderHeight;
        BlocksTouches = true;
    }

    /// <summary>The key of the frame's picture for <see cref="Art.Get"/>.</summary>
    public string PictureKey { get; set; }

    /// <summary>
    /// The minimum height, in canvas units, at which the border has its full thickness. Below this height, the border
    /// is thinner. With 0, the border always has its full thickness.
    /// </summary>
    public float FullBorderHeight { get; set; }

    /// <summary>The colour by which the picture is multiplied. White leaves it unchanged.</summary>
    public Color Tint { get; set; } = Color.White;

    protected override void Paint(Painter painter) =>
        painter.DrawFrame(
            Art.Get(PictureKey),
            Area,
            Tint,
            FullBorderHeight > 0 ? Style.GetBorderScale(Size.Y, FullBorderHeight) : 1
        );
}

/// <summary>The large cream panel that forms the background of pages.</summary>
public sealed class Panel : Frame
{
    public Panel()
        : base("ui/panel", 104) => Padding = new(32, 32, 32, 40);
}

/// <summary>The states that a <see cref="GroupBox"/> shows by its colours.</summary>
public enum Tone
{
    Plain,

    /// <summary>Something is ready to claim or buy. Yellow with an edge.</summary>
    Ready,

    /// <summary>The entry is the player's own or is in use. Blue with an edge.</summary>
    Own,

    /// <summary>The entry is finished or needs no attention. Paler than <see cref="Plain"/>.</summary>
    Done,
}

/// <summary>A flat, coloured background that groups related widgets. It doesn't react to clicks.</summary>
public sealed class GroupBox : Widget
{
    public GroupBox() => Padding = new(Style.DefaultGap);

    public Tone Tone { get; set; }

    protected override void Paint(Painter painter)
    {
        var (fill, edge) = Tone switch
        {
            Tone.Ready => ((Color)"#FFE48A", (Color)"#F2AE2B"),
            Tone.Own => ("#DCE4FF", "#8B9CEB"),
            Tone.Done => ("#FAEACB", Color.Transparent),
            _ => (Palette.Sand, Color.Transparent),
        };
        if (edge.A > 0)
            painter.Fill(Area, edge, 26);
        painter.Fill(edge.A > 0 ? Area.Expanded(-6) : Area, fill, edge.A > 0 ? 20 : 26);
    }
}

/// <summary>A rectangle in a single colour.</summary>
/// <param name="radius">The radius of its corners, in canvas units.</param>
public sealed class ColorBox(Color color, float radius = 0) : Widget
{
    public Color Color { get; set; } = color;
    public float Radius { get; set; } = radius;

    protected override void Paint(Painter painter) => painter.Fill(Area, Color, Radius);
}

/// <summary>An overlay that darkens the whole window and blocks touches on everything behind it.</summary>
public sealed class DimOverlay : Widget
{
    /// <param name="onClick">Called when the player taps the darkened area, or null.</param>
    public DimOverlay(Action? onClick = null)
    {
        BlocksTouches = true;
        if (onClick is not null)
            Add(new Tap(onClick));
    }

    public Color Color { get; set; } = Style.BackdropColor;

    // In a wide window, the canvas is only a column in the middle. Cover the sides, too.
    internal override Rect TouchArea =>
        Rect.FromCentre(Area.Centre, Vector2.Max(Size, Screen.SizeInUnits) + new Vector2(8));

    protected override void Paint(Painter painter) => painter.Fill(TouchArea, Color);
}

/// <summary>The ribbon with the title of a popup.</summary>
public sealed class Ribbon : Widget
{
    /// <param name="title">The localisation key of the title.</param>
    /// <param name="width">The width in canvas units.</param>
    public Ribbon(string title = "", float width = 620)
    {
        Width = width;
        Height = 132;
        TitleLabel = Add(new Label(title, Style.Title) { ShrinksToFit = true, Margin = new(84, 8, 84, 32) });
    }

    /// <summary>The label that shows the title.</summary>
    public Label TitleLabel { get; }

    /// <summary>Whether the ribbon is grey instead of red, as after a defeat.</summary>
    public bool IsGrey { get; set; }

    protected override void Paint(Painter painter) =>
        painter.DrawFrame(Art.Get(IsGrey ? "ui/ribbon-slate" : "ui/ribbon"), Area, Color.White);
}

/// <summary>A widget that shows its children only within its own area.</summary>
public class Mask : Widget
{
    public override bool ClipsChildren => true;

    /// <summary>
    /// The width of the strip along each edge of the widget in which its children fade out, in canvas units.
    /// </summary>
    private protected virtual Insets FadeWidths => default;

    protected override void Paint(Painter painter) => painter.PushClip(Area, FadeWidths);

    protected override void PaintOver(Painter painter) => painter.PopClip();
}
