namespace Tolvane.QV.Platform;

/// <summary>A picture in the world, standing on its position or centred on it.</summary>
public class Sprite : Node
{
    public Sprite(Picture? picture = null, float width = 1)
    {
        Picture = picture;
        Width = width;
    }

    public Picture? Picture { get; set; }

    /// <summary>World units; the height follows the picture unless <see cref="Height"/> is set.</summary>
    public float Width { get; set; }
    public float? Height { get; set; }
    public Color Tint { get; set; } = Color.White;

    /// <summary>The point of the picture that lies on the position: 0, 0 upper left, 1, 1 lower right.</summary>
    public Vector2 Origin { get; set; } = new(0.5f, 0.5f);
    public bool Mirrored { get; set; }

    /// <summary>Which part of the picture is shown, for pictures that hold several frames.</summary>
    public Rect? SourceArea { get; set; }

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
        // The world counts upwards, pictures downwards.
        painter.Transform = Matrix3x2.CreateScale(Mirrored ? -1 : 1, -1) * painter.Transform;
        painter.Draw(Picture, new(-Size.X * Origin.X, -Size.Y * Origin.Y, Size.X, Size.Y), Tint, SourceArea);
    }
}
