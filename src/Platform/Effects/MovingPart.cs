namespace Tolvane.QV.Platform;

/// <summary>The way in which a part of a background moves.</summary>
public enum PartMotion
{
    Turns,
    Waves,
    Bobs,
    Drifts,
    Flickers,
}

/// <summary>
/// A moving part of a background, such as a flag or a lamp. It is read from life.json, so its members have the names
/// used there.
/// </summary>
public sealed class MovingPart
{
    /// <summary>The key of the picture. It turns around its centre.</summary>
    public string Picture = "";
    public PartMotion Stir;

    /// <summary>
    /// The transform from the part's own units to those of the background, as the six numbers of an SVG matrix.
    /// </summary>
    public float[] Place = [1, 0, 0, 1, 0, 0];

    /// <summary>The colour of a flickering light. Other parts don't use it.</summary>
    public string Color = "#FFFFFF";

    Picture? picture;
    Color tint;

    internal Vector2 Position => new(Place[4], Place[5]);

    /// <summary>
    /// Draws the part as it looks at the given time, tinted with <paramref name="ambientColor"/>. Flickering lights
    /// keep their own colour.
    /// </summary>
    public void Paint(Painter painter, double seconds, Color ambientColor)
    {
        if (picture is null)
        {
            picture = Art.Get(Picture);
            tint = Color;
        }
        var transform = new Matrix3x2(Place[0], Place[1], Place[2], Place[3], Place[4], Place[5]);
        // Shift the time by the position, so that neighbouring parts don't move in step.
        var t = (float)((seconds + Place[4] * 0.013 + Place[5] * 0.007) % 3600);
        var area = Rect.FromCentre(default, picture.Size);
        if (Stir == PartMotion.Flickers)
            painter.DrawGlow(
                picture,
                transform,
                area,
                tint.MultiplyAlpha(0.34f + 0.1f * MathF.Sin(t * 9) * MathF.Sin(t * 5.3f) + 0.08f * MathF.Sin(t * 2.1f))
            );
        else
            painter.Draw(picture, GetMotion(t) * transform, area, ambientColor);
    }

    Matrix3x2 GetMotion(float t) =>
        Stir switch
        {
            PartMotion.Turns => Matrix3x2.CreateRotation(t * 0.3f),
            // The left edge of a flag is fixed to its pole.
            PartMotion.Waves => new(0.94f + 0.06f * MathF.Sin(t * 3.1f), 0.16f * MathF.Sin(t * 4.3f), 0, 1, 0, 0),
            PartMotion.Bobs => Matrix3x2.CreateRotation(0.035f * MathF.Sin(t * 0.9f))
                * Matrix3x2.CreateTranslation(0, 7 * MathF.Sin(t * 1.3f)),
            PartMotion.Drifts => Matrix3x2.CreateTranslation(46 * MathF.Sin(t * 0.13f), 0),
            _ => Matrix3x2.Identity,
        };
}
