namespace Tolvane.QV.Platform;

/// <summary>A row of a texture, with pictures of similar height next to each other.</summary>
sealed class TextureRow(int y, int height)
{
    public int Y => y;
    public int Height => height;

    /// <summary>The width of the pictures in the row, in pixels. The next picture is placed after them.</summary>
    public int UsedWidth { get; set; }

    /// <summary>Whether the pictures in the row have been removed.</summary>
    public bool IsDiscarded { get; set; }

    /// <summary>The frame number from which the row may be reused for other pictures.</summary>
    public int ExpiryFrame { get; private set; }

    /// <summary>Prevents the row from being reused for other pictures before the given frame number.</summary>
    public void KeepUntil(int frameNumber) => ExpiryFrame = Math.Max(ExpiryFrame, frameNumber);
}

/// <summary>
/// The layout of a texture, which is divided into rows of pictures. When the texture is full, rows that haven't been
/// used for a while are replaced.
/// </summary>
/// <param name="reservedHeight">The number of pixel rows at the top that are already in use.</param>
sealed class TextureRows(int width, int height, int reservedHeight = 0)
{
    /// <summary>The heights of rows are multiples of this number of pixels.</summary>
    const int HeightStep = 8;
    readonly List<TextureRow> rows = [];
    int usedHeight = reservedHeight;

    /// <summary>
    /// Returns a row of the texture with enough space for a picture, or null if there is none. If necessary, removes
    /// pictures from rows that have expired. The caller must place the picture at <see cref="TextureRow.UsedWidth"/>
    /// and then increase that width.
    /// </summary>
    /// <param name="pictureWidth">The width of the picture in pixels.</param>
    /// <param name="pictureHeight">The height of the picture in pixels.</param>
    /// <param name="currentFrame">The number of the current frame.</param>
    public TextureRow? FindSpace(int pictureWidth, int pictureHeight, int currentFrame)
    {
        var rowHeight = Math.Min(height, (pictureHeight + HeightStep - 1) / HeightStep * HeightStep);
        return rows.Find(row =>
                row.UsedWidth + pictureWidth <= width
                && row.Height >= pictureHeight
                && row.Height <= pictureHeight * 1.3f + HeightStep
            )
            ?? AddRow(rowHeight)
            ?? ReplaceExpired(rowHeight, currentFrame);
    }

    /// <summary>
    /// Adds an empty row of the given height below the others and returns it, or returns null if there is no space
    /// left.
    /// </summary>
    TextureRow? AddRow(int rowHeight)
    {
        if (usedHeight + rowHeight > height)
            return null;
        var row = new TextureRow(usedHeight, rowHeight);
        rows.Add(row);
        usedHeight += rowHeight;
        return row;
    }

    /// <summary>
    /// Removes adjacent rows that have expired by <paramref name="currentFrame"/>, and returns an empty row of the
    /// given height in their place. Returns null if there aren't enough expired rows next to each other.
    /// </summary>
    TextureRow? ReplaceExpired(int rowHeight, int currentFrame)
    {
        for (int first = 0, next = 0, freeHeight = 0; next < rows.Count; next++)
        {
            if (rows[next].ExpiryFrame > currentFrame)
            {
                first = next + 1;
                freeHeight = 0;
                continue;
            }
            freeHeight += rows[next].Height;
            if (freeHeight < rowHeight)
                continue;
            var row = new TextureRow(rows[first].Y, rowHeight);
            for (var i = first; i <= next; i++)
                rows[i].IsDiscarded = true;
            rows.RemoveRange(first, next - first + 1);
            rows.Insert(first, row);
            if (freeHeight > rowHeight)
                rows.Insert(first + 1, new(row.Y + rowHeight, freeHeight - rowHeight));
            return row;
        }
        return null;
    }

    /// <summary>Marks all pictures in the texture as removed. Call it before the texture is deleted.</summary>
    public void DiscardAll()
    {
        foreach (var row in rows)
            row.IsDiscarded = true;
    }
}
