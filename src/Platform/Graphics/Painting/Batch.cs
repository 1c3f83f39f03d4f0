using Microsoft.Xna.Framework.Graphics;
using Vertex = Microsoft.Xna.Framework.Graphics.VertexPositionColorTexture;
using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

/// <summary>
/// A batch of shapes that use the same texture, so that the graphics card can draw them with a single call.
/// </summary>
sealed class Batch(GraphicsDevice device) : IDisposable
{
    /// <summary>The maximum number of quads per draw call. Indices have 16 bits.</summary>
    const int MaxQuads = short.MaxValue / 6;

    /// <summary>
    /// The maximum number of corners after clipping. A shape starts with up to four, and each edge that cuts it adds at
    /// most one.
    /// </summary>
    const int MaxCorners = 12;

    readonly Vertex[] vertices = new Vertex[MaxQuads * 4];
    readonly short[] indices = CreateIndices();
    readonly SpriteEffect effect = new(device);
    int count;

    /// <summary>The area outside which nothing is drawn, in window pixels, or null for the whole window.</summary>
    public Rect? ClipArea { get; set; }

    /// <summary>The edges at which shapes fade out.</summary>
    public List<FadeEdge> FadeEdges { get; } = [];

    /// <summary>
    /// The texture that is used by the shapes collected so far, or null if there are none in this frame.
    /// </summary>
    public AtlasTexture? Texture { get; private set; }

    /// <summary>The number of draw calls in the current frame.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Returns the vertex indices for drawing quads, each as two triangles.</summary>
    static short[] CreateIndices()
    {
        var result = new short[MaxQuads * 6];
        for (var i = 0; i < MaxQuads; i++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 1, 3, 2];
            for (var k = 0; k < 6; k++)
                result[i * 6 + k] = (short)(i * 4 + corners[k]);
        }
        return result;
    }

    /// <summary>
    /// Removes all collected shapes and clip areas, and prepares the graphics card. Call it at the start of each frame.
    /// </summary>
    public void Begin()
    {
        DrawCalls = 0;
        count = 0;
        Texture = null;
        ClipArea = null;
        FadeEdges.Clear();
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = SamplerState.LinearClamp;
    }

    /// <summary>
    /// Adds a quad, which is a shape with four corners, and returns these corners. The caller must fill them in, in the
    /// order upper left, upper right, lower left, lower right.
    /// </summary>
    Span<Vertex> AddQuad(AtlasTexture texture)
    {
        if (texture != Texture || count == MaxQuads)
            Flush();
        Texture = texture;
        return vertices.AsSpan(count++ * 4, 4);
    }

    /// <summary>
    /// Draws a part of a texture in an area. <paramref name="transform"/> converts the coordinates of
    /// <paramref name="area"/> to window pixels. <paramref name="textureArea"/> contains fractions of the texture's
    /// size.
    /// </summary>
    public void DrawQuad(
        AtlasTexture texture,
        in Matrix3x2 transform,
        in Rect area,
        in Rect textureArea,
        Xna.Color color
    )
    {
        var quad = AddQuad(texture);
        float x = area.X * transform.M11 + area.Y * transform.M21 + transform.M31;
        float y = area.X * transform.M12 + area.Y * transform.M22 + transform.M32;
        float acrossX = area.Width * transform.M11;
        float acrossY = area.Width * transform.M12;
        float downX = area.Height * transform.M21;
        float downY = area.Height * transform.M22;
        SetVertex(ref quad[0], x, y, textureArea.X, textureArea.Y, color);
        SetVertex(ref quad[1], x + acrossX, y + acrossY, textureArea.Right, textureArea.Y, color);
        SetVertex(ref quad[2], x + downX, y + downY, textureArea.X, textureArea.Bottom, color);
        SetVertex(ref quad[3], x + acrossX + downX, y + acrossY + downY, textureArea.Right, textureArea.Bottom, color);
        if (ClipArea is { } clipArea)
            ClipLastQuad([quad[0], quad[1], quad[3], quad[2]], clipArea);
    }

    /// <summary>
    /// Draws a triangle with the corners a, b and c, in window pixels. Each corner has a position in the texture, from
    /// 0 to 1, and a colour.
    /// </summary>
    public void DrawTriangle(
        AtlasTexture texture,
        Vector2 a,
        Vector2 b,
        Vector2 c,
        Vector2 textureA,
        Vector2 textureB,
        Vector2 textureC,
        Xna.Color colorA,
        Xna.Color colorB,
        Xna.Color colorC
    )
    {
        // The triangle is stored as a quad whose last two corners are equal.
        var quad = AddQuad(texture);
        SetVertex(ref quad[0], a.X, a.Y, textureA.X, textureA.Y, colorA);
        SetVertex(ref quad[1], b.X, b.Y, textureB.X, textureB.Y, colorB);
        SetVertex(ref quad[2], c.X, c.Y, textureC.X, textureC.Y, colorC);
        quad[3] = quad[2];
        if (ClipArea is { } clipArea)
            ClipLastQuad([quad[0], quad[1], quad[2]], clipArea);
    }

    static void SetVertex(ref Vertex vertex, float x, float y, float u, float v, Xna.Color color)
    {
        vertex.Position.X = x;
        vertex.Position.Y = y;
        vertex.Color = color;
        vertex.TextureCoordinate.X = u;
        vertex.TextureCoordinate.Y = v;
    }

    /// <summary>
    /// Replaces the quad that was added last by its part inside <paramref name="clipArea"/>. <paramref name="polygon"/>
    /// contains the corners of the quad, in order along its edge.
    /// </summary>
    void ClipLastQuad(ReadOnlySpan<Vertex> polygon, in Rect clipArea)
    {
        // Clip the shape here. The graphics card would need a separate draw call for each clip area.
        Span<float> distances = stackalloc float[MaxCorners];
        Span<Vertex> visiblePart = stackalloc Vertex[MaxCorners];
        polygon.CopyTo(visiblePart);
        var cornerCount = polygon.Length;
        for (var side = 0; side < 4; side++)
        {
            var isInside = true;
            for (var i = 0; i < cornerCount; i++)
            {
                var position = visiblePart[i].Position;
                distances[i] = side switch
                {
                    0 => position.X - clipArea.X,
                    1 => clipArea.Right - position.X,
                    2 => position.Y - clipArea.Y,
                    _ => clipArea.Bottom - position.Y,
                };
                isInside &= distances[i] >= 0;
            }
            if (!isInside)
                cornerCount = ClipPolygon(visiblePart, cornerCount, distances);
        }
        count--;
        foreach (var edge in FadeEdges)
            cornerCount = DrawFadingPart(edge, visiblePart, cornerCount);
        AddPolygon(visiblePart[..cornerCount]);
    }

    /// <summary>
    /// Draws the part of a polygon that fades out at an edge, and removes it from <paramref name="polygon"/>. Returns
    /// the new number of corners, or 0 if nothing is left.
    /// </summary>
    int DrawFadingPart(in FadeEdge edge, Span<Vertex> polygon, int cornerCount)
    {
        Span<float> distances = stackalloc float[MaxCorners];
        var isFullyVisible = true;
        for (var i = 0; i < cornerCount; i++)
        {
            distances[i] = 1 - edge.GetOpacity(polygon[i].Position);
            isFullyVisible &= distances[i] <= 0;
        }
        if (isFullyVisible)
            return cornerCount;
        Span<Vertex> fadedPart = stackalloc Vertex[MaxCorners];
        polygon.CopyTo(fadedPart);
        fadedPart = fadedPart[..ClipPolygon(fadedPart, cornerCount, distances)];
        foreach (ref var corner in fadedPart)
            corner.Color *= Math.Clamp(edge.GetOpacity(corner.Position), 0, 1);
        AddPolygon(fadedPart);
        for (var i = 0; i < cornerCount; i++)
            distances[i] = -distances[i];
        return ClipPolygon(polygon, cornerCount, distances);
    }

    /// <summary>
    /// Removes the part of a polygon on one side of a line. Returns the new number of corners, or 0 if nothing is left.
    /// <paramref name="distances"/> contains the distance of each corner from the line, which is negative on the side
    /// to remove.
    /// </summary>
    static int ClipPolygon(Span<Vertex> polygon, int cornerCount, ReadOnlySpan<float> distances)
    {
        Span<Vertex> clipped = stackalloc Vertex[MaxCorners];
        var clippedCount = 0;
        for (var i = 0; i < cornerCount; i++)
        {
            var k = (i + 1) % cornerCount;
            if (distances[i] >= 0)
                clipped[clippedCount++] = polygon[i];
            if (distances[i] >= 0 != distances[k] >= 0)
                clipped[clippedCount++] = Interpolate(
                    polygon[i],
                    polygon[k],
                    distances[i] / (distances[i] - distances[k])
                );
        }
        clipped[..clippedCount].CopyTo(polygon);
        return clippedCount;
    }

    /// <summary>Adds a convex polygon, which is divided into quads that share its first corner.</summary>
    void AddPolygon(ReadOnlySpan<Vertex> polygon)
    {
        for (var i = 1; i + 1 < polygon.Length; i += 2)
        {
            var quad = AddQuad(Texture!);
            quad[0] = polygon[i];
            quad[1] = polygon[0];
            quad[2] = polygon[i + 1];
            quad[3] = polygon[Math.Min(i + 2, polygon.Length - 1)];
        }
    }

    /// <summary>
    /// Returns a vertex between two others. It equals <paramref name="a"/> if <paramref name="fraction"/> is 0, and
    /// <paramref name="b"/> if it is 1.
    /// </summary>
    static Vertex Interpolate(in Vertex a, in Vertex b, float fraction) =>
        new(
            Xna.Vector3.Lerp(a.Position, b.Position, fraction),
            Xna.Color.Lerp(a.Color, b.Color, fraction),
            Xna.Vector2.Lerp(a.TextureCoordinate, b.TextureCoordinate, fraction)
        );

    /// <summary>Draws all shapes that have been collected, with a single draw call.</summary>
    public void Flush()
    {
        if (count == 0)
            return;
        effect.CurrentTechnique.Passes[0].Apply();
        device.Textures[0] = Texture!.Texture;
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, vertices, 0, count * 4, indices, 0, count * 2);
        DrawCalls++;
        count = 0;
    }

    public void Dispose() => effect.Dispose();
}
