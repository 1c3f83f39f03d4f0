namespace Tolvane.QV.Platform;

/// <summary>The side from which an <see cref="Image"/> fills if <see cref="Image.VisibleFraction"/> is below 1.</summary>
public enum FillFrom
{
    Left,
    Right,
    Top,
    Bottom,

    /// <summary>The image is cut like a pie. As it gets emptier, the gap grows clockwise from the top.</summary>
    Clock,
}

/// <summary>A picture or icon. With <see cref="VisibleFraction"/>, it can also serve as a gauge.</summary>
public class Image : Widget
{
    /// <param name="size">The width and height in canvas units, or null for the size of the picture.</param>
    public Image(Icon? icon = null, float? size = null)
    {
        Icon = icon;
        Width = Height = size;
        BlocksTouches = true;
    }

    /// <summary>The icon or picture to show, or null to show nothing.</summary>
    public Icon? Icon
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>The colour by which the picture is multiplied. White leaves it unchanged.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether the picture keeps its proportions. If not, it is stretched to the widget's area.</summary>
    public bool KeepsAspect { get; set; } = true;

    /// <summary>
    /// Whether to ignore the empty border of the picture when fitting it into the widget. Use it for guns, which fill
    /// only a part of their pictures. <see cref="VisibleFraction"/> then has no effect, unless it is 0.
    /// </summary>
    public bool CropsEmptyBorder { get; set; }

    /// <summary>
    /// The visible fraction of the picture, from 0 to 1. <see cref="FillFrom"/> determines which part is visible.
    /// </summary>
    public float VisibleFraction { get; set; } = 1;
    public FillFrom FillFrom { get; set; }

    protected override Vector2 Measure(Vector2 availableSize)
    {
        if (Icon is not { } icon)
            return default;
        var size = icon.PlateColor is null ? Art.Get(icon.PictureKey).Size : new(100, 104);
        // If only one side is fixed, the other follows from the proportions.
        if (Width is { } w)
            return new(w, size.Y * w / size.X);
        return Height is { } h ? new(size.X * h / size.Y, h) : size;
    }

    protected override void Paint(Painter painter)
    {
        if (Icon is not { } icon || VisibleFraction <= 0)
            return;
        if (CropsEmptyBorder)
        {
            PaintCropped(painter, Art.Get(icon.PictureKey));
            return;
        }
        if (VisibleFraction >= 1 && KeepsAspect)
        {
            painter.DrawIcon(icon, ContentArea, Tint);
            return;
        }
        var picture = Art.Get(icon.PictureKey);
        var to = KeepsAspect ? PainterExtensions.FitInside(picture.Size, ContentArea) : ContentArea;
        if (FillFrom == FillFrom.Clock && VisibleFraction < 1)
        {
            painter.DrawSector(picture, to, Tint, VisibleFraction);
            return;
        }
        var visiblePart = FillFrom switch
        {
            FillFrom.Left => new Rect(0, 0, VisibleFraction, 1),
            FillFrom.Right => new(1 - VisibleFraction, 0, VisibleFraction, 1),
            FillFrom.Top => new(0, 0, 1, VisibleFraction),
            FillFrom.Bottom => new(0, 1 - VisibleFraction, 1, VisibleFraction),
            _ => new(0, 0, 1, 1),
        };
        painter.Draw(
            picture,
            new(
                to.X + to.Width * visiblePart.X,
                to.Y + to.Height * visiblePart.Y,
                to.Width * visiblePart.Width,
                to.Height * visiblePart.Height
            ),
            Tint,
            visiblePart
        );
    }

    /// <summary>Draws a picture without its empty border, as large as possible within the widget.</summary>
    void PaintCropped(Painter painter, Picture picture)
    {
        var drawnArea = picture.DrawnArea;
        var to = PainterExtensions.FitInside(drawnArea.Size, ContentArea);
        var scale = to.Width / drawnArea.Width;
        painter.Draw(
            picture,
            new(to.X - drawnArea.X * scale, to.Y - drawnArea.Y * scale, picture.Size.X * scale, picture.Size.Y * scale),
            Tint
        );
    }
}

/// <summary>The dark pie over a skill that is cooling down. It shrinks clockwise from the top.</summary>
public sealed class CooldownOverlay : Widget
{
    /// <summary>The remaining fraction of the cooldown, from 1 at its start to 0 at its end.</summary>
    public float FractionLeft { get; set; }

    protected override void Paint(Painter painter)
    {
        if (FractionLeft > 0)
            painter.DrawSector(null, Area, Palette.Ink.MultiplyAlpha(0.55f), FractionLeft, isRound: true);
    }
}
