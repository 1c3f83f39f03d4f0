using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>
/// Pixels of a picture without its empty borders. One more pixel on each side repeats the edge, so that neighbours in
/// the same texture never shine through.
/// </summary>
/// <param name="Corner">Where the first pixel inside lies on the page, in pixels.</param>
/// <param name="Scale">Pixels for one unit of the page.</param>
sealed record Raster(uint[] Pixels, int Width, int Height, Vector2 Corner, Vector2 Scale)
{
    public static readonly Raster Empty = new([], 0, 0, default, Vector2.One);

    /// <summary>Paints the given area of the page, which is counted in pixels.</summary>
    public static Raster Paint(SKRectI area, Vector2 scale, Action<SKCanvas> paint)
    {
        var size = area.Width * area.Height;
        var pixels = Page(size);
        Array.Clear(pixels, 0, size);
        using var surface = SKSurface.Create(
            new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
            Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0)
        );
        surface.Canvas.Translate(-area.Left, -area.Top);
        paint(surface.Canvas);
        surface.Canvas.Flush();
        return Cut(pixels.AsSpan(0, size), area, scale);
    }

    /// <summary>Each thread paints on the same page again; only the rare large ones are thrown away.</summary>
    static uint[] Page(int size)
    {
        if (kept?.Length >= size)
            return kept;
        var pixels = GC.AllocateUninitializedArray<uint>(size, pinned: true);
        return size > LargestKept ? pixels : kept = pixels;
    }

    const int LargestKept = 1 << 18;

    [ThreadStatic]
    static uint[]? kept;

    static Raster Cut(ReadOnlySpan<uint> all, SKRectI area, Vector2 scale)
    {
        int left = area.Width;
        int right = -1;
        int top = area.Height;
        int bottom = -1;
        for (var y = 0; y < area.Height; y++)
        {
            var row = all.Slice(y * area.Width, area.Width);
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
        // One empty pixel stays, or turned pictures would have hard edges.
        left = Math.Max(0, left - 1);
        top = Math.Max(0, top - 1);
        int width = Math.Min(area.Width - 1, right + 1) - left + 1;
        int height = Math.Min(area.Height - 1, bottom + 1) - top + 1;
        var pixels = new uint[(width + 2) * (height + 2)];
        for (var y = 0; y < height + 2; y++)
        {
            var from = all.Slice((top + Math.Clamp(y - 1, 0, height - 1)) * area.Width + left, width);
            var to = pixels.AsSpan(y * (width + 2), width + 2);
            from.CopyTo(to[1..]);
            to[0] = from[0];
            to[^1] = from[^1];
        }
        return new(pixels, width, height, new(area.Left + left, area.Top + top), scale);
    }
}
