namespace Tolvane.QV.Platform;

/// <summary>A value that is set by moving a knob, from 0 to <see cref="Max"/>.</summary>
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

    /// <summary>Rounds to whole numbers.</summary>
    public bool Whole { get; set; }

    /// <summary>Raises <see cref="Changed"/> when it really changes, whoever sets it.</summary>
    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(Whole ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
            if (field == value)
                return;
            field = value;
            Changed?.Invoke(value);
        }
    }
    public Action<float>? Changed { get; set; }

    float Part => Max > Min ? (Value - Min) / (Max - Min) : 0;

    void Follow(Touch touch)
    {
        if (Under(touch) is { } at)
            Value = Min + (Max - Min) * (at.X - 34) / (Size.X - 68);
    }

    void IPress.OnDown(Touch touch) => Follow(touch);

    bool IDrag.TakesWay(Vector2 way) => Math.Abs(way.X) >= Math.Abs(way.Y);

    void IDrag.OnDrag(Touch touch, Vector2 by) => Follow(touch);

    protected override Vector2 Measure(Vector2 room) => new(room.X, 72);

    protected override void Paint(Painter painter)
    {
        var bar = new Rect(0, Size.Y / 2 - 24, Size.X, 48);
        var knob = new Vector2(34 + (Size.X - 68) * Part, Size.Y / 2);
        painter.Frame(Art.Get("ui/bar-track"), bar, Color.White);
        if (Part > 0)
            painter.Frame(Art.Get("ui/bar-fill"), bar with { Width = Math.Max(58, knob.X) }, Color.White);
        painter.Disc(knob, 34, Palette.Ink);
        painter.Disc(knob, 26, Style.Pale);
    }
}
