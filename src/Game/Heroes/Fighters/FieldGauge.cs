namespace Tolvane.QV.Heroes;

/// <summary>A small bar on the battlefield, for example for the health of a hero.</summary>
public sealed class FieldGauge(string name, Color color, float width = 1.1f) : Node(name)
{
    const float Height = 0.16f;
    const float BorderThickness = 0.04f;

    /// <summary>The filled part of the bar as a fraction from 0 to 1.</summary>
    public float FilledFraction { get; set; } = 1;
    public Color Color { get; set; } = color;

    protected override void Paint(Painter painter)
    {
        var track = Rect.FromCentre(default, new(width, Height));
        painter.Fill(track.Expanded(BorderThickness), Palette.Ink, Height / 2 + BorderThickness);
        if (FilledFraction > 0)
            painter.Fill(
                track with
                {
                    Width = Math.Max(Height, width * Math.Clamp(FilledFraction, 0, 1)),
                },
                Color,
                Height / 2
            );
    }
}
