using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>A drawing from a PNG or JPEG file, such as a player's portrait.</summary>
sealed class PhotoDrawing(byte[] file, Vector2 pictureSize) : Drawing
{
    /// <summary>
    /// The maximum width and height in pixels. Without it, even a small file could need gigabytes of memory.
    /// </summary>
    const int MaxSide = 4096;

    /// <summary>
    /// Returns the width and height of a PNG or JPEG picture in pixels, or null if the file is invalid or the picture
    /// is too large.
    /// </summary>
    public static Vector2? ReadSize(byte[] fileContents)
    {
        using var data = SKData.CreateCopy(fileContents);
        using var codec = SKCodec.Create(data);
        return codec is { Info: { Width: > 0 and <= MaxSide, Height: > 0 and <= MaxSide } info }
            ? new(info.Width, info.Height)
            : null;
    }

    public override Raster Rasterize(float density, float pixelsPerCanvasUnit)
    {
        using var photo = SKImage.FromEncodedData(file) ?? throw new InvalidDataException("not a valid picture");
        var size = new SKSizeI(
            Math.Max(1, (int)MathF.Round(pictureSize.X * density)),
            Math.Max(1, (int)MathF.Round(pictureSize.Y * density))
        );
        return Raster.Paint(
            SKRectI.Create(size),
            new(size.Width / pictureSize.X, size.Height / pictureSize.Y),
            canvas =>
                canvas.DrawImage(
                    photo,
                    SKRect.Create(size),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
                )
        );
    }
}
