namespace Tolvane.QV.Platform;

/// <summary>Threads that turn orders into pixels while the game goes on. What is drawn now comes before what is only prepared.</summary>
sealed class Workers : IDisposable
{
    readonly Queue<Spot> urgent = [], later = [];
    readonly Queue<(Spot Spot, Raster Raster)> done = [];
    readonly RasterCache cache = new();
    bool closed;

    public Workers()
    {
        for (var i = Math.Clamp(Environment.ProcessorCount - 1, 1, 6); i > 0; i--)
            new Thread(Work) { IsBackground = true, Name = "pictures", Priority = ThreadPriority.BelowNormal }.Start();
    }

    /// <summary>Pixels for one canvas unit.</summary>
    public float Screen { get; set; } = 1;

    public void Order(Spot spot, bool now)
    {
        lock (urgent)
        {
            (now ? urgent : later).Enqueue(spot);
            Monitor.Pulse(urgent);
        }
    }
    public bool Take(out (Spot Spot, Raster Raster) result)
    {
        lock (done) return done.TryDequeue(out result);
    }

    void Work()
    {
        while (Next() is { } spot)
        {
            var raster = Make(spot);
            lock (done) done.Enqueue((spot, raster));
        }
    }
    Spot? Next()
    {
        lock (urgent)
        {
            while (true)
            {
                if (closed) return null;
                if (urgent.TryDequeue(out var spot) || later.TryDequeue(out spot)) return spot;
                Monitor.Wait(urgent);
            }
        }
    }
    Raster Make(Spot spot)
    {
        var screen = Screen;
        try
        {
            Raster Draw() => spot.Drawing.Make(spot.Density, screen);
            return spot.Drawing is LetterDrawing ? Draw() : cache.Get(spot.Name, spot.Density, screen, Draw);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"picture '{spot.Name}': {e.Message}");
            return spot.Drawing == Art.Placeholder ? Raster.Empty : Art.Placeholder.Make(spot.Density, screen);
        }
    }

    public void Dispose()
    {
        lock (urgent)
        {
            closed = true;
            Monitor.PulseAll(urgent);
        }
    }
}
