namespace Tolvane.QV.Platform;

/// <summary>A row of a texture, with pictures of similar height next to each other.</summary>
sealed class Shelf(int y, int height)
{
    public int Y => y;
    public int Height => height;

    /// <summary>The width in pixels that is already in use, from the left.</summary>
    public int UsedWidth { get; set; }

    /// <summary>Whether the pictures in the row have been removed.</summary>
    public bool IsDiscarded { get; set; }

    /// <summary>The number of the frame from which the row may be reused for other pictures.</summary>
    public int ExpiryFrame { get; private set; }

    /// <summary>Keeps the row at least until the frame with the given number.</summary>
    public void KeepUntil(int frameNumber) => ExpiryFrame = Math.Max(ExpiryFrame, frameNumber);
}

/// <summary>
/// The layout of a texture, which is divided into rows of pictures. When the texture is full, rows that haven't been
/// used for a while are replaced.
/// </summary>
/// <param name="reservedHeight">The number of pixel rows at the top that are already in use.</param>
sealed class Shelves(int width, int height, int reservedHeight = 0)
{
    /// <summary>The heights of rows are multiples of this number of pixels.</summary>
    const int HeightStep = 8;
    readonly List<Shelf> shelves = [];
    int usedHeight = reservedHeight;

    /// <summary>
    /// Returns a row with space for a picture after its <see cref="Shelf.UsedWidth"/>, or null if there is none. The
    /// caller must then increase that width.
    /// </summary>
    /// <param name="pictureWidth">The width of the picture in pixels.</param>
    /// <param name="pictureHeight">The height of the picture in pixels.</param>
    /// <param name="frameNumber">The number of the current frame.</param>
    public Shelf? Find(int pictureWidth, int pictureHeight, int frameNumber)
    {
        var shelfHeight = Math.Min(height, (pictureHeight + HeightStep - 1) / HeightStep * HeightStep);
        return shelves.Find(shelf =>
                shelf.UsedWidth + pictureWidth <= width
                && shelf.Height >= pictureHeight
                && shelf.Height <= pictureHeight * 1.3f + HeightStep
            )
            ?? AddShelf(shelfHeight)
            ?? ReplaceExpired(shelfHeight, frameNumber);
    }

    /// <summary>Adds a row below the others, or returns null if there is no space left.</summary>
    Shelf? AddShelf(int shelfHeight)
    {
        if (usedHeight + shelfHeight > height)
            return null;
        var shelf = new Shelf(usedHeight, shelfHeight);
        shelves.Add(shelf);
        usedHeight += shelfHeight;
        return shelf;
    }

    /// <summary>
    /// Replaces adjacent expired rows by a new one. If they are higher than needed, an empty row fills the rest.
    /// Returns null if there aren't enough expired rows.
    /// </summary>
    Shelf? ReplaceExpired(int shelfHeight, int frameNumber)
    {
        for (int first = 0, next = 0, freeHeight = 0; next < shelves.Count; next++)
        {
            if (shelves[next].ExpiryFrame > frameNumber)
            {
                first = next + 1;
                freeHeight = 0;
                continue;
            }
            freeHeight += shelves[next].Height;
            if (freeHeight < shelfHeight)
                continue;
            var shelf = new Shelf(shelves[first].Y, shelfHeight);
            for (var i = first; i <= next; i++)
                shelves[i].IsDiscarded = true;
            shelves.RemoveRange(first, next - first + 1);
            shelves.Insert(first, shelf);
            if (freeHeight > shelfHeight)
                shelves.Insert(first + 1, new(shelf.Y + shelfHeight, freeHeight - shelfHeight));
            return shelf;
        }
        return null;
    }

    /// <summary>Marks all pictures as removed, before the texture is deleted.</summary>
    public void DiscardAll()
    {
        foreach (var shelf in shelves)
            shelf.IsDiscarded = true;
    }
}
