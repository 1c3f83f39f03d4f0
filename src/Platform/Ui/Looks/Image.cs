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
    public Image(Sign? sign = null, float? size = null)
    {
        Sign = sign;
        Width = Height = size;
        Solid = true;
    }

    public Sign? Sign
    {
        get;
        set => Set(ref field, value);
    }
    public Color Tint { get; set; } = Color.White;

    /// <summary>Keeps the picture's proportions inside its area.</summary>
    public bool KeepsAspect { get; set; } = true;

    /// <summary>Fits what is drawn into the area instead of the page around it: guns lie anywhere on theirs.</summary>
    public bool LeavesBorders { get; set; }

    /// <summary>How much of the picture is shown, 0 to 1.</summary>
    public float Fill { get; set; } = 1;
    public FillFrom FillFrom { get; set; }

    protected override Vector2 Measure(Vector2 room)
    {
        if (Sign is not { } sign)
            return default;
        var size = sign.Plate is null ? Art.Get(sign.Picture).Size : new(100, 104);
        // One given side decides the other.
        if (Width is { } w)
            return new(w, size.Y * w / size.X);
        return Height is { } h ? new(size.X * h / size.Y, h) : size;
    }

    protected override void Paint(Painter painter)
    {
        if (Sign is not { } sign || Fill <= 0)
            return;
        if (LeavesBorders)
        {
            PaintDrawn(painter, Art.Get(sign.Picture));
            return;
        }
        if (Fill >= 1 && KeepsAspect)
        {
            painter.Sign(sign, Inside, Tint);
            return;
        }
        var picture = Art.Get(sign.Picture);
        var to = KeepsAspect ? Brush.Contain(picture.Size, Inside) : Inside;
        if (FillFrom == FillFrom.Clock && Fill < 1)
        {
            painter.Pie(picture, to, Tint, Fill);
            return;
        }
        var part = FillFrom switch
        {
            FillFrom.Left => new Rect(0, 0, Fill, 1),
            FillFrom.Right => new(1 - Fill, 0, Fill, 1),
            FillFrom.Top => new(0, 0, 1, Fill),
            FillFrom.Bottom => new(0, 1 - Fill, 1, Fill),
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
        var drawn = picture.Drawn;
        var to = Brush.Contain(drawn.Size, Inside);
        var scale = to.Width / drawn.Width;
        painter.Draw(
            picture,
            new(to.X - drawn.X * scale, to.Y - drawn.Y * scale, picture.Size.X * scale, picture.Size.Y * scale),
            Tint
        );
    }
}

/// <summary>The dark pie over a skill that cools down; 1 covers it all, and it opens clockwise from the top.</summary>
public sealed class CoolDown : Widget
{
    public float Left { get; set; }

    protected override void Paint(Painter painter)
    {
        if (Left > 0)
            painter.Pie(null, Area, Palette.Ink.Fade(0.55f), Left, round: true);
    }
}
