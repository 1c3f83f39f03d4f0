namespace Tolvane.QV.Battle;

/// <summary>A thin progress bar without text.</summary>
public sealed class Gauge : Widget
{
    /// <summary>The filled fraction of the bar, from 0 to 1.</summary>
    public float Value { get; set; } = 1;
    public Color Color { get; set; } = Palette.Red;

    protected override void Paint(Painter painter)
    {
        painter.Fill(Area, Palette.Ink, Size.Y / 2);
        var inner = Area.Expanded(-3);
        if (Value > 0)
            painter.Fill(inner with { Width = Math.Max(inner.Height, inner.Width * Value) }, Color, inner.Height / 2);
    }
}
