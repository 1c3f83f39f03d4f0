using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>
/// The pixels of a rendered picture, without its empty borders. They are surrounded by a copy of the outermost pixels,
/// so that adjacent pictures in a texture don't blend into each other.
/// </summary>
/// <param name="Pixels">The pixels by row, including the additional ones at the edges.</param>
/// <param name="Width">The width in pixels, without the additional ones.</param>
/// <param name="Height">The height in pixels, without the additional ones.</param>
/// <param name="Corner">The position of the first pixel within the complete picture, in pixels.</param>
/// <param name="Scale">The number of pixels per unit of the picture.</param>
sealed record Raster(uint[] Pixels, int Width, int Height, Vector2 Corner, Vector2 Scale)
{
    /// <summary>A completely transparent picture.</summary>
    public static readonly Raster Empty = new([], 0, 0, default, Vector2.One);

    /// <summary>
    /// Returns the pixels that <paramref name="draw"/> produces on a canvas. <paramref name="area"/> is the part of the
    /// picture to keep, in pixels. <paramref name="pixelsPerPictureUnit"/> is only stored in the result, so
    /// <paramref name="draw"/> must scale the canvas itself.
    /// </summary>
    /// <param name="draw">Draws the picture on a canvas that is measured in pixels.</param>
    public static Raster Paint(SKRectI area, Vector2 pixelsPerPictureUnit, Action<SKCanvas> draw)
    {
        var size = area.Width * area.Height;
        var pixels = GetBuffer(size);
        Array.Clear(pixels, 0, size);
        using var surface = SKSurface.Create(
            new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
            Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0)
        );
        surface.Canvas.Translate(-area.Left, -area.Top);
        draw(surface.Canvas);
        surface.Canvas.Flush();
        return Crop(pixels.AsSpan(0, size), area, pixelsPerPictureUnit);
    }

    /// <summary>
    /// Returns a buffer for at least the given number of pixels, with undefined contents. The next call on the same
    /// thread may return the same buffer, so copy the pixels before that.
    /// </summary>
    static uint[] GetBuffer(int minLength)
    {
        if (reusedBuffer?.Length >= minLength)
            return reusedBuffer;
        var pixels = GC.AllocateUninitializedArray<uint>(minLength, pinned: true);
        return minLength > MaxReusedPixels ? pixels : reusedBuffer = pixels;
    }

    const int MaxReusedPixels = 1 << 18;

    [ThreadStatic]
    static uint[]? reusedBuffer;

    /// <summary>
    /// Returns rendered pixels without the empty borders, surrounded by a copy of the outermost pixels.
    /// <paramref name="area"/> is the position and size of the pixels within the complete picture.
    /// </summary>
    static Raster Crop(ReadOnlySpan<uint> sourcePixels, SKRectI area, Vector2 pixelsPerPictureUnit)
    {
        int left = area.Width;
        int right = -1;
        int top = area.Height;
        int bottom = -1;
        for (var y = 0; y < area.Height; y++)
        {
            var row = sourcePixels.Slice(y * area.Width, area.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
            top = Math.Min(top, y);
            bottom = y;
        }
        if (right < 0)
            return Empty;
        // Keep one transparent pixel at each edge, so that the edges look smooth when the picture is rotated.
        left = Math.Max(0, left - 1);
        top = Math.Max(0, top - 1);
        int width = Math.Min(area.Width - 1, right + 1) - left + 1;
        int height = Math.Min(area.Height - 1, bottom + 1) - top + 1;
        var pixels = new uint[(width + 2) * (height + 2)];
        for (var y = 0; y < height + 2; y++)
        {
            var from = sourcePixels.Slice((top + Math.Clamp(y - 1, 0, height - 1)) * area.Width + left, width);
            var to = pixels.AsSpan(y * (width + 2), width + 2);
            from.CopyTo(to[1..]);
            to[0] = from[0];
            to[^1] = from[^1];
        }
        return new(pixels, width, height, new(area.Left + left, area.Top + top), pixelsPerPictureUnit);
    }
}
