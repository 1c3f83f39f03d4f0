using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    public override void DrawText(string text, Vector2 position, in LetterStyle style)
    {
        // Render letters for the normal size of their node, and scale them while the node is animated.
        var pixelsPerUnit = atlas.ChooseDensity(GetScale(Transform));
        // Don't draw the text until all its letters are ready. An incomplete word could look like a different one.
        if (!glyphCache.RequestGlyphs(text, style, pixelsPerUnit))
            return;
        // Draw all outlines first. Otherwise each would cover a part of the previous letter.
        if (style.OutlineWidth > 0)
            DrawLetters(text, position, style, pixelsPerUnit, style.OutlineWidth, Premultiply(style.OutlineColor));
        DrawLetters(text, position, style, pixelsPerUnit, 0, Premultiply(style.Color));
    }

    /// <summary>Draws all letters of a line, or only their outlines.</summary>
    /// <param name="pixelsPerUnit">The number of pixels per unit in which the letters were rendered.</param>
    /// <param name="outlineWidth">The width of the outline, or 0 for the letters themselves.</param>
    void DrawLetters(
        string text,
        Vector2 position,
        in LetterStyle style,
        float pixelsPerUnit,
        float outlineWidth,
        Xna.Color color
    )
    {
        var isUnscaled = Transform is { M12: 0, M21: 0 } && Math.Abs(Transform.M11 / pixelsPerUnit - 1) < 0.01f;
        var transform = isUnscaled
            ? Matrix3x2.Identity
            : Transform with
            {
                M11 = Transform.M11 / pixelsPerUnit,
                M12 = Transform.M12 / pixelsPerUnit,
                M21 = Transform.M21 / pixelsPerUnit,
                M22 = Transform.M22 / pixelsPerUnit,
            };
        var offset = 0f;
        foreach (var letter in Grapheme.Split(text))
        {
            var glyph = Font.GetGlyph(letter);
            if (
                glyphCache.FindOrRequest(glyph, style.Size * pixelsPerUnit, outlineWidth * pixelsPerUnit) is
                { Sheet: { } sheet } entry
            )
            {
                var start = Vector2.Transform(position with { X = position.X + offset }, Transform);
                if (isUnscaled)
                    start = new(MathF.Round(start.X), MathF.Round(start.Y));
                transform.Translation = start;
                batch.DrawQuad(sheet, transform, entry.PageArea, entry.TextureArea, color);
            }
            offset += glyph.RelativeWidth * style.Size;
        }
    }
}
