using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Tolvane.QV.Platform;

/// <summary>The shape and width of a letter in a font.</summary>
sealed class Glyph
{
    const int MeasuringSize = 1000;
    readonly SKTypeface typeface;
    readonly string text;

    public Glyph(SKTypeface typeface, string text)
    {
        this.typeface = typeface;
        this.text = text;
        using var font = CreateFont(MeasuringSize);
        RelativeWidth = (HasMarks ? PositionMarks(font).Width : font.MeasureText(text)) / MeasuringSize;
    }

    /// <summary>The width of the letter as a fraction of the font size.</summary>
    public float RelativeWidth { get; }
    public bool IsDigit => text is [>= '0' and <= '9'];

    /// <summary>Whether the letter has combining marks, such as Thai vowels above a consonant.</summary>
    bool HasMarks => text.Length > 1 && Grapheme.IsMark(text[^1]);

    /// <summary>
    /// Returns the shape of the letter for a font size in pixels. The origin of the path is at the left end of the
    /// baseline.
    /// </summary>
    /// <returns>The path. If the letter is invisible, such as a space, it is empty or null.</returns>
    public SKPath? GetOutline(float fontSize)
    {
        using var font = CreateFont(fontSize);
        if (!HasMarks)
            return font.GetTextPath(text);
        var shape = PositionMarks(font);
        using var path = new SKPathBuilder();
        for (var i = 0; i < shape.Codepoints.Length; i++)
            if (font.GetGlyphPath((ushort)shape.Codepoints[i]) is { } glyphPath)
                using (glyphPath)
                    path.AddPath(glyphPath, SKMatrix.CreateTranslation(shape.Points[i].X, shape.Points[i].Y));
        return path.Detach();
    }

    SKFont CreateFont(float size) =>
        new(typeface, size)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
        };

    /// <summary>
    /// Returns the shapes of the letter and its combining marks in the given font, with their positions.
    /// </summary>
    SKShaper.Result PositionMarks(SKFont font)
    {
        using var shaper = new SKShaper(typeface);
        return shaper.Shape(text, font);
    }
}
