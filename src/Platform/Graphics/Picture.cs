using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>A picture by its key; the pixels are made when it is first drawn. Get one from <see cref="Art"/>.</summary>
public sealed class Picture(string key, Vector2 size)
{
    public string Key => key;
    /// <summary>Width and height in the units it was drawn in (canvas units for interface parts).</summary>
    public Vector2 Size => size;
    /// <summary>Where a frame may be stretched, none for pictures that only scale.</summary>
    public Insets? Slices { get; init; }
    /// <summary>How many frames lie side by side on the page (one below the other on tall pages).</summary>
    public int Frames { get; init; } = 1;
    /// <summary>The part of the page that holds a frame, counted from 0; for <see cref="Sprite.Part"/>.</summary>
    public Rect Frame(int index) => size.X >= size.Y ? new((float)index / Frames, 0, 1f / Frames, 1) : new(0, (float)index / Frames, 1, 1f / Frames);
    /// <summary>What the painter keeps with the picture.</summary>
    internal object? Pixels { get; set; }
    public override string ToString() => key;
}
