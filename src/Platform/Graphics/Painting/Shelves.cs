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
    public void KeepUntil(int until) => ExpiryFrame = Math.Max(ExpiryFrame, until);
}

/// <summary>
/// The layout of a texture, which is divided into rows of pictures. When the texture is full, rows that haven't been
/// used for a while are replaced.
/// </summary>
/// <param name="top">The number of pixel rows at the top that are already in use.</param>
sealed class Shelves(int width, int height, int top = 0)
{
    /// <summary>The heights of rows are multiples of this number of pixels.</summary>
    const int HeightStep = 8;
    readonly List<Shelf> shelves = [];
    int usedHeight = top;

    /// <summary>
    /// Returns a row with space for a picture after its <see cref="Shelf.UsedWidth"/>, or null if there is none. The
    /// caller must then increase that width.
    /// </summary>
    /// <param name="across">The width of the picture in pixels.</param>
    /// <param name="down">The height of the picture in pixels.</param>
    /// <param name="frame">The number of the current frame.</param>
    public Shelf? Find(int across, int down, int frame)
    {
        var rounded = Math.Min(height, (down + HeightStep - 1) / HeightStep * HeightStep);
        return shelves.Find(shelf =>
                shelf.UsedWidth + across <= width && shelf.Height >= down && shelf.Height <= down * 1.3f + HeightStep
            )
            ?? AddShelf(rounded)
            ?? ReplaceExpired(rounded, frame);
    }

    /// <summary>Adds a row below the others, or returns null if there is no space left.</summary>
    Shelf? AddShelf(int down)
    {
        if (usedHeight + down > height)
            return null;
        var shelf = new Shelf(usedHeight, down);
        shelves.Add(shelf);
        usedHeight += down;
        return shelf;
    }

    /// <summary>
    /// Replaces adjacent expired rows by a new one. If they are higher than needed, an empty row fills the rest.
    /// Returns null if there aren't enough expired rows.
    /// </summary>
    Shelf? ReplaceExpired(int down, int frame)
    {
        for (int first = 0, next = 0, room = 0; next < shelves.Count; next++)
        {
            if (shelves[next].ExpiryFrame > frame)
            {
                first = next + 1;
                room = 0;
                continue;
            }
            room += shelves[next].Height;
            if (room < down)
                continue;
            var shelf = new Shelf(shelves[first].Y, down);
            for (var i = first; i <= next; i++)
                shelves[i].IsDiscarded = true;
            shelves.RemoveRange(first, next - first + 1);
            shelves.Insert(first, shelf);
            if (room > down)
                shelves.Insert(first + 1, new(shelf.Y + down, room - down));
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
