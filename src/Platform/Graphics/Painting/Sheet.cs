using Microsoft.Xna.Framework.Graphics;
using Box = Microsoft.Xna.Framework.Rectangle;

namespace Tolvane.QV.Platform;

/// <summary>A texture that many pictures share. They stand on shelves, each about as high as its pictures.</summary>
sealed class Sheet : IDisposable
{
    sealed record Shelf(int Y, int Height) { public int Used; }

    const int WhiteSize = 4;
    readonly List<Shelf> shelves = [];
    int filled;

    public Sheet(GraphicsDevice device, int width, int height, bool shared)
    {
        (Width, Height, Shared) = (width, height, shared);
        Texture = new(device, width, height);
        if (!shared) return;
        // A white corner, so that plain areas need no other texture.
        Place(WhiteSize, WhiteSize, out var x, out var y);
        Write([.. Enumerable.Repeat(uint.MaxValue, WhiteSize * WhiteSize)], x, y, WhiteSize, WhiteSize);
    }

    public int Width { get; }
    public int Height { get; }
    public bool Shared { get; }
    public Texture2D Texture { get; }
    public bool Dropped { get; private set; }
    /// <summary>The frame that last drew from it.</summary>
    public int LastUsed { get; set; }
    public int Bytes => Width * Height * 4;
    public float White => WhiteSize / 2f / Width;

    public bool Place(int width, int height, out int x, out int y)
    {
        (x, y) = (0, 0);
        var shelf = shelves.Find(s => s.Used + width <= Width && s.Height >= height && s.Height <= height * 1.3f + 8);
        if (shelf is null)
        {
            var rounded = (height + 7) / 8 * 8;
            if (width > Width || filled + rounded > Height) return false;
            shelves.Add(shelf = new(filled, rounded));
            filled += rounded;
        }
        (x, y) = (shelf.Used, shelf.Y);
        shelf.Used += width;
        return true;
    }
    public void Write(uint[] pixels, int x, int y, int width, int height) => Texture.SetData(0, new Box(x, y, width, height), pixels, 0, width * height);

    public void Dispose()
    {
        Dropped = true;
        Texture.Dispose();
    }
}
