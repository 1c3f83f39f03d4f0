using System.Text;
using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>One letter in one size, or only the ink edge around it, in white. Its page begins on the base line; one unit is one pixel.</summary>
sealed class LetterDrawing(Rune letter, bool bold, float size, float edge) : Drawing
{
    /// <summary>The edge is repeated this much lower, so that letters seem to stand on it.</summary>
    const float Drop = 0.07f;
    /// <summary>A little more weight than the font has.</summary>
    const float Weight = 0.025f;

    public override Raster Make(float density, float screen)
    {
        using var font = Font.Sized(Font.Face(letter, bold), size);
        using var path = font.GetTextPath(Font.Shown(letter, font.Typeface).ToString());
        if (path is null || path.IsEmpty) return Raster.Empty;
        using var paint = new SKPaint
        {
            Color = SKColors.White, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = edge > 0 ? edge : size * Weight,
        };
        var area = path.Bounds;
        area.Inflate(paint.StrokeWidth / 2 + 1, paint.StrokeWidth / 2 + 1);
        if (edge > 0) area.Bottom += size * Drop;
        return Raster.Paint(SKRectI.Ceiling(area, outwards: true), Vector2.One, canvas =>
        {
            canvas.DrawPath(path, paint);
            if (edge == 0) return;
            canvas.Translate(0, size * Drop);
            canvas.DrawPath(path, paint);
        });
    }
}

/// <summary>The letters in the atlas, by size in pixels.</summary>
sealed class Letters(Atlas atlas)
{
    readonly Dictionary<(int Letter, bool Bold, int Size, int Edge), Spot> spots = [];
    /// <summary>Sizes are kept in steps of a quarter of a pixel.</summary>
    const int Steps = 4;

    public Spot? Find(Rune letter, bool bold, float size, float edge)
    {
        var key = (letter.Value, bold, (int)MathF.Round(size * Steps), (int)MathF.Round(edge * Steps));
        if (!spots.TryGetValue(key, out var spot) || spot.Lost)
            spots[key] = spot = atlas.Order(new LetterDrawing(letter, bold, (float)key.Item3 / Steps, (float)key.Item4 / Steps), "letter", 1, now: true);
        return spot.Ready ? atlas.Use(spot) : null;
    }

    /// <summary>Orders what a text on a canvas at rest will need.</summary>
    public void Prepare(string text, in Lettering look)
    {
        var pixels = atlas.Fitted(Screen.Scale);
        foreach (var letter in text.EnumerateRunes())
        {
            if (look.Edge > 0) Find(letter, look.Bold, look.Size * pixels, look.Edge * pixels);
            Find(letter, look.Bold, look.Size * pixels, 0);
        }
    }
}
