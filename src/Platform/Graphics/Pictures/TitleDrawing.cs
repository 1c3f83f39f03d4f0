using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>A text in large golden letters along a slight arc.</summary>
sealed class TitleDrawing(List<Glyph> letters) : Drawing
{
    /// <summary>The size of the picture. All other sizes are in the same units.</summary>
    public static readonly Vector2 Page = new(960, 330);
    const float Largest = 216;
    const float Room = 850;
    const float BaseLine = 225;
    const float Sag = 14;
    const float Turn = 5;
    const float Edge = 34;
    const float Drop = 16;

    public override Raster Rasterize(float density, float screen)
    {
        using var name = Arrange();
        using var ink = new SKPaint
        {
            Color = new(Palette.Ink.R, Palette.Ink.G, Palette.Ink.B),
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = Edge,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var gold = SKShader.CreateLinearGradient(
            new(0, name.Bounds.Top),
            new(0, name.Bounds.Bottom),
            [SKColor.Parse("#FFEE84"), SKColor.Parse("#FFC23A"), SKColor.Parse("#FF942A")],
            SKShaderTileMode.Clamp
        );
        using var face = new SKPaint { Shader = gold, IsAntialias = true };
        return Raster.Paint(
            SKRectI.Create((int)(Page.X * density), (int)(Page.Y * density)),
            new(density),
            canvas =>
            {
                canvas.Scale(density);
                canvas.Translate(0, Drop);
                canvas.DrawPath(name, ink);
                canvas.Translate(0, -Drop);
                canvas.DrawPath(name, ink);
                canvas.DrawPath(name, face);
            }
        );
    }

    /// <summary>Returns the outlines of all letters along the arc.</summary>
    SKPath Arrange()
    {
        var wide = letters.Sum(static letter => letter.Width);
        var size = Math.Min(Largest, Room / wide);
        using var all = new SKPathBuilder();
        var x = (Page.X - wide * size) / 2;
        foreach (var letter in letters)
        {
            var width = letter.Width * size;
            var aside = (x + width / 2 - Page.X / 2) / (Page.X / 2);
            using var path = letter.GetOutline(size);
            if (path is not null)
                all.AddPath(
                    path,
                    SKMatrix
                        .CreateTranslation(-width / 2, 0)
                        .PostConcat(SKMatrix.CreateRotationDegrees(aside * Turn * 1.3f))
                        .PostConcat(SKMatrix.CreateTranslation(x + width / 2, BaseLine + aside * aside * Sag))
                );
            x += width;
        }
        return all.Detach();
    }
}
