namespace Tolvane.QV.Platform;

/// <summary>A row of pictures that are about equally high.</summary>
sealed class Shelf(int y, int height)
{
    public int Y => y;
    public int Height => height;

    /// <summary>Pixels from the left that are taken.</summary>
    public int UsedWidth { get; set; }

    /// <summary>Its pictures are gone.</summary>
    public bool IsDiscarded { get; set; }

    /// <summary>The frame from which on others may take its place.</summary>
    public int KeptUntil { get; private set; }

    public void Keep(int until) => KeptUntil = Math.Max(KeptUntil, until);
}

/// <summary>Finds places for pictures in an area of pixels, and gives those anew that nobody drew from for long.</summary>
/// <param name="top">Rows that are taken already.</param>
sealed class Shelves(int width, int height, int top = 0)
{
    const int Step = 8;
    readonly List<Shelf> all = [];
    int filled = top;

    /// <summary>A shelf with room at its end; the caller takes it. None when everything is full and still kept.</summary>
    public Shelf? Find(int across, int down, int frame)
    {
        var rounded = Math.Min(height, (down + Step - 1) / Step * Step);
        return all.Find(shelf =>
                shelf.UsedWidth + across <= width && shelf.Height >= down && shelf.Height <= down * 1.3f + Step
            )
            ?? Open(rounded)
            ?? ReplaceExpired(rounded, frame);
    }

    Shelf? Open(int down)
    {
        if (filled + down > height)
            return null;
        var shelf = new Shelf(filled, down);
        all.Add(shelf);
        filled += down;
        return shelf;
    }

    /// <summary>Puts one shelf in the place of neighbours who are high enough together, and an empty one into what is left.</summary>
    Shelf? ReplaceExpired(int down, int frame)
    {
        for (int first = 0, next = 0, room = 0; next < all.Count; next++)
        {
            if (all[next].KeptUntil > frame)
            {
                first = next + 1;
                room = 0;
                continue;
            }
            room += all[next].Height;
            if (room < down)
                continue;
            var shelf = new Shelf(all[first].Y, down);
            for (var i = first; i <= next; i++)
                all[i].IsDiscarded = true;
            all.RemoveRange(first, next - first + 1);
            all.Insert(first, shelf);
            if (room > down)
                all.Insert(first + 1, new(shelf.Y + down, room - down));
            return shelf;
        }
        return null;
    }

    public void DiscardAll()
    {
        foreach (var shelf in all)
            shelf.IsDiscarded = true;
    }
}
