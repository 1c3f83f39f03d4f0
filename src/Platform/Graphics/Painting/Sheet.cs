using Microsoft.Xna.Framework.Graphics;
using Box = Microsoft.Xna.Framework.Rectangle;

namespace Tolvane.QV.Platform;

/// <summary>A texture that many pictures share. A large picture has one of its own.</summary>
sealed class Sheet : IDisposable
{
    const int WhiteSize = 4;

    public Sheet(GraphicsDevice device, int width, int height, bool shared)
    {
        Width = width;
        Height = height;
        Shared = shared;
        Texture = new(device, width, height);
        Shelves = new(width, height, shared ? WhiteSize : 0);
        // A white corner, so that plain areas need no other texture.
        if (shared)
            Write([.. Enumerable.Repeat(uint.MaxValue, WhiteSize * WhiteSize)], 0, 0, WhiteSize, WhiteSize);
    }

    public int Width { get; }
    public int Height { get; }
    public bool Shared { get; }
    public Texture2D Texture { get; }
    public Shelves Shelves { get; }

    /// <summary>The frame that last drew from it.</summary>
    public int LastUsed { get; set; }
    public int Bytes => Width * Height * 4;
    public Vector2 White => new(WhiteSize / 2f / Width, WhiteSize / 2f / Height);

    public void Write(uint[] pixels, int x, int y, int width, int height) =>
        Texture.SetData(0, new Box(x, y, width, height), pixels, 0, width * height);

    public void Dispose()
    {
        Shelves.DiscardAll();
        Texture.Dispose();
    }
}
