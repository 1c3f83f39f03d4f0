namespace Tolvane.QV.Platform;

/// <summary>Pixels of a picture in one size, from the order to their place in a texture.</summary>
sealed class AtlasEntry(Drawing drawing, string name, float density)
{
    public Drawing Drawing => drawing;
    public string Name => name;

    /// <summary>Pixels for one unit of the picture.</summary>
    public float Density => density;

    /// <summary>Ordered before it was needed.</summary>
    public bool IsPrefetched { get; init; }
    public bool IsPending { get; private set; } = true;

    /// <summary>None while waiting, for empty pictures, and after the texture went.</summary>
    public Sheet? Sheet { get; private set; }

    /// <summary>Where it stands in the texture.</summary>
    public Shelf? Shelf { get; private set; }
    public bool IsEvicted => Shelf is { IsDiscarded: true };
    public bool Ready => !IsPending && !IsEvicted;

    /// <summary>The part of the page that has pixels, in units of the page.</summary>
    public Rect PageArea { get; private set; }

    /// <summary>Where it lies in the texture, 0 to 1.</summary>
    public Rect TextureArea { get; private set; }

    public void Complete(Raster raster, Sheet? sheet, Shelf? shelf)
    {
        IsPending = false;
        Sheet = sheet;
        Shelf = shelf;
        if (sheet is null || shelf is null)
            return;
        var corner = raster.Corner / raster.Scale;
        var size = new Vector2(raster.Width, raster.Height) / raster.Scale;
        PageArea = new(corner.X, corner.Y, size.X, size.Y);
        TextureArea = new(
            (shelf.UsedWidth + 1f) / sheet.Width,
            (shelf.Y + 1f) / sheet.Height,
            (float)raster.Width / sheet.Width,
            (float)raster.Height / sheet.Height
        );
    }
}
