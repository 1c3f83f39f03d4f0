using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>
/// The drawing of a letter, or of its outline only, in white. Its coordinates are in pixels, starting at the left end
/// of the baseline.
/// </summary>
/// <param name="fontSize">The font size in pixels.</param>
/// <param name="outlineWidth">The width of the outline in pixels, or 0 to draw the letter itself.</param>
sealed class LetterDrawing(Glyph glyph, float fontSize, float outlineWidth) : Drawing
{
    /// <summary>
    /// The distance by which the outline extends below the letter, as a fraction of the font size. It makes the letter
    /// look raised.
    /// </summary>
    const float OutlineDrop = 0.07f;

    /// <summary>The width of the line that makes all letters bolder, as a fraction of the font size.</summary>
    const float AddedWeight = 0.025f;

    public override Raster Rasterize(float density, float pixelsPerCanvasUnit)
    {
        using var path = glyph.GetOutline(fontSize);
        if (path is null || path.IsEmpty)
            return Raster.Empty;
        using var paint = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = outlineWidth > 0 ? outlineWidth : fontSize * AddedWeight,
        };
        var area = path.Bounds;
        area.Inflate(paint.StrokeWidth / 2 + 1, paint.StrokeWidth / 2 + 1);
        if (outlineWidth > 0)
            area.Bottom += fontSize * OutlineDrop;
        return Raster.Paint(
            SKRectI.Ceiling(area, outwards: true),
            Vector2.One,
            canvas =>
            {
                canvas.DrawPath(path, paint);
                if (outlineWidth == 0)
                    return;
                canvas.Translate(0, fontSize * OutlineDrop);
                canvas.DrawPath(path, paint);
            }
        );
    }
}

/// <summary>The cache of letters that have been rendered into the atlas.</summary>
sealed class GlyphCache(Atlas atlas)
{
    readonly Dictionary<(Glyph Glyph, int Size, int Edge), AtlasEntry> entries = [];

    /// <summary>The number of steps per pixel to which font sizes and outline widths are rounded.</summary>
    const int StepsPerPixel = 4;

    /// <summary>
    /// Returns the rendered picture of a letter. If it isn't ready yet, starts to render it and returns null. The sizes
    /// are in pixels. With an outline width above 0, the picture contains only the outline.
    /// </summary>
    public AtlasEntry? FindOrRequest(Glyph glyph, float fontSize, float outlineWidth)
    {
        var key = (glyph, (int)MathF.Round(fontSize * StepsPerPixel), (int)MathF.Round(outlineWidth * StepsPerPixel));
        if (!entries.TryGetValue(key, out var entry) || entry.IsEvicted)
        {
            entries[key] = entry = atlas.Request(
                new LetterDrawing(glyph, (float)key.Item2 / StepsPerPixel, (float)key.Item3 / StepsPerPixel),
                "letter",
                1,
                isUrgent: true
            );
            // Request all digits at once. Otherwise a running counter would be invisible whenever a new digit appears.
            if (glyph.IsDigit)
                foreach (var digit in Grapheme.Split("0123456789"))
                    FindOrRequest(Font.GetGlyph(digit), fontSize, outlineWidth);
        }
        return entry.IsReady ? atlas.MarkUsed(entry) : null;
    }

    /// <summary>Starts to render the letters of a string, at the size at which a canvas shows them.</summary>
    public void RequestGlyphs(string text, in LetterStyle style) => RequestGlyphs(text, style, atlas.PixelsPerUnit);

    /// <summary>
    /// Starts to render all letters of a string that haven't been rendered at the required size yet. Returns true if
    /// all letters were already available, or false if some will appear later.
    /// </summary>
    /// <param name="pixelsPerCanvasUnit">The number of pixels per canvas unit.</param>
    public bool RequestGlyphs(string text, in LetterStyle style, float pixelsPerCanvasUnit)
    {
        var ready = true;
        foreach (var letter in Grapheme.Split(text))
        {
            var glyph = Font.GetGlyph(letter);
            if (style.OutlineWidth > 0)
                ready &=
                    FindOrRequest(glyph, style.Size * pixelsPerCanvasUnit, style.OutlineWidth * pixelsPerCanvasUnit)
                        is not null;
            ready &= FindOrRequest(glyph, style.Size * pixelsPerCanvasUnit, 0) is not null;
        }
        return ready;
    }
}
