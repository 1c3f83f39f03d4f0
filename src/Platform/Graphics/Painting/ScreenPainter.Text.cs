using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    public override void DrawText(string text, Vector2 at, in LetterStyle look)
    {
        // Render letters for the normal size of their node, and scale them while the node is animated.
        var pixels = atlas.ChooseDensity(GetScale(Transform));
        // Don't draw the text until all its letters are ready. An incomplete word could look like a different one.
        if (!glyphCache.RequestGlyphs(text, look, pixels))
            return;
        // Draw all outlines first. Otherwise each would cover a part of the previous letter.
        if (look.OutlineWidth > 0)
            DrawLetters(text, at, look, pixels, look.OutlineWidth, Premultiply(look.OutlineColor));
        DrawLetters(text, at, look, pixels, 0, Premultiply(look.Color));
    }

    /// <summary>Draws all letters of a line, or only their outlines.</summary>
    /// <param name="pixels">The number of pixels per unit in which the letters were rendered.</param>
    /// <param name="edge">The width of the outline, or 0 for the letters themselves.</param>
    void DrawLetters(string text, Vector2 at, in LetterStyle look, float pixels, float edge, Xna.Color color)
    {
        var upright = Transform is { M12: 0, M21: 0 } && Math.Abs(Transform.M11 / pixels - 1) < 0.01f;
        var place = upright
            ? Matrix3x2.Identity
            : Transform with
            {
                M11 = Transform.M11 / pixels,
                M12 = Transform.M12 / pixels,
                M21 = Transform.M21 / pixels,
                M22 = Transform.M22 / pixels,
            };
        var pen = 0f;
        foreach (var letter in Grapheme.Split(text))
        {
            var glyph = Font.GetGlyph(letter);
            if (glyphCache.FindOrRequest(glyph, look.Size * pixels, edge * pixels) is { Sheet: { } sheet } spot)
            {
                var start = Vector2.Transform(at with { X = at.X + pen }, Transform);
                if (upright)
                    start = new(MathF.Round(start.X), MathF.Round(start.Y));
                place.Translation = start;
                batch.DrawQuad(sheet, place, spot.PageArea, spot.TextureArea, color);
            }
            pen += glyph.RelativeWidth * look.Size;
        }
    }
}
