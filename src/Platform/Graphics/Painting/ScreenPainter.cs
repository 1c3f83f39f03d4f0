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

    /// <summary>Starts a new frame and fills the window with the background colour.</summary>
    public void Begin(Color backgroundColor)
    {
        atlas.Update();
        device.Clear(new Xna.Color(backgroundColor.R, backgroundColor.G, backgroundColor.B));
        batch.Begin();
        clips.Clear();
    }

    /// <summary>
    /// Draws all shapes that haven't been sent to the graphics card yet. Call it at the end of each frame, before the
    /// window displays it.
    /// </summary>
    public void End() => batch.Flush();

    /// <summary>
    /// Returns the factor by which a transformation enlarges shapes. If it differs between the axes, returns the larger
    /// one.
    /// </summary>
    static float GetScale(in Matrix3x2 transform) =>
        MathF.Sqrt(
            Math.Max(
                transform.M11 * transform.M11 + transform.M12 * transform.M12,
                transform.M21 * transform.M21 + transform.M22 * transform.M22
            )
        );

    /// <summary>
    /// Returns a colour with its components multiplied by its alpha and by <see cref="Painter.Alpha"/>, as the graphics
    /// card requires.
    /// </summary>
    Xna.Color Premultiply(Color color)
    {
        var alpha = Alpha * color.A / 255;
        return new((byte)(color.R * alpha), (byte)(color.G * alpha), (byte)(color.B * alpha), (byte)(255 * alpha));
    }

    public override void Draw(Picture picture, Rect targetArea, Color tint, Rect? sourceArea = null)
    {
        var partArea = sourceArea is { } p
            ? new Rect(p.X * picture.Size.X, p.Y * picture.Size.Y, p.Width * picture.Size.X, p.Height * picture.Size.Y)
            : new(0, 0, picture.Size.X, picture.Size.Y);
        if (
            atlas.FindOrRequest(
                picture,
                GetScale(Transform),
                Math.Max(targetArea.Width / partArea.Width, targetArea.Height / partArea.Height)
            )
            is not { Texture: not null } entry
        )
            return;
        DrawPicture(
            entry,
            Transform,
            partArea,
            SnapToPixels(targetArea),
            Premultiply(tint),
            isWholePicture: sourceArea is null
        );
    }

    public override void Draw(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color tint) =>
        DrawPicture(picture, localTransform, targetArea, Premultiply(tint));

    public override void DrawGlow(Picture picture, in Matrix3x2 localTransform, Rect targetArea, Color lightColor) =>
        DrawPicture(picture, localTransform, targetArea, Premultiply(lightColor) with { A = 0 });

    /// <summary>
    /// Draws a picture that is first stretched to <paramref name="targetArea"/> and then transformed by
    /// <paramref name="localTransform"/>.
    /// </summary>
    void DrawPicture(Picture picture, in Matrix3x2 localTransform, in Rect targetArea, Xna.Color color)
    {
        var transform = localTransform * Transform;
        float scaleX = targetArea.Width / picture.Size.X;
        float scaleY = targetArea.Height / picture.Size.Y;
        if (
            atlas.FindOrRequest(picture, GetScale(transform), Math.Max(scaleX, scaleY))
            is not { Texture: { } texture } entry
        )
            return;
        var area = entry.DrawnArea;
        batch.DrawQuad(
            texture,
            transform,
            new(
                targetArea.X + area.X * scaleX,
                targetArea.Y + area.Y * scaleY,
                area.Width * scaleX,
                area.Height * scaleY
            ),
            entry.TextureArea,
            color
        );
    }

    /// <summary>
    /// Draws the part of a picture inside <paramref name="sourceArea"/>, stretched to <paramref name="targetArea"/>.
    /// <paramref name="sourceArea"/> is in units of the picture. Set <paramref name="isWholePicture"/> if it covers the
    /// whole picture.
    /// </summary>
    void DrawPicture(
        AtlasEntry entry,
        in Matrix3x2 localTransform,
        in Rect sourceArea,
        in Rect targetArea,
        Xna.Color color,
        bool isWholePicture = false
    )
    {
        var area = entry.DrawnArea;
        float left = area.X;
        float top = area.Y;
        float right = area.Right;
        float bottom = area.Bottom;
        if (!isWholePicture)
        {
            left = Math.Max(left, sourceArea.X);
            top = Math.Max(top, sourceArea.Y);
            right = Math.Min(right, sourceArea.Right);
            bottom = Math.Min(bottom, sourceArea.Bottom);
            if (right <= left || bottom <= top)
                return;
        }
        float scaleX = targetArea.Width / sourceArea.Width;
        float scaleY = targetArea.Height / sourceArea.Height;
        float u = entry.TextureArea.Width / area.Width;
        float v = entry.TextureArea.Height / area.Height;
        batch.DrawQuad(
            entry.Texture!,
            localTransform,
            new(
                targetArea.X + (left - sourceArea.X) * scaleX,
                targetArea.Y + (top - sourceArea.Y) * scaleY,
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

    public override void DrawFrame(Picture picture, Rect targetArea, Color tint, float borderScale = 1) =>
        DrawSliced(picture, picture.FrameBorder ?? default, targetArea, tint, borderScale);

    /// <summary>
    /// Draws a picture as a frame whose border keeps its thickness, multiplied by <paramref name="borderScale"/>.
    /// <paramref name="border"/> is the width of the border on each side, in units of the picture.
    /// </summary>
    void DrawSliced(Picture picture, Insets border, Rect targetArea, Color tint, float borderScale)
    {
        // If the area is smaller than the border, shrink the border.
        borderScale = Math.Min(
            borderScale,
            Math.Min(targetArea.Width / border.Horizontal, targetArea.Height / border.Vertical)
        );
        if (atlas.FindOrRequest(picture, GetScale(Transform), borderScale) is not { Texture: not null } entry)
            return;
        var color = Premultiply(tint);
        targetArea = SnapToPixels(targetArea);
        ReadOnlySpan<float> x = [0, border.Left, picture.Size.X - border.Right, picture.Size.X];
        ReadOnlySpan<float> y = [0, border.Top, picture.Size.Y - border.Bottom, picture.Size.Y];
        ReadOnlySpan<float> targetX =
        [
            targetArea.X,
            targetArea.X + border.Left * borderScale,
            targetArea.Right - border.Right * borderScale,
            targetArea.Right,
        ];
        ReadOnlySpan<float> targetY =
        [
            targetArea.Y,
            targetArea.Y + border.Top * borderScale,
            targetArea.Bottom - border.Bottom * borderScale,
            targetArea.Bottom,
        ];
        for (var row = 0; row < 3; row++)
        for (var column = 0; column < 3; column++)
            if (targetX[column + 1] > targetX[column] && targetY[row + 1] > targetY[row])
                DrawPicture(
                    entry,
                    Transform,
                    new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                    new(
                        targetX[column],
                        targetY[row],
                        targetX[column + 1] - targetX[column],
                        targetY[row + 1] - targetY[row]
                    ),
                    color
                );
    }

    /// <summary>
    /// Returns an area whose edges are rounded to whole pixels, so that they look sharp. Returns the area unchanged
    /// while an animation scales or rotates it, because it would jitter.
    /// </summary>
    Rect SnapToPixels(Rect area)
    {
        if (
            Transform is not { M12: 0, M21: 0 }
            || Transform.M11 != Transform.M22
            || Math.Abs(Transform.M11 / atlas.PixelsPerUnit - 1) > 0.01f
        )
            return area;
        float X(float x) => (MathF.Round(x * Transform.M11 + Transform.M31) - Transform.M31) / Transform.M11;
        float Y(float y) => (MathF.Round(y * Transform.M22 + Transform.M32) - Transform.M32) / Transform.M22;
        float left = X(area.X);
        float top = Y(area.Y);
        return new(left, top, X(area.Right) - left, Y(area.Bottom) - top);
    }

    public override void Fill(Rect area, Color color, float cornerRadius = 0)
    {
        cornerRadius = Math.Min(cornerRadius, Math.Min(area.Width, area.Height) / 2);
        if (cornerRadius > 0)
        {
            DrawSliced(disc, discSlices, area, color, cornerRadius / discSlices.Left);
            return;
        }
        var texture = TextureWithWhiteCorner;
        batch.DrawQuad(
            texture,
            Transform,
            area,
            new(texture.WhitePoint.X, texture.WhitePoint.Y, 0, 0),
            Premultiply(color)
        );
    }

    /// <summary>
    /// A texture with a white corner, which is used to fill areas with a single colour. If possible, this is the
    /// current texture, because changing it requires another draw call.
    /// </summary>
    AtlasTexture TextureWithWhiteCorner =>
        batch.Texture is { IsShared: true } current ? current : atlas.TextureWithWhiteCorner;

    public override void DrawMesh(Picture? picture, ReadOnlySpan<MeshVertex> corners)
    {
        var entry = picture is null ? null : atlas.FindOrRequest(picture, GetScale(Transform), 1);
        if (picture is not null && entry?.Texture is null)
            return;
        var texture = entry?.Texture ?? TextureWithWhiteCorner;
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            var a = corners[i];
            var b = corners[i + 1];
            var c = corners[i + 2];
            batch.DrawTriangle(
                texture,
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
                return texture.WhitePoint;
            // U and V refer to the whole picture, but the texture contains only its non-empty part.
            var area = entry.DrawnArea;
            var textureArea = entry.TextureArea;
            float x = Math.Clamp((corner.U * picture!.Size.X - area.X) / area.Width, 0, 1);
            float y = Math.Clamp((corner.V * picture.Size.Y - area.Y) / area.Height, 0, 1);
            return new(textureArea.X + x * textureArea.Width, textureArea.Y + y * textureArea.Height);
        }
    }
}
