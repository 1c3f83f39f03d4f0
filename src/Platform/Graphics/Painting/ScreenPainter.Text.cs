using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

public sealed partial class ScreenPainter
{
    public override void Text(string text, Vector2 at, in Lettering look)
    {
        // Letters are made for their size at rest and stretched while their node swells or turns.
        var pixels = atlas.Fitted(Stretch(Place));
        // A word without some of its letters would look like another one.
        if (!letters.Prepare(text, look, pixels))
            return;
        // All edges first: no letter may lie under its neighbour's edge.
        if (look.Edge > 0)
            Line(text, at, look, pixels, look.Edge, Ready(look.EdgeColor));
        Line(text, at, look, pixels, 0, Ready(look.Color));
    }

    void Line(string text, Vector2 at, in Lettering look, float pixels, float edge, Xna.Color color)
    {
        var upright = Place is { M12: 0, M21: 0 } && Math.Abs(Place.M11 / pixels - 1) < 0.01f;
        var place = upright
            ? Matrix3x2.Identity
            : Place with
            {
                M11 = Place.M11 / pixels,
                M12 = Place.M12 / pixels,
                M21 = Place.M21 / pixels,
                M22 = Place.M22 / pixels,
            };
        var pen = 0f;
        foreach (var letter in Letter.In(text))
        {
            var glyph = Font.Find(letter);
            if (letters.Find(glyph, look.Size * pixels, edge * pixels) is { Sheet: { } sheet } spot)
            {
                var start = Vector2.Transform(at with { X = at.X + pen }, Place);
                if (upright)
                    start = new(MathF.Round(start.X), MathF.Round(start.Y));
                place.Translation = start;
                batch.Quad(sheet, place, spot.Area, spot.Texture, color);
            }
            pen += glyph.Width * look.Size;
        }
    }
}
