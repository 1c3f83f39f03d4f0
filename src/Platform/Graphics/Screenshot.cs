using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Tolvane.QV.Platform;

/// <summary>Screenshots of the window, which are saved as PNG files.</summary>
public static class Screenshot
{
    static readonly Queue<(string Path, Action? Completed)> requests = [];
    static byte[] pixels = [];

    /// <summary>Whether the last screenshot was blank, which means that it showed only a single colour.</summary>
    public static bool WasBlank { get; private set; }

    /// <summary>
    /// Requests a screenshot of the window, which is saved as a PNG file at <paramref name="path"/>. It is taken after
    /// the next frame for which all pictures are ready.
    /// </summary>
    /// <param name="onSaved">Called when the file has been written.</param>
    public static void Save(string path, Action? onSaved = null) => requests.Enqueue((path, onSaved));

    /// <summary>
    /// Saves the oldest requested screenshot, if there is one. If some pictures aren't ready yet, the request waits for
    /// a later frame. Called by the window when a frame has been drawn but isn't displayed yet.
    /// </summary>
    public static void SaveRequested(GraphicsDevice device, bool allPicturesReady)
    {
        if (!allPicturesReady || !requests.TryDequeue(out var request))
            return;
        var width = device.PresentationParameters.BackBufferWidth;
        var height = device.PresentationParameters.BackBufferHeight;
        if (pixels.Length != width * height * 4)
            pixels = new byte[width * height * 4];
        device.GetBackBufferData(pixels);
        var colors = MemoryMarshal.Cast<byte, uint>(pixels);
        WasBlank = !colors.ContainsAnyExcept(colors[0]);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var picture = new SKPixmap(
                new SKImageInfo(width, height, SKColorType.Rgb888x, SKAlphaType.Opaque),
                pin.AddrOfPinnedObject()
            );
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(request.Path))!);
            using var file = File.Create(request.Path);
            picture.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 4));
        }
        finally
        {
            pin.Free();
        }
        request.Completed?.Invoke();
    }
}
