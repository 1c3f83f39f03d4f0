namespace Tolvane.QV.Platform;

/// <summary>A stretched frame with children inside its padding.</summary>
public class Frame : Widget
{
    public Frame(string picture, float drawnHeight = 0)
    {
        Picture = picture;
        DrawnHeight = drawnHeight;
        BlocksTouches = true;
    }

    public string Picture { get; set; }

    /// <summary>Below this height the whole frame is drawn smaller, border included; 0 never.</summary>
    public float DrawnHeight { get; set; }
    public Color Tint { get; set; } = Color.White;

    protected override void Paint(Painter painter) =>
        painter.DrawFrame(Art.Get(Picture), Area, Tint, DrawnHeight > 0 ? Style.GetFrameScale(Size.Y, DrawnHeight) : 1);
}

/// <summary>The cream panel that pages lie on.</summary>
public sealed class Panel : Frame
{
    public Panel()
        : base("ui/panel", 104) => Padding = new(32, 32, 32, 40);
}

public enum Tone
{
    Plain,
    Ready,
    Own,
    Done,
}

/// <summary>A flat field on cream for what belongs together. It can't be pressed.</summary>
public sealed class GroupBox : Widget
{
    public GroupBox() => Padding = new(Style.Gap);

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

/// <summary>A plain area of one colour.</summary>
public sealed class ColorBox(Color color, float radius = 0) : Widget
{
    public Color Color { get; set; } = color;
    public float Radius { get; set; } = radius;

    protected override void Paint(Painter painter) => painter.Fill(Area, Color, Radius);
}

/// <summary>Darkens the whole window and keeps touches away from what lies behind.</summary>
public sealed class DimOverlay : Widget
{
    public DimOverlay(Action? clicked = null)
    {
        BlocksTouches = true;
        if (clicked is not null)
            Add(new Tap(clicked));
    }

    public Color Color { get; set; } = Style.Backdrop;

    // Also beside the column that a wide window shows in its middle.
    protected override void Paint(Painter painter) =>
        painter.Fill(Rect.FromCentre(Area.Centre, Vector2.Max(Size, Screen.SizeInUnits) + new Vector2(8)), Color);
}

/// <summary>The red band with a title; slate for defeat.</summary>
public sealed class Ribbon : Widget
{
    public Ribbon(string title = "", float width = 620)
    {
        Width = width;
        Height = 132;
        Title = Add(new Label(title, Style.Title) { ShrinksToFit = true, Margin = new(84, 8, 84, 32) });
    }

    public Label Title { get; }
    public bool Slate { get; set; }

    protected override void Paint(Painter painter) =>
        painter.DrawFrame(Art.Get(Slate ? "ui/ribbon-slate" : "ui/ribbon"), Area, Color.White);
}

/// <summary>Shows its children only inside its own area.</summary>
public class Mask : Widget
{
    public override bool ClipsChildren => true;
    private protected virtual Insets FadeInsets => default;

    protected override void Paint(Painter painter) => painter.PushClip(Area, FadeInsets);

    protected override void PaintOver(Painter painter) => painter.PopClip();
}
