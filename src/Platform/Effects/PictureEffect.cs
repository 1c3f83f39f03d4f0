namespace Tolvane.QV.Platform;

/// <summary>
/// An effect that shows a picture, which can grow, rotate and fade out. The joint of the drawing, or its centre if it
/// has no joint, is placed at the node's position.
/// </summary>
public sealed class PictureEffect : Effect
{
    readonly Cutout drawing;
    readonly Picture picture;
    readonly Rect page;
    readonly float width;

    /// <param name="key">The key of the drawing.</param>
    /// <param name="width">The width of the drawing in world units.</param>
    /// <param name="slot">The name of the only slot to show, or null for the whole drawing.</param>
    public PictureEffect(string key, float width, string? slot = null)
    {
        drawing = Cutout.Get(key);
        this.width = width;
        (picture, page) =
            slot is not null && drawing.Find(slot) is { } singleSlot
                ? (singleSlot.Picture, singleSlot.PictureArea)
                : (Art.Get(key), new(Vector2.Zero, drawing.DrawingSize));
        page = page with { X = page.X - drawing.Origin.X, Y = page.Y - drawing.Origin.Y };
    }

    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// The scale of the picture at the start and at the end of the effect. If the effect is endless, it reaches the end
    /// scale after a quarter of a second.
    /// </summary>
    public (float Start, float End) ScaleRange { get; init; } = (1, 1);

    /// <summary>
    /// The strength with which the growth and movement of the picture slow down towards the end. At 1, their speed is
    /// constant. With higher values, they start faster and end more slowly.
    /// </summary>
    public float EaseOutPower { get; init; } = 3;

    /// <summary>The vector by which the picture moves during the effect, in world units.</summary>
    public Vector2 Displacement { get; init; }

    /// <summary>The rotation speed of the picture in degrees per second, clockwise.</summary>
    public float Spin { get; init; }

    /// <summary>
    /// The fraction of the duration, from 0 to 1, after which the picture starts to fade out. An endless effect doesn't
    /// fade.
    /// </summary>
    public float FadeStart { get; init; } = 0.5f;

    /// <summary>
    /// The number of times per second that the picture grows and shrinks slightly. At 0, it doesn't pulsate.
    /// </summary>
    public float PulsesPerSecond { get; init; }

    protected override void PaintAt(Painter painter, float ageSeconds)
    {
        var u = float.IsInfinity(DurationSeconds) ? Math.Min(ageSeconds / 0.25f, 1) : ageSeconds / DurationSeconds;
        var progress = 1 - MathF.Pow(1 - u, EaseOutPower);
        var size = Lerp(ScaleRange, progress) * (1 + 0.06f * MathF.Sin(ageSeconds * PulsesPerSecond * MathF.Tau));
        var alpha = float.IsInfinity(DurationSeconds) || u <= FadeStart ? 1 : (1 - u) / (1 - FadeStart);
        var scale = size * width / drawing.DrawingSize.X;
        var transform =
            Matrix3x2.CreateScale(scale, -scale)
            * Matrix3x2.CreateRotation(-Spin * ageSeconds * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(Displacement * progress);
        painter.Draw(picture, transform, page, Tint.MultiplyAlpha(alpha));
    }
}
