using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;

namespace Tolvane.QV.Platform;

/// <summary>
/// All pixels on the graphics card, each picture in the sizes that it is drawn in. A picture that is not ready yet is
/// ordered and appears some frames later.
/// </summary>
sealed class Atlas(GraphicsDevice device) : IDisposable
{
    const int SheetWidth = 2048;
    const int SheetHeight = 4096;
    const int MostPixels = 4096;

    /// <summary>Above the first size sheets go that were not drawn from for a while, above the second all that are not on the screen.</summary>
    const long Enough = 80 << 20,
        TooMuch = 128 << 20;
    const int IdleFrames = 90;
    const int SteadyFrames = 12;

    /// <summary>
    /// A larger picture gets a texture of its own: few of them fill a sheet, and whoever stands on two sheets costs a
    /// draw call for each of his parts.
    /// </summary>
    const int MostAcross = 820,
        MostDown = 410;

    /// <summary>Frames for which a shelf stays after it was drawn from, and while its pictures wait for their first use.</summary>
    const int FramesKept = 10 * 60,
        FramesReserved = 120 * 60;
    static readonly TimeSpan uploadTime = TimeSpan.FromMilliseconds(4);

    readonly List<Sheet> sheets = [];
    readonly PictureWorkers workers = new();
    int frame;
    int pendingCount;
    int steady;
    float seen;

    /// <summary>Pixels for one canvas unit; follows the window when it has kept its size for a moment.</summary>
    public float PixelsPerUnit { get; private set; } = Platform.Screen.PixelsPerUnit;

    /// <summary>Nothing is on its way.</summary>
    public bool Idle => pendingCount == 0;

    /// <summary>Takes over what the workers have finished, but never so much that a frame would be late.</summary>
    public void Update()
    {
        frame++;
        FollowWindow();
        MakeRoom();
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < uploadTime && workers.TryDequeue(out var result))
        {
            pendingCount--;
            Store(result.Spot, result.Raster);
        }
    }

    void FollowWindow()
    {
        var now = Platform.Screen.PixelsPerUnit;
        steady = now == seen ? steady + 1 : 0;
        seen = now;
        if (steady < SteadyFrames && frame > 1)
            return;
        workers.PixelsPerUnit = PixelsPerUnit = now;
    }

    /// <summary>The best pixels there are for a size; orders better ones when needed.</summary>
    /// <param name="place">Pixels for one unit of the place that it is drawn in.</param>
    /// <param name="own">Units of that place for one unit of the picture.</param>
    public AtlasEntry? FindOrRequest(Picture picture, float place, float own)
    {
        var density = place * own;
        foreach (var spot in picture.AtlasEntries)
            if (spot.Ready && IsSharpEnough(spot, density))
                return MarkUsed(spot);
        Request(picture, ChooseDensity(place, own), now: true);
        AtlasEntry? best = null;
        foreach (var spot in picture.AtlasEntries)
            if (spot.Ready && (best is null || Math.Abs(spot.Density - density) < Math.Abs(best.Density - density)))
                best = spot;
        return best is null ? null : MarkUsed(best);
    }

    static bool IsSharpEnough(AtlasEntry spot, float density) =>
        spot.Density >= density * 0.97f && spot.Density <= density * 1.3f;

    public AtlasEntry MarkUsed(AtlasEntry spot)
    {
        if (spot is { Sheet: { } sheet, Shelf: { } shelf })
        {
            sheet.LastUsed = frame;
            shelf.Keep(frame + FramesKept);
        }
        return spot;
    }

    public AtlasEntry Request(Picture picture, float density, bool now = false)
    {
        density = Math.Min(density, MostPixels / Math.Max(picture.Size.X, picture.Size.Y));
        picture.AtlasEntries.RemoveAll(static s => s.IsEvicted);
        foreach (var known in picture.AtlasEntries)
            if (IsSharpEnough(known, density))
                return known;
        var spot = Request(picture.Drawing, picture.Key, density, now);
        picture.AtlasEntries.Add(spot);
        return spot;
    }

    public AtlasEntry Request(Drawing drawing, string name, float density, bool now)
    {
        pendingCount++;
        var spot = new AtlasEntry(drawing, name, density) { IsPrefetched = !now };
        workers.Enqueue(spot, now);
        return spot;
    }

    /// <summary>
    /// The density to make for a size on the screen. What swells or shrinks on a canvas for a moment gets the pixels of
    /// its size at rest; what lives in the world gets one of three sizes to an octave.
    /// </summary>
    public float ChooseDensity(float place, float own = 1) =>
        (place / PixelsPerUnit) switch
        {
            > 0.7f and < 1.15f => PixelsPerUnit * own,
            var ratio => PixelsPerUnit * MathF.Pow(2, MathF.Ceiling(MathF.Log2(ratio * own) * 3 - 0.1f) / 3),
        };

    void Store(AtlasEntry spot, Raster raster)
    {
        if (raster.Width == 0)
        {
            spot.Complete(raster, null, null);
            return;
        }
        int width = raster.Width + 2;
        int height = raster.Height + 2;
        var large = width > MostAcross || height > MostDown;
        var (sheet, shelf) = large ? default : Shared(width, height);
        if (shelf is null)
        {
            MakeRoom();
            // The first sheet is nearly enough for everybody.
            sheets.Add(
                sheet = large
                    ? new(device, width, height, shared: false)
                    : new(
                        device,
                        SheetWidth,
                        sheets.Exists(static s => s.Shared) ? SheetHeight / 2 : SheetHeight,
                        shared: true
                    )
            );
            shelf = sheet.Shelves.Find(width, height, frame)!;
        }
        sheet!.Write(raster.Pixels, shelf.UsedWidth, shelf.Y, width, height);
        sheet.LastUsed = frame;
        shelf.Keep(frame + (spot.IsPrefetched ? FramesReserved : FramesKept));
        spot.Complete(raster, sheet, shelf);
        shelf.UsedWidth += width;
    }

    (Sheet?, Shelf?) Shared(int width, int height)
    {
        foreach (var sheet in sheets)
            if (sheet.Shared && sheet.Shelves.Find(width, height, frame) is { } shelf)
                return (sheet, shelf);
        return default;
    }

    void MakeRoom()
    {
        long bytes = 0;
        Sheet? oldest = null;
        foreach (var sheet in sheets)
        {
            bytes += sheet.Bytes;
            if (sheet.LastUsed < (oldest?.LastUsed ?? frame - 1))
                oldest = sheet;
        }
        // Large windows need larger pictures.
        bytes = (long)(bytes / Math.Max(1, PixelsPerUnit * PixelsPerUnit));
        if (oldest is null || bytes <= Enough || bytes <= TooMuch && oldest.LastUsed > frame - IdleFrames)
            return;
        sheets.Remove(oldest);
        oldest.Dispose();
    }

    /// <summary>A texture with a white corner, for plain areas.</summary>
    public Sheet PlainSheet
    {
        get
        {
            if (sheets.Find(static s => s.Shared) is { } known)
                return known;
            var sheet = new Sheet(device, SheetWidth, SheetHeight, shared: true);
            sheets.Add(sheet);
            return sheet;
        }
    }

    public void Dispose()
    {
        workers.Dispose();
        sheets.ForEach(static s => s.Dispose());
    }
}
