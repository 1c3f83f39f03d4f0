namespace Tolvane.QV.Platform;

/// <summary>
/// A horizontal bar that fills up to a value, with a text inside and an optional icon at its left end.
/// </summary>
public sealed class ProgressBar : Widget
{
    /// <summary>The height of the bar's drawing. The other sizes are for a bar of this height.</summary>
    const float DrawingHeight = 48;
    const float MinFillWidth = 58;
    const float IconOverlap = 50;
    static readonly Color drawingColor = "#6BDB4A";
    Tween? fillTween;

    public ProgressBar(float value = 0)
    {
        Value = DisplayedValue = value;
        Height = DrawingHeight;
        Label = Add(new Label("", Style.Tiny) { ShrinksToFit = true, Margin = new(20, 2, 20, 4) });
    }

    /// <summary>
    /// The filled fraction of the bar, from 0 to 1. Changes are animated, unless <see cref="IsAnimated"/> is false.
    /// </summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            fillTween?.Stop();
            if (IsAnimated && ActiveInHierarchy)
                AnimateFill(DisplayedValue, field);
            else
                DisplayedValue = field;
        }
    }

    /// <summary>
    /// The filled fraction that is currently shown. During an animation, it differs from <see cref="Value"/>.
    /// </summary>
    float DisplayedValue { get; set; }

    /// <summary>
    /// Whether changes of <see cref="Value"/> are animated. Turn it off if the value itself changes in every frame.
    /// </summary>
    public bool IsAnimated { get; init; } = true;
    public Color Color { get; set; } = Style.ProgressColor;

    /// <summary>The icon at the left end of the bar, or null for no icon.</summary>
    public Icon? Icon { get; set; }

    /// <summary>The label inside the bar. It is empty unless its text is set.</summary>
    public Label Label { get; }

    static Picture GetFill(Color color) => Art.GetRecolored("ui/bar-fill", drawingColor, color);

    /// <summary>
    /// Starts to render the fill of bars in the given colour. Otherwise, a bar that changes to this colour would look
    /// empty for a moment.
    /// </summary>
    public static void Prepare(Color color) => Art.Prepare([GetFill(color)]);

    void AnimateFill(float from, float to) =>
        fillTween = Tween.Custom(this, Style.FillSeconds, u => DisplayedValue = from + (to - from) * u).InRealTime();

    protected override Vector2 Measure(Vector2 availableSize) => new(availableSize.X, DrawingHeight);

    protected override void Paint(Painter painter)
    {
        var scale = Size.Y / DrawingHeight;
        painter.DrawFrame(Art.Get("ui/bar-track"), Area, Color.White, scale);
        // Start the filled part at the right edge of the icon, so that even a small value is visible.
        var hiddenWidth = Icon is null ? 0 : IconOverlap * scale;
        if (DisplayedValue > 0)
            painter.DrawFrame(
                GetFill(Color),
                Area with
                {
                    Width = Math.Max(MinFillWidth * scale, hiddenWidth + (Size.X - hiddenWidth) * DisplayedValue),
                },
                Color.White,
                scale
            );
    }

    protected override void PaintOver(Painter painter)
    {
        if (Icon is { } icon)
            painter.DrawIcon(icon, new Vector2(8, 18) * (Size.Y / DrawingHeight), 80 * Size.Y / DrawingHeight);
    }
}
