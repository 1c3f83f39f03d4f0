using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>A text in large golden letters along a slight arc.</summary>
sealed class TitleDrawing(List<Glyph> letters) : Drawing
{
    /// <summary>The size of the picture. All other sizes are in the same units.</summary>
    public static readonly Vector2 PictureSize = new(960, 330);
    const float MaxLetterSize = 216;
    const float MaxTextWidth = 850;
    const float BaseLine = 225;
    const float ArcHeight = 14;
    const float MaxRotation = 5;
    const float OutlineWidth = 34;
    const float ShadowOffset = 16;

    public override Raster Rasterize(float density, float pixelsPerCanvasUnit)
    {
        using var outline = CreateOutline();
        using var outlinePaint = new SKPaint
        {
            Color = new(Palette.Ink.R, Palette.Ink.G, Palette.Ink.B),
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = OutlineWidth,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var gold = SKShader.CreateLinearGradient(
            new(0, outline.Bounds.Top),
            new(0, outline.Bounds.Bottom),
            [SKColor.Parse("#FFEE84"), SKColor.Parse("#FFC23A"), SKColor.Parse("#FF942A")],
            SKShaderTileMode.Clamp
        );
        using var fillPaint = new SKPaint { Shader = gold, IsAntialias = true };
        return Raster.Paint(
            SKRectI.Create((int)(PictureSize.X * density), (int)(PictureSize.Y * density)),
            new(density),
            canvas =>
            {
                canvas.Scale(density);
                canvas.Translate(0, ShadowOffset);
                canvas.DrawPath(outline, outlinePaint);
                canvas.Translate(0, -ShadowOffset);
                canvas.DrawPath(outline, outlinePaint);
                canvas.DrawPath(outline, fillPaint);
            }
        );
    }

    /// <summary>Returns the shapes of all letters, arranged along an arc.</summary>
    SKPath CreateOutline()
    {
        var relativeWidth = letters.Sum(static letter => letter.RelativeWidth);
        var size = Math.Min(MaxLetterSize, MaxTextWidth / relativeWidth);
        using var outline = new SKPathBuilder();
        var x = (PictureSize.X - relativeWidth * size) / 2;
        foreach (var letter in letters)
        {
            var width = letter.RelativeWidth * size;
            var offset = (x + width / 2 - PictureSize.X / 2) / (PictureSize.X / 2);
            using var path = letter.GetOutline(size);
            if (path is not null)
                outline.AddPath(
                    path,
                    SKMatrix
                        .CreateTranslation(-width / 2, 0)
                        .PostConcat(SKMatrix.CreateRotationDegrees(offset * MaxRotation * 1.3f))
                        .PostConcat(SKMatrix.CreateTranslation(x + width / 2, BaseLine + offset * offset * ArcHeight))
                );
            x += width;
        }
        return outline.Detach();
    }
}
