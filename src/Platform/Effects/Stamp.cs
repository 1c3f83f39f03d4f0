using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>One picture that grows, turns and fades: flashes, impacts, rings, splats. Its joint lies on the position.</summary>
public sealed class Stamp(string key, float width) : Effect
{
    readonly Cutout drawing = Cutout.Get(key);
    readonly Picture picture = Art.Get(key);

    public Color Tint { get; set; } = Color.White;
    /// <summary>Size at the start and at the end, as part of the width.</summary>
    public (float From, float To) Grow { get; init; } = (1, 1);
    /// <summary>Fast at first, or evenly when 1.</summary>
    public float Haste { get; init; } = 3;
    /// <summary>Degrees a second.</summary>
    public float Spin { get; init; }
    /// <summary>The part of its life after which it begins to fade.</summary>
    public float FadesFrom { get; init; } = 0.5f;
    /// <summary>Swells and shrinks a little, so many times a second.</summary>
    public float Pulse { get; init; }

    protected override void PaintAt(Painter painter, float age)
    {
        var u = float.IsInfinity(Life) ? Math.Min(age / 0.25f, 1) : age / Life;
        var size = Between(Grow, 1 - MathF.Pow(1 - u, Haste)) * (1 + 0.06f * MathF.Sin(age * Pulse * MathF.Tau));
        var alpha = float.IsInfinity(Life) || u <= FadesFrom ? 1 : (1 - u) / (1 - FadesFrom);
        var scale = size * width / drawing.Page.X;
        var place = Matrix3x2.CreateScale(scale, -scale) * Matrix3x2.CreateRotation(-Spin * age * MathF.PI / 180);
        painter.Draw(picture, place, new(-drawing.Stand.X, -drawing.Stand.Y, drawing.Page.X, drawing.Page.Y), Tint.Fade(alpha));
    }
}
