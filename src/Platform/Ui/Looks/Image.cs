namespace Tolvane.QV.Platform;

public enum FillFrom
{
    Left,
    Right,
    Top,
    Bottom,
    Clock,
}

/// <summary>A picture or icon, whole or filled in part: bars, and cool-downs that shrink like a clock.</summary>
public class Image : Widget
{
    public Image(Icon? sign = null, float? size = null)
    {
        Icon = sign;
        Width = Height = size;
        BlocksTouches = true;
    }

    public Icon? Icon
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }
    public Color Tint { get; set; } = Color.White;

    /// <summary>Keeps the picture's proportions inside its area.</summary>
    public bool KeepsAspect { get; set; } = true;

    /// <summary>Fits what is drawn into the area instead of the page around it: guns lie anywhere on theirs.</summary>
    public bool CropsEmptyBorder { get; set; }

    /// <summary>How much of the picture is shown, 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;
    public FillFrom FillFrom { get; set; }

    protected override Vector2 Measure(Vector2 room)
    {
        if (Icon is not { } sign)
            return default;
        var size = sign.Plate is null ? Art.Get(sign.Picture).Size : new(100, 104);
        // One given side decides the other.
        if (Width is { } w)
            return new(w, size.Y * w / size.X);
        return Height is { } h ? new(size.X * h / size.Y, h) : size;
    }

    protected override void Paint(Painter painter)
    {
        if (Icon is not { } sign || FillAmount <= 0)
            return;
        if (CropsEmptyBorder)
        {
            PaintDrawn(painter, Art.Get(sign.Picture));
            return;
        }
        if (FillAmount >= 1 && KeepsAspect)
        {
            painter.DrawIcon(sign, ContentArea, Tint);
            return;
        }
        var picture = Art.Get(sign.Picture);
        var to = KeepsAspect ? PainterExtensions.FitInside(picture.Size, ContentArea) : ContentArea;
        if (FillFrom == FillFrom.Clock && FillAmount < 1)
        {
            painter.DrawPie(picture, to, Tint, FillAmount);
            return;
        }
        var part = FillFrom switch
        {
            FillFrom.Left => new Rect(0, 0, FillAmount, 1),
            FillFrom.Right => new(1 - FillAmount, 0, FillAmount, 1),
            FillFrom.Top => new(0, 0, 1, FillAmount),
            FillFrom.Bottom => new(0, 1 - FillAmount, 1, FillAmount),
            _ => new(0, 0, 1, 1),
        };
        painter.Draw(
            picture,
            new(to.X + to.Width * part.X, to.Y + to.Height * part.Y, to.Width * part.Width, to.Height * part.Height),
            Tint,
            part
        );
    }

    void PaintDrawn(Painter painter, Picture picture)
    {
        var drawn = picture.DrawnArea;
        var to = PainterExtensions.FitInside(drawn.Size, ContentArea);
        var scale = to.Width / drawn.Width;
        painter.Draw(
            picture,
            new(to.X - drawn.X * scale, to.Y - drawn.Y * scale, picture.Size.X * scale, picture.Size.Y * scale),
            Tint
        );
    }
}

/// <summary>The dark pie over a skill that cools down; 1 covers it all, and it opens clockwise from the top.</summary>
public sealed class CooldownOverlay : Widget
{
    public float Left { get; set; }

    protected override void Paint(Painter painter)
    {
        if (Left > 0)
            painter.DrawPie(null, Area, Palette.Ink.MultiplyAlpha(0.55f), Left, round: true);
    }
}
