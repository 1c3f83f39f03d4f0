namespace Tolvane.QV.Platform;

public partial class Node
{
    Vector2 position;
    Vector2 scale = Vector2.One;
    float rotation;
    Matrix3x2 worldTransform;
    bool isTransformCurrent;

    /// <summary>
    /// The position relative to the parent. Y increases upwards in the world and downwards on a canvas.
    /// </summary>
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

    /// <summary>The rotation in degrees, anticlockwise in the world and clockwise on a canvas.</summary>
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

    /// <summary>The opacity from 0 to 1. It also applies to the children.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The scale of both axes, for nodes that keep their proportions.</summary>
    public float UniformScale
    {
        get => scale.X;
        set => Scale = new(value, value);
    }

    /// <summary>The transform from the node's own coordinates to those of its <see cref="CoordinateSpace"/>.</summary>
    public Matrix3x2 WorldTransform
    {
        get
        {
            if (isTransformCurrent)
                return worldTransform;
            isTransformCurrent = true;
            return worldTransform = Parent is { } parent and not CoordinateSpace
                ? LocalTransform * parent.WorldTransform
                : LocalTransform;
        }
    }

    /// <summary>The position in the coordinates of the node's <see cref="CoordinateSpace"/>.</summary>
    public Vector2 WorldPosition
    {
        get => WorldTransform.Translation;
        set =>
            Position =
                Parent is { } parent and not CoordinateSpace && Matrix3x2.Invert(parent.WorldTransform, out var inverse)
                    ? Vector2.Transform(value, inverse)
                    : value;
    }

    /// <summary>The transform from the node's own coordinates to those of its parent.</summary>
    protected virtual Matrix3x2 LocalTransform =>
        rotation == 0
            ? new(scale.X, 0, 0, scale.Y, position.X, position.Y)
            : Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateRotation(rotation * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(position);

    /// <summary>
    /// Discards the cached <see cref="WorldTransform"/>. Call it when a value that <see cref="LocalTransform"/> uses
    /// has changed.
    /// </summary>
    protected void InvalidateTransform()
    {
        if (!isTransformCurrent)
            return;
        isTransformCurrent = false;
        for (var i = 0; i < children.Count; i++)
            children[i].InvalidateTransform();
    }

    /// <summary>The coordinate space to which the node belongs, or null if it isn't part of one.</summary>
    public CoordinateSpace? Space => this as CoordinateSpace ?? Parent?.Space;

    /// <summary>Converts a point from the node's own coordinates to window pixels.</summary>
    public Vector2 PointToScreen(Vector2 point) =>
        Vector2.Transform(point, WorldTransform * (Space?.ScreenTransform ?? Matrix3x2.Identity));
}
