namespace Tolvane.QV.Platform;

/// <summary>
/// An effect that shows the frames of a drawing one after the other, such as an explosion or a spinning coin.
/// </summary>
public sealed class FrameSprite : Effect
{
    readonly Cutout drawing;
    readonly float scale;

    /// <param name="key">The key of the drawing, in which each slot is a frame.</param>
    /// <param name="width">The width of a frame in world units.</param>
    /// <param name="seconds">The time in seconds for all frames.</param>
    /// <param name="loop">Whether to repeat the frames endlessly.</param>
    public FrameSprite(string key, float width, float seconds, bool loop = false)
    {
        drawing = Cutout.Get(key);
        // In wide drawings the frames are side by side, in others they are one below the other.
        var isHorizontal = drawing.DrawingSize.X > drawing.DrawingSize.Y * 1.5f || drawing.Slots.Count == 1;
        scale = width / (isHorizontal ? drawing.DrawingSize.X / drawing.Slots.Count : drawing.DrawingSize.X);
        SecondsPerLoop = seconds;
        DurationSeconds = loop ? float.PositiveInfinity : seconds;
    }

    public float SecondsPerLoop { get; }
    public int FrameCount => drawing.Slots.Count;
    public Color Tint { get; set; } = Color.White;

    /// <summary>The index of the only frame to show, or null to play all frames.</summary>
    public int? FixedFrame { get; set; }

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        var slot = drawing.Slots[(FixedFrame ?? (int)(ageSeconds / SecondsPerLoop * FrameCount)) % FrameCount];
        var transform = Matrix3x2.CreateTranslation(-slot.Pivot) * Matrix3x2.CreateScale(scale, -scale);
        painter.Draw(slot.Picture, transform, slot.PictureArea, Tint);
    }
}
