namespace Tolvane.QV.Platform;

/// <summary>One picture that grows, turns and fades: flashes, impacts, rings, splats. Its joint lies on the position.</summary>
public sealed class Stamp : Effect
{
    readonly Cutout drawing;
    readonly Picture picture;
    readonly Rect page;
    readonly float width;

    /// <param name="slot">Shows only this part of the drawing.</param>
    public Stamp(string key, float width, string? slot = null)
    {
        drawing = Cutout.Get(key);
        this.width = width;
        (picture, page) =
            slot is not null && drawing.Find(slot) is { } only
                ? (only.Picture, only.Page)
                : (Art.Get(key), new(Vector2.Zero, drawing.Page));
        page = page with { X = page.X - drawing.Stand.X, Y = page.Y - drawing.Stand.Y };
    }

    public Color Tint { get; set; } = Color.White;

    /// <summary>Size at the start and at the end, as part of the width.</summary>
    public (float From, float To) Grow { get; init; } = (1, 1);

    /// <summary>Fast at first, or evenly when 1.</summary>
    public float Haste { get; init; } = 3;

    /// <summary>How far it moves in its life.</summary>
    public Vector2 Way { get; init; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; init; }

    /// <summary>The part of its life after which it begins to fade.</summary>
    public float FadesFrom { get; init; } = 0.5f;

    /// <summary>Swells and shrinks a little, so many times a second.</summary>
    public float Pulse { get; init; }

    protected override void PaintAt(Painter painter, float age)
    {
        var u = float.IsInfinity(Life) ? Math.Min(age / 0.25f, 1) : age / Life;
        var done = 1 - MathF.Pow(1 - u, Haste);
        var size = Between(Grow, done) * (1 + 0.06f * MathF.Sin(age * Pulse * MathF.Tau));
        var alpha = float.IsInfinity(Life) || u <= FadesFrom ? 1 : (1 - u) / (1 - FadesFrom);
        var scale = size * width / drawing.Page.X;
        var place =
            Matrix3x2.CreateScale(scale, -scale)
            * Matrix3x2.CreateRotation(-Spin * age * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(Way * done);
        painter.Draw(picture, place, page, Tint.Fade(alpha));
    }
}
