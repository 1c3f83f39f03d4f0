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
    /// <summary>What the painter keeps with the picture.</summary>
    internal object? Pixels { get; set; }
    public override string ToString() => key;
}
