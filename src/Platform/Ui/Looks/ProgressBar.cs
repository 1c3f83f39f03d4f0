namespace Tolvane.QV.Platform;

/// <summary>A bar that glides to its value, with words inside and a sign on its left end.</summary>
public sealed class ProgressBar : Widget
{
    const float Drawn = 48;
    const float Shortest = 58;
    const float Covered = 50;
    static readonly Color drawnColor = "#6BDB4A";
    Tween? glide;

    public ProgressBar(float value = 0)
    {
        Value = DisplayedValue = value;
        Height = Drawn;
        Text = Add(new Label("", Style.Tiny) { ShrinksToFit = true, Margin = new(20, 2, 20, 4) });
    }

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            glide?.Stop();
            if (IsAnimated && ActiveInHierarchy)
                Glide(DisplayedValue, field);
            else
                DisplayedValue = field;
        }
    }
    float DisplayedValue { get; set; }

    /// <summary>Off for a value that is moved itself.</summary>
    public bool IsAnimated { get; init; } = true;
    public Color Color { get; set; } = Style.Progress;
    public Icon? Icon { get; set; }
    public Label Text { get; }

    void Glide(float from, float to) =>
        glide = Tween.Custom(this, Style.FillSeconds, u => DisplayedValue = from + (to - from) * u).RealTime();

    protected override Vector2 Measure(Vector2 room) => new(room.X, Drawn);

    protected override void Paint(Painter painter)
    {
        var size = Size.Y / Drawn;
        painter.DrawFrame(Art.Get("ui/bar-track"), Area, Color.White, size);
        // The last bit must look out from behind the sign.
        var hidden = Icon is null ? 0 : Covered * size;
        if (DisplayedValue > 0)
            painter.DrawFrame(
                Art.GetRecolored("ui/bar-fill", drawnColor, Color),
                Area with
                {
                    Width = Math.Max(Shortest * size, hidden + (Size.X - hidden) * DisplayedValue),
                },
                Color.White,
                size
            );
    }

    protected override void PaintOver(Painter painter)
    {
        if (Icon is { } sign)
            painter.DrawIcon(sign, new Vector2(8, 18) * (Size.Y / Drawn), 80 * Size.Y / Drawn);
    }
}
