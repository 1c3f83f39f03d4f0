using SkiaSharp;
using Svg.Skia;

namespace Tolvane.QV.Platform;

/// <summary>The content of a picture, which can be rendered in any size and on any thread.</summary>
abstract class Drawing
{
    /// <summary>
    /// Renders the picture and returns its pixels. <paramref name="density"/> is the number of pixels per unit of the
    /// picture.
    /// </summary>
    /// <param name="pixelsPerCanvasUnit">
    /// The number of pixels per canvas unit. Icons need it to draw outlines of the same thickness at all sizes.
    /// </param>
    public abstract Raster Rasterize(float density, float pixelsPerCanvasUnit);
}

/// <summary>A drawing from an SVG.</summary>
/// <param name="svg">Returns a complete SVG document or only its elements.</param>
/// <param name="viewBox">The area of the SVG coordinates that the picture shows.</param>
sealed class SvgDrawing(Func<string> svg, Rect viewBox) : Drawing
{
    /// <summary>
    /// The number of drawings after which garbage is collected. The SVG reader uses native memory, which is freed only
    /// in this way. The runtime doesn't know its size, so it would collect too rarely.
    /// </summary>
    const int DrawingsPerCollection = 40;
    static int drawingCount;

    public override Raster Rasterize(float density, float pixelsPerCanvasUnit)
    {
        if (Interlocked.Increment(ref drawingCount) % DrawingsPerCollection == 0)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        var text = svg();
        // Drawing programs write an XML declaration or a comment before the root element.
        if (!text.StartsWith("<svg") && text is not ['<', '?' or '!', ..])
            text = FormattableString.Invariant(
                $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="{viewBox.X} {viewBox.Y} {viewBox.Width} {viewBox.Height}" width="{viewBox.Width}" height="{viewBox.Height}">{text}</svg>"""
            );
        using var source = new SKSvg();
        var picture = source.FromSvg(text) ?? throw new InvalidDataException("not an SVG picture");
        // Round to whole pixels, so that the edges of frames are sharp on both sides.
        var size = new SKSizeI(
            Math.Max(1, (int)MathF.Round(viewBox.Width * density)),
            Math.Max(1, (int)MathF.Round(viewBox.Height * density))
        );
        var scale = new Vector2(size.Width / viewBox.Width, size.Height / viewBox.Height);
        return Raster.Paint(
            GetDrawnArea(picture, size, scale),
            scale,
            canvas =>
            {
                canvas.Scale(scale.X, scale.Y);
                canvas.DrawPicture(picture);
            }
        );
    }

    /// <summary>
    /// Returns the part of the picture that isn't transparent, in pixels. <paramref name="pixelSize"/> is the size of
    /// the whole picture.
    /// </summary>
    static SKRectI GetDrawnArea(SKPicture picture, SKSizeI pixelSize, Vector2 pixelsPerPictureUnit)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(pixelSize), useRTree: true);
        canvas.Scale(pixelsPerPictureUnit.X, pixelsPerPictureUnit.Y);
        picture.Playback(canvas);
        using var recording = recorder.EndRecording();
        return SKRectI.Intersect(
            SKRectI.Create(pixelSize),
            SKRectI.Inflate(SKRectI.Ceiling(recording.CullRect, outwards: true), 1, 1)
        );
    }
}

/// <summary>
/// An icon from an SVG, with a dark outline around its silhouette. The outline extends beyond the picture's area.
/// </summary>
/// <param name="size">The width and height of the icon, in units of the picture.</param>
sealed class IconDrawing(Func<string> svg, float size) : Drawing
{
    /// <summary>The number of shifted copies of the silhouette that form the outline.</summary>
    const int OutlineCopies = 20;

    /// <summary>
    /// Returns the width of the outline for an icon of the given size, both in canvas units. Small icons have thinner
    /// outlines.
    /// </summary>
    static float GetOutlineWidth(float iconSize) => Math.Min(4.5f, 1.5f + iconSize * 0.04f);

    public override Raster Rasterize(float density, float pixelsPerCanvasUnit)
    {
        using var source = new SKSvg();
        var picture = source.FromSvg(svg()) ?? throw new InvalidDataException("not an SVG picture");
        var pixels = Math.Max(1, (int)MathF.Round(size * density));
        var outlineWidth = GetOutlineWidth(pixels / pixelsPerCanvasUnit) * pixelsPerCanvasUnit;
        using var icon = SKSurface.Create(new SKImageInfo(pixels, pixels));
        icon.Canvas.Scale(pixels / picture.CullRect.Width);
        icon.Canvas.DrawPicture(picture);
        using var image = icon.Snapshot();
        using var outlinePaint = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(
                new(Palette.Ink.R, Palette.Ink.G, Palette.Ink.B),
                SKBlendMode.SrcIn
            ),
        };
        var border = (int)MathF.Ceiling(outlineWidth + pixelsPerCanvasUnit) + 1;
        return Raster.Paint(
            new(-border, -border, pixels + border, pixels + border),
            new(pixels / size),
            canvas =>
            {
                for (var i = 0; i < OutlineCopies; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / OutlineCopies);
                    canvas.DrawImage(
                        image,
                        outlineWidth * cos,
                        outlineWidth * sin + pixelsPerCanvasUnit,
                        new SKSamplingOptions(SKFilterMode.Linear),
                        outlinePaint
                    );
                }
                canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
            }
        );
    }
}
