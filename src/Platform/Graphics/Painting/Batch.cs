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

    /// <summary>The texture of the shapes that haven't been drawn yet.</summary>
    public Sheet? Sheet { get; private set; }

    /// <summary>The number of draw calls in the current frame.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Returns the indices that divide each quad into two triangles.</summary>
    static short[] CreateIndices()
    {
        var all = new short[MaxQuads * 6];
        for (var i = 0; i < MaxQuads; i++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 1, 3, 2];
            for (var k = 0; k < 6; k++)
                all[i * 6 + k] = (short)(i * 4 + corners[k]);
        }
        return all;
    }

    /// <summary>Starts a new frame.</summary>
    public void Begin()
    {
        DrawCalls = 0;
        count = 0;
        Sheet = null;
        ClipArea = null;
        FadeEdges.Clear();
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = SamplerState.LinearClamp;
    }

    /// <summary>
    /// Adds a quad and returns its corners to be filled in: upper left, upper right, lower left, lower right.
    /// </summary>
    Span<Vertex> AddQuad(Sheet sheet)
    {
        if (sheet != Sheet || count == MaxQuads)
            Flush();
        Sheet = sheet;
        return vertices.AsSpan(count++ * 4, 4);
    }

    /// <summary>Draws a rectangular part of a texture.</summary>
    /// <param name="place">The transformation from the coordinates of <paramref name="to"/> to window pixels.</param>
    /// <param name="texture">The part of the texture, from 0 to 1.</param>
    public void DrawQuad(Sheet sheet, in Matrix3x2 place, in Rect to, in Rect texture, Xna.Color color)
    {
        var quad = AddQuad(sheet);
        float x = to.X * place.M11 + to.Y * place.M21 + place.M31;
        float y = to.X * place.M12 + to.Y * place.M22 + place.M32;
        float acrossX = to.Width * place.M11;
        float acrossY = to.Width * place.M12;
        float downX = to.Height * place.M21;
        float downY = to.Height * place.M22;
        SetVertex(ref quad[0], x, y, texture.X, texture.Y, color);
        SetVertex(ref quad[1], x + acrossX, y + acrossY, texture.Right, texture.Y, color);
        SetVertex(ref quad[2], x + downX, y + downY, texture.X, texture.Bottom, color);
        SetVertex(ref quad[3], x + acrossX + downX, y + acrossY + downY, texture.Right, texture.Bottom, color);
        if (ClipArea is { } cut)
            ClipLastQuad([quad[0], quad[1], quad[3], quad[2]], cut);
    }

    /// <summary>Draws a triangle. It is stored as a quad whose last two corners are equal.</summary>
    public void DrawTriangle(
        Sheet sheet,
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
        var quad = AddQuad(sheet);
        SetVertex(ref quad[0], a.X, a.Y, textureA.X, textureA.Y, colorA);
        SetVertex(ref quad[1], b.X, b.Y, textureB.X, textureB.Y, colorB);
        SetVertex(ref quad[2], c.X, c.Y, textureC.X, textureC.Y, colorC);
        quad[3] = quad[2];
        if (ClipArea is { } cut)
            ClipLastQuad([quad[0], quad[1], quad[2]], cut);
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
    /// Replaces the last quad by its visible part. The graphics card could clip it, too, but would need a separate draw
    /// call for each clip area.
    /// </summary>
    /// <param name="form">The corners of the last shape, in order along its edge.</param>
    void ClipLastQuad(ReadOnlySpan<Vertex> form, in Rect cut)
    {
        Span<float> past = stackalloc float[MaxCorners];
        Span<Vertex> left = stackalloc Vertex[MaxCorners];
        form.CopyTo(left);
        var corners = form.Length;
        for (var side = 0; side < 4; side++)
        {
            var all = true;
            for (var i = 0; i < corners; i++)
            {
                var at = left[i].Position;
                past[i] = side switch
                {
                    0 => at.X - cut.X,
                    1 => cut.Right - at.X,
                    2 => at.Y - cut.Y,
                    _ => cut.Bottom - at.Y,
                };
                all &= past[i] >= 0;
            }
            if (!all)
                corners = ClipPolygon(left, corners, past);
        }
        count--;
        foreach (var seam in FadeEdges)
            corners = DrawFadingPart(seam, left, corners);
        AddPolygon(left[..corners]);
    }

    /// <summary>
    /// Draws the part of a shape that is within a fading strip. The shape keeps the rest, and its new number of corners
    /// is returned.
    /// </summary>
    int DrawFadingPart(in FadeEdge seam, Span<Vertex> form, int corners)
    {
        Span<float> within = stackalloc float[MaxCorners];
        var none = true;
        for (var i = 0; i < corners; i++)
        {
            within[i] = 1 - seam.GetOpacity(form[i].Position);
            none &= within[i] <= 0;
        }
        if (none)
            return corners;
        Span<Vertex> faded = stackalloc Vertex[MaxCorners];
        form.CopyTo(faded);
        faded = faded[..ClipPolygon(faded, corners, within)];
        foreach (ref var corner in faded)
            corner.Color *= Math.Clamp(seam.GetOpacity(corner.Position), 0, 1);
        AddPolygon(faded);
        for (var i = 0; i < corners; i++)
            within[i] = -within[i];
        return ClipPolygon(form, corners, within);
    }

    /// <summary>Removes the part of a polygon on one side of a line, and returns the new number of corners.</summary>
    /// <param name="past">The distance of each corner from the line, which is negative on the side to remove.</param>
    static int ClipPolygon(Span<Vertex> form, int corners, ReadOnlySpan<float> past)
    {
        Span<Vertex> next = stackalloc Vertex[MaxCorners];
        var kept = 0;
        for (var i = 0; i < corners; i++)
        {
            var k = (i + 1) % corners;
            if (past[i] >= 0)
                next[kept++] = form[i];
            if (past[i] >= 0 != past[k] >= 0)
                next[kept++] = Interpolate(form[i], form[k], past[i] / (past[i] - past[k]));
        }
        next[..kept].CopyTo(form);
        return kept;
    }

    /// <summary>Adds a convex polygon, divided into quads that share its first corner.</summary>
    void AddPolygon(ReadOnlySpan<Vertex> form)
    {
        for (var i = 1; i + 1 < form.Length; i += 2)
        {
            var quad = AddQuad(Sheet!);
            quad[0] = form[i];
            quad[1] = form[0];
            quad[2] = form[i + 1];
            quad[3] = form[Math.Min(i + 2, form.Length - 1)];
        }
    }

    /// <summary>Returns the interpolated vertex between two others.</summary>
    static Vertex Interpolate(in Vertex a, in Vertex b, float part) =>
        new(
            Xna.Vector3.Lerp(a.Position, b.Position, part),
            Xna.Color.Lerp(a.Color, b.Color, part),
            Xna.Vector2.Lerp(a.TextureCoordinate, b.TextureCoordinate, part)
        );

    /// <summary>Draws all collected shapes.</summary>
    public void Flush()
    {
        if (count == 0)
            return;
        effect.CurrentTechnique.Passes[0].Apply();
        device.Textures[0] = Sheet!.Texture;
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, vertices, 0, count * 4, indices, 0, count * 2);
        DrawCalls++;
        count = 0;
    }

    public void Dispose() => effect.Dispose();
}
