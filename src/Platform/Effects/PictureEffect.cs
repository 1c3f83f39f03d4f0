namespace Tolvane.QV.Platform;

/// <summary>One picture that grows, turns and fades: flashes, impacts, rings, splats. Its joint lies on the position.</summary>
public sealed class PictureEffect : Effect
{
    readonly Cutout drawing;
    readonly Picture picture;
    readonly Rect page;
    readonly float width;

    /// <param name="slot">Shows only this part of the drawing.</param>
    public PictureEffect(string key, float width, string? slot = null)
    {
        drawing = Cutout.Get(key);
        this.width = width;
        (picture, page) =
            slot is not null && drawing.Find(slot) is { } only
                ? (only.Picture, only.PageArea)
                : (Art.Get(key), new(Vector2.Zero, drawing.PageSize));
        page = page with { X = page.X - drawing.Origin.X, Y = page.Y - drawing.Origin.Y };
    }

    public Color Tint { get; set; } = Color.White;

    /// <summary>Size at the start and at the end, as part of the width.</summary>
    public (float From, float To) ScaleRange { get; init; } = (1, 1);

    /// <summary>Fast at first, or evenly when 1.</summary>
    public float EaseOutPower { get; init; } = 3;

    /// <summary>How far it moves in its life.</summary>
    public Vector2 Displacement { get; init; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; init; }

    /// <summary>The part of its life after which it begins to fade.</summary>
    public float FadeStart { get; init; } = 0.5f;

    /// <summary>Swells and shrinks a little, so many times a second.</summary>
    public float PulsesPerSecond { get; init; }

    protected override void PaintAt(Painter painter, float age)
    {
        var u = float.IsInfinity(Duration) ? Math.Min(age / 0.25f, 1) : age / Duration;
        var done = 1 - MathF.Pow(1 - u, EaseOutPower);
        var size = Lerp(ScaleRange, done) * (1 + 0.06f * MathF.Sin(age * PulsesPerSecond * MathF.Tau));
        var alpha = float.IsInfinity(Duration) || u <= FadeStart ? 1 : (1 - u) / (1 - FadeStart);
        var scale = size * width / drawing.PageSize.X;
        var place =
            Matrix3x2.CreateScale(scale, -scale)
            * Matrix3x2.CreateRotation(-Spin * age * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(Displacement * done);
        painter.Draw(picture, place, page, Tint.MultiplyAlpha(alpha));
    }
}
