namespace Tolvane.QV.Platform;

/// <summary>A control with a knob that the player drags to choose a number.</summary>
public sealed class Slider : Widget, IPress, IDrag
{
    public Slider(float max = 1, float value = 0)
    {
        Max = max;
        Height = 72;
        Value = value;
    }

    public float Max { get; set; }
    public float Min { get; set; }

    /// <summary>Whether the value is rounded to whole numbers.</summary>
    public bool WholeNumbersOnly { get; set; }

    /// <summary>
    /// The selected number, from <see cref="Min"/> to <see cref="Max"/>. <see cref="Changed"/> is called whenever it
    /// changes, even if the change comes from code.
    /// </summary>
    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(WholeNumbersOnly ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
            if (field == value)
                return;
            field = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>Called with the new <see cref="Value"/> when it has changed.</summary>
    public Action<float>? Changed { get; set; }

    /// <summary>The position of the knob, from 0 for <see cref="Min"/> to 1 for <see cref="Max"/>.</summary>
    float Fraction => Max > Min ? (Value - Min) / (Max - Min) : 0;

    void MoveKnob(Touch touch)
    {
        if (GetLocalPosition(touch) is { } position)
            Value = Min + (Max - Min) * (position.X - 34) / (Size.X - 68);
    }

    void IPress.OnDown(Touch touch) => MoveKnob(touch);

    bool IDrag.AcceptsDrag(Vector2 direction) => Math.Abs(direction.X) >= Math.Abs(direction.Y);

    void IDrag.OnDrag(Touch touch, Vector2 movement) => MoveKnob(touch);

    protected override Vector2 Measure(Vector2 availableSize) => new(availableSize.X, 72);

    protected override void Paint(Painter painter)
    {
        var bar = new Rect(0, Size.Y / 2 - 24, Size.X, 48);
        var knob = new Vector2(34 + (Size.X - 68) * Fraction, Size.Y / 2);
        painter.DrawFrame(Art.Get("ui/bar-track"), bar, Color.White);
        if (Fraction > 0)
            painter.DrawFrame(Art.Get("ui/bar-fill"), bar with { Width = Math.Max(58, knob.X) }, Color.White);
        painter.FillCircle(knob, 34, Palette.Ink);
        painter.FillCircle(knob, 26, Style.PaleCream);
    }
}
