using SkiaSharp;
using Svg.Skia;

namespace Tolvane.QV.Platform;

/// <summary>How the pixels of a picture are made, on any thread.</summary>
abstract class Drawing
{
    /// <param name="density">Pixels for one unit of the page.</param>
    /// <param name="screen">Pixels for one canvas unit, for lines that are equally thick on pictures of all sizes.</param>
    public abstract Raster Rasterize(float density, float screen);
}

sealed class SvgDrawing(Func<string> svg, Rect page) : Drawing
{
    /// <summary>The SVG reader leaves native memory behind that only a collection frees, and it looks small from here.</summary>
    const int DrawingsToCollection = 40;
    static int drawn;

    public override Raster Rasterize(float density, float screen)
    {
        if (Interlocked.Increment(ref drawn) % DrawingsToCollection == 0)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        var text = svg();
        if (!text.StartsWith("<svg"))
            text = FormattableString.Invariant(
                $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="{page.X} {page.Y} {page.Width} {page.Height}" width="{page.Width}" height="{page.Height}">{text}</svg>"""
            );
        using var source = new SKSvg();
        var picture = source.FromSvg(text) ?? throw new InvalidDataException("not an SVG picture");
        // Whole pixels, so that both edges of a frame are sharp.
        var size = new SKSizeI(
            Math.Max(1, (int)MathF.Round(page.Width * density)),
            Math.Max(1, (int)MathF.Round(page.Height * density))
        );
        var scale = new Vector2(size.Width / page.Width, size.Height / page.Height);
        return Raster.Paint(
            Filled(picture, size, scale),
            scale,
            canvas =>
            {
                canvas.Scale(scale.X, scale.Y);
                canvas.DrawPicture(picture);
            }
        );
    }

    /// <summary>The part of the page that is drawn on. A fighter's hand is small, and its page is as large as all others.</summary>
    static SKRectI Filled(SKPicture picture, SKSizeI page, Vector2 scale)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(page), useRTree: true);
        canvas.Scale(scale.X, scale.Y);
        picture.Playback(canvas);
        using var drawn = recorder.EndRecording();
        return SKRectI.Intersect(
            SKRectI.Create(page),
            SKRectI.Inflate(SKRectI.Ceiling(drawn.CullRect, outwards: true), 1, 1)
        );
    }
}

/// <summary>An icon with an ink line around its silhouette. The line lies outside the icon's page.</summary>
sealed class IconDrawing(Func<string> svg, float size) : Drawing
{
    const int Copies = 20;

    /// <summary>Small icons have thinner lines. All in canvas units.</summary>
    static float Line(float size) => Math.Min(4.5f, 1.5f + size * 0.04f);

    public override Raster Rasterize(float density, float screen)
    {
        using var source = new SKSvg();
        var picture = source.FromSvg(svg()) ?? throw new InvalidDataException("not an SVG picture");
        var pixels = Math.Max(1, (int)MathF.Round(size * density));
        var line = Line(pixels / screen) * screen;
        using var icon = SKSurface.Create(new SKImageInfo(pixels, pixels));
        icon.Canvas.Scale(pixels / picture.CullRect.Width);
        icon.Canvas.DrawPicture(picture);
        using var image = icon.Snapshot();
        using var ink = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(
                new(Palette.Ink.R, Palette.Ink.G, Palette.Ink.B),
                SKBlendMode.SrcIn
            ),
        };
        var border = (int)MathF.Ceiling(line + screen) + 1;
        return Raster.Paint(
            new(-border, -border, pixels + border, pixels + border),
            new(pixels / size),
            canvas =>
            {
                for (var i = 0; i < Copies; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / Copies);
                    canvas.DrawImage(
                        image,
                        line * cos,
                        line * sin + screen,
                        new SKSamplingOptions(SKFilterMode.Linear),
                        ink
                    );
                }
                canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
            }
        );
    }
}
