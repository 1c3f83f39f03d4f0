namespace Tolvane.QV.Platform;

/// <summary>
/// The background threads that render pictures. Letters have the highest priority and an additional thread, so that
/// texts never wait for a large picture. Pictures that are needed now are rendered before those requested in advance.
/// </summary>
sealed class PictureWorkers : IDisposable
{
    readonly PriorityQueue<AtlasEntry, (int Rank, int Number)> requests = new();
    readonly Queue<(AtlasEntry Entry, Raster Raster)> finishedPictures = [];
    readonly RasterCache cache = new();

    /// <summary>
    /// The number of finished pixels above which the threads wait until the atlas has uploaded some. This limits the
    /// memory that finished pictures use.
    /// </summary>
    const int MaxFinishedPixels = 6 << 20;
    int finishedPixels;
    int requestCount;
    volatile bool isClosed;

    public PictureWorkers()
    {
        StartThread("letters", onlyLetters: true);
        for (var i = Math.Clamp(Environment.ProcessorCount - 1, 1, 6); i > 0; i--)
            StartThread("pictures", onlyLetters: false);
    }

    void StartThread(string name, bool onlyLetters) =>
        new Thread(() => RenderRequests(onlyLetters))
        {
            IsBackground = true,
            Name = name,
            Priority = ThreadPriority.BelowNormal,
        }.Start();

    /// <summary>The number of pixels per canvas unit at which pictures are rendered.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>
    /// Requests the rendering of a picture in the background. Urgent pictures are rendered before the others.
    /// </summary>
    public void Enqueue(AtlasEntry entry, bool isUrgent)
    {
        lock (requests)
        {
            requests.Enqueue(
                entry,
                (
                    entry.Drawing is LetterDrawing ? 0
                    : isUrgent ? 1
                    : 2,
                    requestCount++
                )
            );
            Monitor.PulseAll(requests);
        }
    }

    /// <summary>
    /// Removes a rendered picture from the queue and returns true, or returns false if none is ready.
    /// </summary>
    public bool TryDequeue(out (AtlasEntry Entry, Raster Raster) result)
    {
        lock (finishedPictures)
        {
            if (!finishedPictures.TryDequeue(out result))
                return false;
            finishedPixels -= result.Raster.Pixels.Length;
            Monitor.Pulse(finishedPictures);
            return true;
        }
    }

    void RenderRequests(bool onlyLetters)
    {
        while (WaitForRequest(onlyLetters) is { } entry)
        {
            var raster = Render(entry);
            lock (finishedPictures)
            {
                while (finishedPixels > MaxFinishedPixels && !isClosed)
                    Monitor.Wait(finishedPictures);
                finishedPixels += raster.Pixels.Length;
                finishedPictures.Enqueue((entry, raster));
            }
        }
    }

    /// <summary>Waits for the next request and returns it, or null when the threads must stop.</summary>
    AtlasEntry? WaitForRequest(bool onlyLetters)
    {
        lock (requests)
        {
            while (true)
            {
                if (isClosed)
                    return null;
                if (requests.TryPeek(out var entry, out _) && (entry.Drawing is LetterDrawing || !onlyLetters))
                    return requests.Dequeue();
                Monitor.Wait(requests);
            }
        }
    }

    /// <summary>
    /// Returns the pixels of a picture, which are read from the cache or rendered. If that fails, returns the pixels of
    /// the placeholder.
    /// </summary>
    Raster Render(AtlasEntry entry)
    {
        var pixelsPerCanvasUnit = PixelsPerUnit;
        try
        {
            Raster Draw() => entry.Drawing.Rasterize(entry.Density, pixelsPerCanvasUnit);
            return entry.Drawing is LetterDrawing
                ? Draw()
                : cache.GetOrRender(entry.Name, entry.Density, pixelsPerCanvasUnit, Draw);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"Cannot render the picture '{entry.Name}': {e}");
            return entry.Drawing == Art.Placeholder
                ? Raster.Empty
                : Art.Placeholder.Rasterize(entry.Density, pixelsPerCanvasUnit);
        }
    }

    public void Dispose()
    {
        lock (requests)
        {
            isClosed = true;
            Monitor.PulseAll(requests);
        }
        lock (finishedPictures)
            Monitor.PulseAll(finishedPictures);
    }
}
