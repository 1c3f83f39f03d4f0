namespace Tolvane.QV.Platform;

/// <summary>A picture in the game world.</summary>
public class Sprite : Node
{
    public Sprite(Picture? picture = null, float width = 1)
    {
        Picture = picture;
        Width = width;
    }

    public Picture? Picture { get; set; }

    /// <summary>The width of the picture in world units.</summary>
    public float Width { get; set; }

    /// <summary>The height of the picture in world units, or null to keep its proportions.</summary>
    public float? Height { get; set; }
    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// The point of the picture that is placed at the node's position, from (0, 0) in the upper left corner to (1, 1)
    /// in the lower right corner.
    /// </summary>
    public Vector2 Origin { get; set; } = new(0.5f, 0.5f);
    public bool IsMirrored { get; set; }

    /// <summary>
    /// The part of the picture to show, as fractions of its size, or null for the whole picture. See
    /// <see cref="Picture.GetFrameArea"/>.
    /// </summary>
    public Rect? SourceArea { get; set; }

    /// <summary>The width and height of the picture in world units.</summary>
    public Vector2 Size =>
        new(
            Width,
            Height
                ?? (
                    Picture is { Size.X: > 0 } p
                        ? Width * p.Size.Y / p.Size.X * (SourceArea is { } part ? part.Height / part.Width : 1)
                        : Width
                )
        );

    protected override void Paint(Painter painter)
    {
        if (Picture is null)
            return;
        // Turn the picture upright, because Y increases upwards in the world but downwards in pictures.
        painter.Transform = Matrix3x2.CreateScale(IsMirrored ? -1 : 1, -1) * painter.Transform;
        painter.Draw(Picture, new(-Size.X * Origin.X, -Size.Y * Origin.Y, Size.X, Size.Y), Tint, SourceArea);
    }
}
