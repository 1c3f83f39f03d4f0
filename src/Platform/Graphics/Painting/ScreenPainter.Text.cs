using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    public override void DrawText(string text, Vector2 position, in LetterStyle style)
    {
        // Render letters for the normal size of their node. Scale them while the node is animated or the window is
        // being resized, because the text disappears until letters in a new size are ready.
        var pixelsPerCanvasUnit = atlas.ChooseDensity(GetScale(Transform) / Screen.PixelsPerUnit * atlas.PixelsPerUnit);
        // Don't draw the text until all its letters are ready. An incomplete word could look like a different one.
        if (!glyphCache.RequestGlyphs(text, style, pixelsPerCanvasUnit))
            return;
        // Draw all outlines first. Otherwise each would cover a part of the previous letter.
        if (style.OutlineWidth > 0)
            DrawLetters(
                text,
                position,
                style,
                pixelsPerCanvasUnit,
                style.OutlineWidth,
                Premultiply(style.OutlineColor)
            );
        DrawLetters(text, position, style, pixelsPerCanvasUnit, 0, Premultiply(style.Color));
    }

    /// <summary>
    /// Draws all letters of a line, or only their outlines if <paramref name="outlineWidth"/> is above 0. The line
    /// starts at <paramref name="position"/>, which is on its baseline.
    /// </summary>
    /// <param name="pixelsPerCanvasUnit">The number of pixels per unit in which the letters were rendered.</param>
    void DrawLetters(
        string text,
        Vector2 position,
        in LetterStyle style,
        float pixelsPerCanvasUnit,
        float outlineWidth,
        Xna.Color color
    )
    {
        var isUnscaled = Transform is { M12: 0, M21: 0 } && Math.Abs(Transform.M11 / pixelsPerCanvasUnit - 1) < 0.01f;
        var transform = isUnscaled
            ? Matrix3x2.Identity
            : Transform with
            {
                M11 = Transform.M11 / pixelsPerCanvasUnit,
                M12 = Transform.M12 / pixelsPerCanvasUnit,
                M21 = Transform.M21 / pixelsPerCanvasUnit,
                M22 = Transform.M22 / pixelsPerCanvasUnit,
            };
        var offset = 0f;
        foreach (var letter in Grapheme.Split(text))
        {
            var glyph = Font.GetGlyph(letter);
            if (
                glyphCache.FindOrRequest(glyph, style.Size * pixelsPerCanvasUnit, outlineWidth * pixelsPerCanvasUnit) is
                { Texture: { } sheet } entry
            )
            {
                var start = Vector2.Transform(position with { X = position.X + offset }, Transform);
                if (isUnscaled)
                    start = new(MathF.Round(start.X), MathF.Round(start.Y));
                transform.Translation = start;
                batch.DrawQuad(sheet, transform, entry.DrawnArea, entry.TextureArea, color);
            }
            offset += glyph.RelativeWidth * style.Size;
        }
    }
}
