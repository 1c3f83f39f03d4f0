using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Tolvane.QV.Icons;

/// <summary>The program's icon: the first hero in front of the rising sun, in a golden frame.</summary>
sealed class Emblem(string art) : IDisposable
{
    /// <summary>The size of the drawing area, in which all other lengths are measured.</summary>
    const float Size = 256;
    const float CornerRadius = 56;
    const float BorderWidth = 14;
    const float LineWidth = 5;
    static readonly SKColor gold = SKColor.Parse("#FFC93C");
    static readonly SKColor line = SKColor.Parse("#2B1B33");

    /// <summary>The parts of the hero that are drawn. Hands and weapon would be cut off at the edge.</summary>
    static readonly string[] parts = ["Cape", "Body", "Hair", "Head", "Eyes", "Mouth"];

    /// <summary>The area around the head in the hero's picture.</summary>
    static readonly SKRect head = new(70, 12, 396, 338);

    readonly SKSvg hero = SKSvg.CreateFromSvg(LoadPortrait(Path.Combine(art, "heroes", "01-punker.svg")));

    /// <summary>Returns the hero's picture as SVG with only the needed parts.</summary>
    static string LoadPortrait(string file)
    {
        var svg = XDocument.Load(file);
        svg.Root!.Descendants()
            .Where(static part =>
                part.Attribute("data-pivot") is not null && !parts.Contains(part.Attribute("id")?.Value)
            )
            .Remove();
        return svg.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>Draws the icon.</summary>
    /// <param name="size">The edge length in pixels.</param>
    /// <param name="margin">The free space at each edge, as a share of the size.</param>
    public SKBitmap Draw(int size, float margin = 0)
    {
        var bitmap = new SKBitmap(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear();
        canvas.Translate(size * margin, size * margin);
        canvas.Scale(size * (1 - 2 * margin) / Size);
        Paint(canvas);
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        return bitmap;
    }

    void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        void Tile(float inset, SKColor color)
        {
            paint.Color = color;
            canvas.DrawRoundRect(
                inset,
                inset,
                Size - 2 * inset,
                Size - 2 * inset,
                CornerRadius - inset,
                CornerRadius - inset,
                paint
            );
        }
        Tile(0, line);
        Tile(LineWidth, gold);
        Tile(BorderWidth, line);
        const float inside = BorderWidth + LineWidth;
        using var sky = SKShader.CreateLinearGradient(
            new(0, inside),
            new(0, Size - inside),
            [SKColor.Parse("#5B3FB0"), SKColor.Parse("#FF8A6B"), SKColor.Parse("#FFD36B")],
            SKShaderTileMode.Clamp
        );
        paint.Shader = sky;
        Tile(inside, SKColors.White);
        paint.Shader = null;
        canvas.ClipRoundRect(
            new(new(inside, inside, Size - inside, Size - inside), CornerRadius - inside),
            antialias: true
        );
        canvas.Scale(Size / head.Width);
        canvas.Translate(-head.Left, -head.Top);
        canvas.DrawPicture(hero.Picture);
    }

    public void Dispose() => hero.Dispose();
}
