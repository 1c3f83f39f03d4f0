using Microsoft.Xna.Framework.Graphics;
using Vertex = Microsoft.Xna.Framework.Graphics.VertexPositionColorTexture;
using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

/// <summary>Collects quads and sends them to the graphics card whenever the texture changes.</summary>
sealed class Batch(GraphicsDevice device) : IDisposable
{
    /// <summary>What 16-bit indices can address.</summary>
    const int Most = short.MaxValue / 6;

    readonly Vertex[] vertices = new Vertex[Most * 4];
    readonly short[] indices = Indices();
    readonly SpriteEffect effect = new(device);
    int count;

    public Sheet? Sheet { get; private set; }
    /// <summary>How often the card was asked to draw in this frame.</summary>
    public int Calls { get; private set; }

    static short[] Indices()
    {
        var all = new short[Most * 6];
        for (var i = 0; i < Most; i++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 1, 3, 2];
            for (var k = 0; k < 6; k++) all[i * 6 + k] = (short)(i * 4 + corners[k]);
        }
        return all;
    }

    public void Begin()
    {
        (Calls, count, Sheet) = (0, 0, null);
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.SamplerStates[0] = SamplerState.LinearClamp;
    }

    /// <summary>Room for the four corners of a quad: upper left, upper right, lower left, lower right.</summary>
    Span<Vertex> Next(Sheet sheet)
    {
        if (sheet != Sheet || count == Most) Flush();
        Sheet = sheet;
        return vertices.AsSpan(count++ * 4, 4);
    }

    public void Quad(Sheet sheet, in Matrix3x2 place, in Rect to, in Rect texture, Xna.Color color)
    {
        var quad = Next(sheet);
        float x = to.X * place.M11 + to.Y * place.M21 + place.M31, y = to.X * place.M12 + to.Y * place.M22 + place.M32;
        float acrossX = to.Width * place.M11, acrossY = to.Width * place.M12, downX = to.Height * place.M21, downY = to.Height * place.M22;
        Set(ref quad[0], x, y, texture.X, texture.Y, color);
        Set(ref quad[1], x + acrossX, y + acrossY, texture.Right, texture.Y, color);
        Set(ref quad[2], x + downX, y + downY, texture.X, texture.Bottom, color);
        Set(ref quad[3], x + acrossX + downX, y + acrossY + downY, texture.Right, texture.Bottom, color);
    }
    /// <summary>A triangle is a quad whose last two corners fall together.</summary>
    public void Triangle(Sheet sheet, Vector2 a, Vector2 b, Vector2 c, Vector2 textureA, Vector2 textureB, Vector2 textureC, Xna.Color colorA, Xna.Color colorB, Xna.Color colorC)
    {
        var quad = Next(sheet);
        Set(ref quad[0], a.X, a.Y, textureA.X, textureA.Y, colorA);
        Set(ref quad[1], b.X, b.Y, textureB.X, textureB.Y, colorB);
        Set(ref quad[2], c.X, c.Y, textureC.X, textureC.Y, colorC);
        quad[3] = quad[2];
    }
    static void Set(ref Vertex vertex, float x, float y, float u, float v, Xna.Color color)
    {
        vertex.Position.X = x;
        vertex.Position.Y = y;
        vertex.Color = color;
        vertex.TextureCoordinate.X = u;
        vertex.TextureCoordinate.Y = v;
    }

    public void Flush()
    {
        if (count == 0) return;
        effect.CurrentTechnique.Passes[0].Apply();
        device.Textures[0] = Sheet!.Texture;
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, vertices, 0, count * 4, indices, 0, count * 2);
        Calls++;
        count = 0;
    }

    public void Dispose() => effect.Dispose();
}
