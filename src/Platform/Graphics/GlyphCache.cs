using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>One letter in one size, or only the ink edge around it, in white. Its page begins on the base line; one unit is one pixel.</summary>
sealed class LetterDrawing(Glyph glyph, float size, float edge) : Drawing
{
    /// <summary>The edge is repeated this much lower, so that letters seem to stand on it.</summary>
    const float Drop = 0.07f;

    /// <summary>A little more weight than the font has.</summary>
    const float Weight = 0.025f;

    public override Raster Rasterize(float density, float screen)
    {
        using var path = glyph.GetOutline(size);
        if (path is null || path.IsEmpty)
            return Raster.Empty;
        using var paint = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = edge > 0 ? edge : size * Weight,
        };
        var area = path.Bounds;
        area.Inflate(paint.StrokeWidth / 2 + 1, paint.StrokeWidth / 2 + 1);
        if (edge > 0)
            area.Bottom += size * Drop;
        return Raster.Paint(
            SKRectI.Ceiling(area, outwards: true),
            Vector2.One,
            canvas =>
            {
                canvas.DrawPath(path, paint);
                if (edge == 0)
                    return;
                canvas.Translate(0, size * Drop);
                canvas.DrawPath(path, paint);
            }
        );
    }
}

/// <summary>The letters in the atlas, by size in pixels.</summary>
sealed class GlyphCache(Atlas atlas)
{
    readonly Dictionary<(Glyph Glyph, int Size, int Edge), AtlasEntry> spots = [];

    /// <summary>Sizes are kept in steps of a quarter of a pixel.</summary>
    const int Steps = 4;

    public AtlasEntry? FindOrRequest(Glyph glyph, float size, float edge)
    {
        var key = (glyph, (int)MathF.Round(size * Steps), (int)MathF.Round(edge * Steps));
        if (!spots.TryGetValue(key, out var spot) || spot.IsEvicted)
        {
            spots[key] = spot = atlas.Request(
                new LetterDrawing(glyph, (float)key.Item2 / Steps, (float)key.Item3 / Steps),
                "letter",
                1,
                now: true
            );
            // A number that counts on must not miss its next digit for a moment.
            if (glyph.IsDigit)
                foreach (var digit in Grapheme.Split("0123456789"))
                    FindOrRequest(Font.GetGlyph(digit), size, edge);
        }
        return spot.Ready ? atlas.MarkUsed(spot) : null;
    }

    /// <summary>Orders what a text on a canvas at rest will need.</summary>
    public void RequestGlyphs(string text, in LetterStyle look) =>
        RequestGlyphs(text, look, atlas.ChooseDensity(Screen.PixelsPerUnit));

    /// <summary>Whether all letters are there; orders those that are not.</summary>
    public bool RequestGlyphs(string text, in LetterStyle look, float pixels)
    {
        var ready = true;
        foreach (var letter in Grapheme.Split(text))
        {
            var glyph = Font.GetGlyph(letter);
            if (look.OutlineWidth > 0)
                ready &= FindOrRequest(glyph, look.Size * pixels, look.OutlineWidth * pixels) is not null;
            ready &= FindOrRequest(glyph, look.Size * pixels, 0) is not null;
        }
        return ready;
    }
}
