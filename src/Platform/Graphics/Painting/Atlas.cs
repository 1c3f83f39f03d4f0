using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;

namespace Tolvane.QV.Platform;

/// <summary>
/// The textures on the graphics card, which contain each picture in every size at which it was recently drawn. A new
/// picture or size is rendered in the background and appears some frames later.
/// </summary>
sealed class Atlas(GraphicsDevice device) : IDisposable
{
    const int TextureWidth = 2048;
    const int TextureHeight = 4096;

    /// <summary>The maximum width and height of a rendered picture in pixels.</summary>
    const int MaxPictureSide = 4096;

    /// <summary>
    /// Memory limits in bytes, for a window with one pixel per canvas unit. Above the first, textures that have been
    /// unused for <see cref="IdleFrames"/> are removed. Above the second, all textures that aren't on the screen are.
    /// </summary>
    const long SoftMemoryLimit = 80 << 20,
        HardMemoryLimit = 128 << 20;

    /// <summary>The number of frames after which a texture counts as unused.</summary>
    const int IdleFrames = 90;

    /// <summary>
    /// The number of frames for which the window must keep its size before pictures are rendered for that size.
    /// </summary>
    const int FramesUntilStable = 12;

    /// <summary>
    /// The size in pixels up to which pictures share a texture. A larger picture gets its own texture. If not, a few of
    /// them would fill a texture, and a character whose parts are on two textures needs a draw call for each part.
    /// </summary>
    const int MaxSharedWidth = 820,
        MaxSharedHeight = 410;

    /// <summary>
    /// The number of frames for which a row is kept after its last use, and the number for which it is kept if its
    /// pictures were rendered in advance.
    /// </summary>
    const int FramesKept = 10 * 60,
        FramesReserved = 120 * 60;

    /// <summary>The maximum time per frame for uploading finished pictures.</summary>
    static readonly TimeSpan uploadTime = TimeSpan.FromMilliseconds(4);

    readonly List<AtlasTexture> textures = [];
    readonly PictureWorkers workers = new();
    int frameNumber;
    int pendingCount;
    int stableFrames;
    float lastPixelsPerUnit;

    /// <summary>
    /// The number of pixels per canvas unit at which pictures are rendered. It is updated shortly after the window has
    /// been resized.
    /// </summary>
    public float PixelsPerUnit { get; private set; } = Platform.Screen.PixelsPerUnit;

    /// <summary>Whether all requested pictures are ready.</summary>
    public bool IsIdle => pendingCount == 0;

    /// <summary>Uploads finished pictures and frees memory if necessary. Called once per frame.</summary>
    public void Update()
    {
        frameNumber++;
        UpdatePixelsPerUnit();
        LimitMemory();
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start) < uploadTime && workers.TryDequeue(out var result))
        {
            pendingCount--;
            Upload(result.Entry, result.Raster);
        }
    }

    void UpdatePixelsPerUnit()
    {
        var current = Platform.Screen.PixelsPerUnit;
        stableFrames = current == lastPixelsPerUnit ? stableFrames + 1 : 0;
        lastPixelsPerUnit = current;
        if (stableFrames < FramesUntilStable && frameNumber > 1)
            return;
        workers.PixelsPerUnit = PixelsPerUnit = current;
    }

    /// <summary>
    /// Returns the rendered version of a picture that suits the given size best, or null if there is none yet. If that
    /// version isn't sharp enough, also starts to render a better one.
    /// </summary>
    /// <param name="targetPixelsPerUnit">
    /// The number of pixels per unit of the canvas or world in which the picture is drawn.
    /// </param>
    /// <param name="scale">The number of those units per unit of the picture.</param>
    public AtlasEntry? FindOrRequest(Picture picture, float targetPixelsPerUnit, float scale)
    {
        var density = targetPixelsPerUnit * scale;
        foreach (var entry in picture.AtlasEntries)
            if (entry.IsReady && HasSuitableDensity(entry, density))
                return MarkUsed(entry);
        Request(picture, ChooseDensity(targetPixelsPerUnit, scale), isUrgent: true);
        AtlasEntry? best = null;
        foreach (var entry in picture.AtlasEntries)
            if (entry.IsReady && (best is null || Math.Abs(entry.Density - density) < Math.Abs(best.Density - density)))
                best = entry;
        return best is null ? null : MarkUsed(best);
    }

    /// <summary>
    /// Returns whether a rendered picture has about the given density, in pixels per unit of the picture. It must be
    /// sharp enough, but not much larger than needed.
    /// </summary>
    static bool HasSuitableDensity(AtlasEntry entry, float density) =>
        entry.Density >= density * 0.97f && entry.Density <= density * 1.3f;

    /// <summary>
    /// Records that a picture was drawn in this frame, so that it stays in memory. Returns the same
    /// <paramref name="entry"/>.
    /// </summary>
    public AtlasEntry MarkUsed(AtlasEntry entry)
    {
        if (entry is { Texture: { } texture, Row: { } row })
        {
            texture.LastUsedFrame = frameNumber;
            row.KeepUntil(frameNumber + FramesKept);
        }
        return entry;
    }

    /// <summary>
    /// Returns a version of a picture that has about the given density, in pixels per unit of the picture. If there is
    /// none, starts to render one and returns its entry, which isn't ready yet.
    /// </summary>
    /// <param name="isUrgent">
    /// Whether the picture is needed immediately. If not, it is rendered after those that are.
    /// </param>
    public AtlasEntry Request(Picture picture, float density, bool isUrgent = false)
    {
        density = Math.Min(density, MaxPictureSide / Math.Max(picture.Size.X, picture.Size.Y));
        picture.AtlasEntries.RemoveAll(static s => s.IsEvicted);
        foreach (var existing in picture.AtlasEntries)
            if (HasSuitableDensity(existing, density))
                return existing;
        var entry = Request(picture.Drawing, picture.Key, density, isUrgent);
        picture.AtlasEntries.Add(entry);
        return entry;
    }

    /// <summary>
    /// Starts to render a drawing and returns its entry, which isn't ready yet. The density is the number of pixels per
    /// unit of the picture.
    /// </summary>
    public AtlasEntry Request(Drawing drawing, string pictureKey, float density, bool isUrgent)
    {
        pendingCount++;
        var entry = new AtlasEntry(drawing, pictureKey, density) { IsPrefetched = !isUrgent };
        workers.Enqueue(entry, isUrgent);
        return entry;
    }

    /// <summary>
    /// Returns the density at which to render a picture, in pixels per unit of the picture. In the world, only certain
    /// densities are used, so that not every zoom level needs its own.
    /// </summary>
    /// <param name="targetPixelsPerUnit">
    /// The number of pixels per unit of the canvas or world in which the picture is drawn.
    /// </param>
    /// <param name="scale">The number of those units per unit of the picture.</param>
    public float ChooseDensity(float targetPixelsPerUnit, float scale = 1) =>
        (targetPixelsPerUnit / PixelsPerUnit) switch
        {
            > 0.7f and < 1.15f => PixelsPerUnit * scale,
            var ratio => PixelsPerUnit * MathF.Pow(2, MathF.Ceiling(MathF.Log2(ratio * scale) * 3 - 0.1f) / 3),
        };

    /// <summary>
    /// Copies a rendered picture to a texture with enough space, and marks the picture as ready. If no texture has
    /// enough space, creates one.
    /// </summary>
    void Upload(AtlasEntry entry, Raster raster)
    {
        if (raster.Width == 0)
        {
            entry.Complete(raster, null, null);
            return;
        }
        int width = raster.Width + 2;
        int height = raster.Height + 2;
        var isLarge = width > MaxSharedWidth || height > MaxSharedHeight;
        var (texture, row) = isLarge ? default : FindSharedSpace(width, height);
        if (row is null)
        {
            LimitMemory();
            // Most windows need little more than the first texture, so the others are half as high.
            textures.Add(
                texture = isLarge
                    ? new(device, width, height, isShared: false)
                    : new(
                        device,
                        TextureWidth,
                        textures.Exists(static s => s.IsShared) ? TextureHeight / 2 : TextureHeight,
                        isShared: true
                    )
            );
            row = texture.Rows.FindSpace(width, height, frameNumber)!;
        }
        texture!.Write(raster.Pixels, row.UsedWidth, row.Y, width, height);
        texture.LastUsedFrame = frameNumber;
        row.KeepUntil(frameNumber + (entry.IsPrefetched ? FramesReserved : FramesKept));
        entry.Complete(raster, texture, row);
        row.UsedWidth += width;
    }

    (AtlasTexture?, TextureRow?) FindSharedSpace(int width, int height)
    {
        foreach (var texture in textures)
            if (texture.IsShared && texture.Rows.FindSpace(width, height, frameNumber) is { } row)
                return (texture, row);
        return default;
    }

    /// <summary>Deletes the least recently used texture if all textures together need too much memory.</summary>
    void LimitMemory()
    {
        long bytes = 0;
        AtlasTexture? oldest = null;
        foreach (var texture in textures)
        {
            bytes += texture.SizeInBytes;
            if (texture.LastUsedFrame < (oldest?.LastUsedFrame ?? frameNumber - 1))
                oldest = texture;
        }
        // In a large window all pictures need more pixels, so the limits grow with it.
        bytes = (long)(bytes / Math.Max(1, PixelsPerUnit * PixelsPerUnit));
        if (
            oldest is null
            || bytes <= SoftMemoryLimit
            || (bytes <= HardMemoryLimit && oldest.LastUsedFrame > frameNumber - IdleFrames)
        )
            return;
        textures.Remove(oldest);
        oldest.Dispose();
    }

    /// <summary>
    /// A texture with a white corner, which is used to fill areas with a single colour. Reading this property creates
    /// the texture if there is none yet.
    /// </summary>
    public AtlasTexture TextureWithWhiteCorner
    {
        get
        {
            if (textures.Find(static s => s.IsShared) is { } existing)
                return existing;
            var texture = new AtlasTexture(device, TextureWidth, TextureHeight, isShared: true);
            textures.Add(texture);
            return texture;
        }
    }

    public void Dispose()
    {
        workers.Dispose();
        textures.ForEach(static s => s.Dispose());
    }
}
