using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Tolvane.QV.Platform;

/// <summary>The painter that draws to the window.</summary>
public sealed partial class ScreenPainter : Painter, IDisposable
{
    static readonly Picture disc = Art.FromSvg(
        "disc",
        static () => """<circle cx="32" cy="32" r="32" fill="#FFFFFF"/>""",
        new(0, 0, 64, 64)
    );

    /// <summary>The border of <see cref="disc"/>, if it is used as a frame for areas with rounded corners.</summary>
    static readonly Insets discSlices = new(31);

    readonly GraphicsDevice device;
    readonly Atlas atlas;
    readonly GlyphCache glyphCache;
    readonly Batch batch;

    public ScreenPainter(GraphicsDevice device)
    {
        this.device = device;
        Art.Atlas = atlas = new(device);
        Art.GlyphCache = glyphCache = new(atlas);
        batch = new(device);
    }

    public void Dispose()
    {
        Art.Atlas = null;
        Art.GlyphCache = null;
        atlas.Dispose();
        batch.Dispose();
    }

    /// <summary>Whether all requested pictures are ready.</summary>
    public bool AllPicturesReady => atlas.IsIdle;

    /// <summary>The number of draw calls in the current frame.</summary>
    public int DrawCalls => batch.DrawCalls;

    /// <summary>Starts a frame by filling the window with a colour.</summary>
    public void Begin(Color background)
    {
        atlas.Update();
        device.Clear(new Xna.Color(background.R, background.G, background.B));
        batch.Begin();
        clips.Clear();
    }

    /// <summary>Finishes the frame. Call it before the window displays the frame.</summary>
    public void End() => batch.Flush();

    /// <summary>
    /// Returns the scale of a transformation. If it differs between the axes, returns the larger one.
    /// </summary>
    static float GetScale(in Matrix3x2 m) =>
        MathF.Sqrt(Math.Max(m.M11 * m.M11 + m.M12 * m.M12, m.M21 * m.M21 + m.M22 * m.M22));

    /// <summary>
    /// Returns a colour with its components multiplied by its alpha and by <see cref="Painter.Alpha"/>, as the textures
    /// require.
    /// </summary>
    Xna.Color Premultiply(Color c)
    {
        var alpha = Alpha * c.A / 255;
        return new((byte)(c.R * alpha), (byte)(c.G * alpha), (byte)(c.B * alpha), (byte)(255 * alpha));
    }

    public override void Draw(Picture picture, Rect to, Color tint, Rect? part = null)
    {
        var sourceArea = part is { } p
            ? new Rect(p.X * picture.Size.X, p.Y * picture.Size.Y, p.Width * picture.Size.X, p.Height * picture.Size.Y)
            : new(0, 0, picture.Size.X, picture.Size.Y);
        if (
            atlas.FindOrRequest(
                picture,
                GetScale(Transform),
                Math.Max(to.Width / sourceArea.Width, to.Height / sourceArea.Height)
            )
            is not { Sheet: not null } entry
        )
            return;
        DrawPicture(entry, Transform, sourceArea, SnapToPixels(to), Premultiply(tint), isWhole: part is null);
    }

    public override void Draw(Picture picture, in Matrix3x2 localTransform, Rect to, Color tint) =>
        DrawPicture(picture, localTransform, to, Premultiply(tint));

    public override void DrawGlow(Picture picture, in Matrix3x2 localTransform, Rect to, Color light) =>
        DrawPicture(picture, localTransform, to, Premultiply(light) with { A = 0 });

    /// <summary>Draws a whole picture, stretched to an area.</summary>
    void DrawPicture(Picture picture, in Matrix3x2 localTransform, in Rect to, Xna.Color color)
    {
        var transform = localTransform * Transform;
        float scaleX = to.Width / picture.Size.X;
        float scaleY = to.Height / picture.Size.Y;
        if (
            atlas.FindOrRequest(picture, GetScale(transform), Math.Max(scaleX, scaleY))
            is not { Sheet: { } sheet } entry
        )
            return;
        var area = entry.PageArea;
        batch.DrawQuad(
            sheet,
            transform,
            new(to.X + area.X * scaleX, to.Y + area.Y * scaleY, area.Width * scaleX, area.Height * scaleY),
            entry.TextureArea,
            color
        );
    }

    /// <summary>Draws a part of a picture, stretched to an area.</summary>
    /// <param name="sourceArea">The part of the picture, in units of the picture.</param>
    /// <param name="isWhole">Whether <paramref name="sourceArea"/> is the whole picture.</param>
    void DrawPicture(
        AtlasEntry entry,
        in Matrix3x2 localTransform,
        in Rect sourceArea,
        in Rect to,
        Xna.Color color,
        bool isWhole = false
    )
    {
        var area = entry.PageArea;
        float left = area.X;
        float top = area.Y;
        float right = area.Right;
        float bottom = area.Bottom;
        if (!isWhole)
        {
            left = Math.Max(left, sourceArea.X);
            top = Math.Max(top, sourceArea.Y);
            right = Math.Min(right, sourceArea.Right);
            bottom = Math.Min(bottom, sourceArea.Bottom);
            if (right <= left || bottom <= top)
                return;
        }
        float scaleX = to.Width / sourceArea.Width;
        float scaleY = to.Height / sourceArea.Height;
        float u = entry.TextureArea.Width / area.Width;
        float v = entry.TextureArea.Height / area.Height;
        batch.DrawQuad(
            entry.Sheet!,
            localTransform,
            new(
                to.X + (left - sourceArea.X) * scaleX,
                to.Y + (top - sourceArea.Y) * scaleY,
                (right - left) * scaleX,
                (bottom - top) * scaleY
            ),
            new(
                entry.TextureArea.X + (left - area.X) * u,
                entry.TextureArea.Y + (top - area.Y) * v,
                (right - left) * u,
                (bottom - top) * v
            ),
            color
        );
    }

    public override void DrawFrame(Picture picture, Rect to, Color tint, float borderScale = 1) =>
        DrawSliced(picture, picture.Slices ?? default, to, tint, borderScale);

    /// <summary>Draws a picture in nine parts, of which only the middle ones are stretched.</summary>
    /// <param name="slices">The distances of the cuts from the edges of the picture.</param>
    void DrawSliced(Picture picture, Insets slices, Rect to, Color tint, float borderScale)
    {
        // If the area is smaller than the border, shrink the border.
        borderScale = Math.Min(borderScale, Math.Min(to.Width / slices.Horizontal, to.Height / slices.Vertical));
        if (atlas.FindOrRequest(picture, GetScale(Transform), borderScale) is not { Sheet: not null } entry)
            return;
        var color = Premultiply(tint);
        to = SnapToPixels(to);
        ReadOnlySpan<float> x = [0, slices.Left, picture.Size.X - slices.Right, picture.Size.X];
        ReadOnlySpan<float> y = [0, slices.Top, picture.Size.Y - slices.Bottom, picture.Size.Y];
        ReadOnlySpan<float> toX =
        [
            to.X,
            to.X + slices.Left * borderScale,
            to.Right - slices.Right * borderScale,
            to.Right,
        ];
        ReadOnlySpan<float> toY =
        [
            to.Y,
            to.Y + slices.Top * borderScale,
            to.Bottom - slices.Bottom * borderScale,
            to.Bottom,
        ];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
            if (toX[column + 1] > toX[column] && toY[row + 1] > toY[row])
                DrawPicture(
                    entry,
                    Transform,
                    new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                    new(toX[column], toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]),
                    color
                );
    }

    /// <summary>
    /// Moves the edges of an area to whole pixels, so that they look sharp. Areas that are scaled or rotated are
    /// returned unchanged, since they would jitter during animations.
    /// </summary>
    Rect SnapToPixels(Rect r)
    {
        if (
            Transform is not { M12: 0, M21: 0 }
            || Transform.M11 != Transform.M22
            || Math.Abs(Transform.M11 / atlas.PixelsPerUnit - 1) > 0.01f
        )
            return r;
        float X(float x) => (MathF.Round(x * Transform.M11 + Transform.M31) - Transform.M31) / Transform.M11;
        float Y(float y) => (MathF.Round(y * Transform.M22 + Transform.M32) - Transform.M32) / Transform.M22;
        float left = X(r.X);
        float top = Y(r.Y);
        return new(left, top, X(r.Right) - left, Y(r.Bottom) - top);
    }

    public override void Fill(Rect area, Color color, float radius = 0)
    {
        radius = Math.Min(radius, Math.Min(area.Width, area.Height) / 2);
        if (radius > 0)
        {
            DrawSliced(disc, discSlices, area, color, radius / discSlices.Left);
            return;
        }
        var sheet = PlainSheet;
        batch.DrawQuad(sheet, Transform, area, new(sheet.WhitePoint.X, sheet.WhitePoint.Y, 0, 0), Premultiply(color));
    }

    /// <summary>The current texture if it has a white corner, or else another one that has.</summary>
    Sheet PlainSheet => batch.Sheet is { IsShared: true } current ? current : atlas.PlainSheet;

    public override void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners)
    {
        var entry = picture is null ? null : atlas.FindOrRequest(picture, GetScale(Transform), 1);
        if (picture is not null && entry?.Sheet is null)
            return;
        var sheet = entry?.Sheet ?? PlainSheet;
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            var a = corners[i];
            var b = corners[i + 1];
            var c = corners[i + 2];
            batch.DrawTriangle(
                sheet,
                ToScreen(a),
                ToScreen(b),
                ToScreen(c),
                ToTexture(a),
                ToTexture(b),
                ToTexture(c),
                Premultiply(a.Color),
                Premultiply(b.Color),
                Premultiply(c.Color)
            );
        }
        Vector2 ToScreen(in MeshVertex corner) => Vector2.Transform(corner.Position, Transform);
        Vector2 ToTexture(in MeshVertex corner)
        {
            if (entry is null)
                return sheet.WhitePoint;
            // U and V refer to the whole picture, but the texture contains only its non-empty part.
            var area = entry.PageArea;
            var texture = entry.TextureArea;
            float x = Math.Clamp((corner.U * picture!.Size.X - area.X) / area.Width, 0, 1);
            float y = Math.Clamp((corner.V * picture.Size.Y - area.Y) / area.Height, 0, 1);
            return new(texture.X + x * texture.Width, texture.Y + y * texture.Height);
        }
    }
}
