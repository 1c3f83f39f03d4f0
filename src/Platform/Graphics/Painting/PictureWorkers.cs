namespace Tolvane.QV.Platform;

/// <summary>
/// The background threads that render pictures. Letters have the highest priority and an additional thread, so that
/// texts never wait for a large picture. Pictures that are needed now are rendered before those requested in advance.
/// </summary>
sealed class PictureWorkers : IDisposable
{
    readonly PriorityQueue<AtlasEntry, (int Rank, int Number)> orders = new();
    readonly Queue<(AtlasEntry Spot, Raster Raster)> done = [];
    readonly RasterCache cache = new();

    /// <summary>
    /// The number of finished pixels above which the threads wait until the window has taken some. This limits the
    /// memory they use.
    /// </summary>
    const int MaxFinishedPixels = 6 << 20;
    int finished;
    int ordered;
    volatile bool closed;

    public PictureWorkers()
    {
        Start("letters", onlyLetters: true);
        for (var i = Math.Clamp(Environment.ProcessorCount - 1, 1, 6); i > 0; i--)
            Start("pictures", onlyLetters: false);
    }

    void Start(string name, bool onlyLetters) =>
        new Thread(() => Work(onlyLetters))
        {
            IsBackground = true,
            Name = name,
            Priority = ThreadPriority.BelowNormal,
        }.Start();

    /// <summary>The number of pixels per canvas unit.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>Requests the rendering of a picture.</summary>
    /// <param name="now">Whether the picture is needed immediately.</param>
    public void Enqueue(AtlasEntry spot, bool now)
    {
        lock (orders)
        {
            orders.Enqueue(
                spot,
                (
                    spot.Drawing is LetterDrawing ? 0
                    : now ? 1
                    : 2,
                    ordered++
                )
            );
            Monitor.PulseAll(orders);
        }
    }

    /// <summary>Takes a finished picture. Returns false if there is none.</summary>
    public bool TryDequeue(out (AtlasEntry Spot, Raster Raster) result)
    {
        lock (done)
        {
            if (!done.TryDequeue(out result))
                return false;
            finished -= result.Raster.Pixels.Length;
            Monitor.Pulse(done);
            return true;
        }
    }

    void Work(bool onlyLetters)
    {
        while (Next(onlyLetters) is { } spot)
        {
            var raster = Make(spot);
            lock (done)
            {
                while (finished > MaxFinishedPixels && !closed)
                    Monitor.Wait(done);
                finished += raster.Pixels.Length;
                done.Enqueue((spot, raster));
            }
        }
    }

    /// <summary>Waits for the next request and returns it, or null when the threads must stop.</summary>
    AtlasEntry? Next(bool onlyLetters)
    {
        lock (orders)
        {
            while (true)
            {
                if (closed)
                    return null;
                if (orders.TryPeek(out var spot, out _) && (spot.Drawing is LetterDrawing || !onlyLetters))
                    return orders.Dequeue();
                Monitor.Wait(orders);
            }
        }
    }

    /// <summary>Renders a picture or reads it from the cache. If that fails, returns the placeholder.</summary>
    Raster Make(AtlasEntry spot)
    {
        var screen = PixelsPerUnit;
        try
        {
            Raster Draw() => spot.Drawing.Rasterize(spot.Density, screen);
            return spot.Drawing is LetterDrawing ? Draw() : cache.Get(spot.Name, spot.Density, screen, Draw);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"Cannot render the picture '{spot.Name}': {e.Message}");
            return spot.Drawing == Art.Placeholder ? Raster.Empty : Art.Placeholder.Rasterize(spot.Density, screen);
        }
    }

    public void Dispose()
    {
        lock (orders)
        {
            closed = true;
            Monitor.PulseAll(orders);
        }
        lock (done)
            Monitor.PulseAll(done);
    }
}
