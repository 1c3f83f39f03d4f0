namespace Tolvane.QV.Platform;

public partial class Node
{
    Vector2 position;
    Vector2 scale = Vector2.One;
    float rotation;
    Matrix3x2 world;
    bool placed;

    /// <summary>Place relative to the parent. World spaces count upwards, canvases downwards.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            if (position != value)
            {
                position = value;
                InvalidateTransform();
            }
        }
    }
    public Vector2 Scale
    {
        get => scale;
        set
        {
            if (scale != value)
            {
                scale = value;
                InvalidateTransform();
            }
        }
    }

    /// <summary>Degrees from the x towards the y axis.</summary>
    public float Rotation
    {
        get => rotation;
        set
        {
            if (rotation != value)
            {
                rotation = value;
                InvalidateTransform();
            }
        }
    }
    public float Alpha { get; set; } = 1;
    public float UniformScale
    {
        get => scale.X;
        set => Scale = new(value, value);
    }

    /// <summary>From the object's own coordinates to those of its space (see <see cref="CoordinateSpace"/>).</summary>
    public Matrix3x2 WorldTransform
    {
        get
        {
            if (placed)
                return world;
            placed = true;
            return world = Parent is { } parent and not CoordinateSpace
                ? LocalTransform * parent.WorldTransform
                : LocalTransform;
        }
    }
    public Vector2 WorldPosition
    {
        get => WorldTransform.Translation;
        set =>
            Position =
                Parent is { } parent and not CoordinateSpace && Matrix3x2.Invert(parent.WorldTransform, out var back)
                    ? Vector2.Transform(value, back)
                    : value;
    }

    protected virtual Matrix3x2 LocalTransform =>
        rotation == 0
            ? new(scale.X, 0, 0, scale.Y, position.X, position.Y)
            : Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateRotation(rotation * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(position);

    /// <summary>Call when something that <see cref="LocalTransform"/> depends on has changed.</summary>
    protected void InvalidateTransform()
    {
        if (!placed)
            return;
        placed = false;
        for (var i = 0; i < children.Count; i++)
            children[i].InvalidateTransform();
    }

    /// <summary>The space that the object lies in, or none outside a scene.</summary>
    public CoordinateSpace? Space => this as CoordinateSpace ?? Parent?.Space;

    public Vector2 PointToScreen(Vector2 own) =>
        Vector2.Transform(own, WorldTransform * (Space?.ScreenTransform ?? Matrix3x2.Identity));
}
