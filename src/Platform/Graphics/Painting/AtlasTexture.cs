using Microsoft.Xna.Framework.Graphics;
using Box = Microsoft.Xna.Framework.Rectangle;

namespace Tolvane.QV.Platform;

/// <summary>A texture on the graphics card. Most pictures share one, but each large picture has its own.</summary>
sealed class AtlasTexture : IDisposable
{
    /// <summary>The width and height of the white corner in pixels.</summary>
    const int WhiteSize = 4;

    public AtlasTexture(GraphicsDevice device, int width, int height, bool isShared)
    {
        Width = width;
        Height = height;
        IsShared = isShared;
        Texture = new(device, width, height);
        Rows = new(width, height, isShared ? WhiteSize : 0);
        // The white corner lets plain areas use the same texture as pictures, which saves draw calls.
        if (isShared)
            Write([.. Enumerable.Repeat(uint.MaxValue, WhiteSize * WhiteSize)], 0, 0, WhiteSize, WhiteSize);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>
    /// Whether the texture can contain several pictures. A shared texture also has a white corner, which is used to
    /// fill areas with a single colour.
    /// </summary>
    public bool IsShared { get; }
    public Texture2D Texture { get; }

    /// <summary>The rows of pictures into which the texture is divided.</summary>
    public TextureRows Rows { get; }

    /// <summary>The frame number at which the texture was last used.</summary>
    public int LastUsedFrame { get; set; }

    /// <summary>The size of the texture in memory, in bytes.</summary>
    public int SizeInBytes => Width * Height * 4;

    /// <summary>The centre of the white corner, as fractions of the texture's size.</summary>
    public Vector2 WhitePoint => new(WhiteSize / 2f / Width, WhiteSize / 2f / Height);

    /// <summary>
    /// Replaces an area of the texture with <paramref name="pixels"/>. The upper left corner of the area is at (x, y),
    /// and all sizes are in pixels.
    /// </summary>
    public void Write(uint[] pixels, int x, int y, int width, int height) =>
        Texture.SetData(0, new Box(x, y, width, height), pixels, 0, width * height);

    public void Dispose()
    {
        Rows.DiscardAll();
        Texture.Dispose();
    }
}
