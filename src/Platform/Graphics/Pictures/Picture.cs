namespace Tolvane.QV.Platform;

/// <summary>A picture by its key; the pixels are made when it is first drawn. Get one from <see cref="Art"/>.</summary>
public sealed class Picture(string key, Vector2 size)
{
    public string Key => key;

    /// <summary>Width and height in the units it was drawn in (canvas units for interface parts).</summary>
    public Vector2 Size => size;

    /// <summary>Where a frame may be stretched, none for pictures that only scale.</summary>
    public Insets? Slices { get; init; }

    /// <summary>How many frames lie on the page, side by side or <see cref="Stacked"/>.</summary>
    public int Frames { get; init; } = 1;
    public bool Stacked { get; init; }

    /// <summary>The part of the page that holds a frame, counted from 0; for <see cref="Sprite.SourceArea"/>.</summary>
    public Rect GetFrameArea(int index) =>
        Stacked ? new(0, (float)index / Frames, 1, 1f / Frames) : new((float)index / Frames, 0, 1f / Frames, 1);

    internal Drawing Drawing { get; init; } = Art.Placeholder;

    /// <summary>Its pixels in the sizes that were needed so far.</summary>
    internal List<AtlasEntry> AtlasEntries { get; } = [];

    /// <summary>The part of the page that is drawn on. Until the pixels are there, the whole of it.</summary>
    internal Rect DrawnArea =>
        AtlasEntries.Find(static spot => spot.Sheet is not null)?.PageArea ?? new(0, 0, size.X, size.Y);

    public override string ToString() => key;
}
