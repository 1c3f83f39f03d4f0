namespace Tolvane.QV.Platform;

/// <summary>A picture in one size, from the request until it is removed from the atlas.</summary>
sealed class AtlasEntry(Drawing drawing, string name, float density)
{
    public Drawing Drawing => drawing;

    /// <summary>The key of the picture.</summary>
    public string Name => name;

    /// <summary>The density at which the picture is rendered, in pixels per unit of the picture.</summary>
    public float Density => density;

    /// <summary>Whether the picture was requested in advance, before it was needed.</summary>
    public bool IsPrefetched { get; init; }

    /// <summary>Whether the picture is still being rendered.</summary>
    public bool IsPending { get; private set; } = true;

    /// <summary>
    /// The texture that contains the picture, or null if the picture isn't ready or is completely transparent.
    /// </summary>
    public AtlasTexture? Texture { get; private set; }

    /// <summary>The row of the texture that contains the picture, or null if <see cref="Texture"/> is null.</summary>
    public TextureRow? Row { get; private set; }

    /// <summary>Whether the picture was removed from the texture to make space for others.</summary>
    public bool IsEvicted => Row is { IsDiscarded: true };

    /// <summary>Whether the picture can be drawn.</summary>
    public bool IsReady => !IsPending && !IsEvicted;

    /// <summary>
    /// The part of the picture that isn't transparent, in units of the picture. Only this part is in the texture.
    /// </summary>
    public Rect DrawnArea { get; private set; }

    /// <summary>The part of the texture that contains the picture, as fractions of the texture's size.</summary>
    public Rect TextureArea { get; private set; }

    /// <summary>
    /// Marks the picture as ready and stores its position in the texture. If the picture is completely transparent,
    /// <paramref name="texture"/> and <paramref name="row"/> are null.
    /// </summary>
    public void Complete(Raster raster, AtlasTexture? texture, TextureRow? row)
    {
        IsPending = false;
        Texture = texture;
        Row = row;
        if (texture is null || row is null)
            return;
        var corner = raster.Corner / raster.Scale;
        var size = new Vector2(raster.Width, raster.Height) / raster.Scale;
        DrawnArea = new(corner.X, corner.Y, size.X, size.Y);
        TextureArea = new(
            (row.UsedWidth + 1f) / texture.Width,
            (row.Y + 1f) / texture.Height,
            (float)raster.Width / texture.Width,
            (float)raster.Height / texture.Height
        );
    }
}
