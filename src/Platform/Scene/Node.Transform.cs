namespace Tolvane.QV.Platform;

public partial class Node
{
    Vector2 position;
    Vector2 scale = Vector2.One;
    float rotation;
    Matrix3x2 worldTransform;
    bool isTransformCurrent;

    /// <summary>
    /// The position relative to the parent node. Y increases upwards in the game world and downwards on a canvas.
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

    /// <summary>The rotation in degrees, anticlockwise in the game world and clockwise on a canvas.</summary>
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

    /// <summary>The opacity of the node and its children, from 0 (invisible) to 1 (opaque).</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>
    /// The scale factor for both width and height, where 1 is the original size. If <see cref="Scale"/> contains two
    /// different factors, returns the one for the width.
    /// </summary>
    public float UniformScale
    {
        get => scale.X;
        set => Scale = new(value, value);
    }

    /// <summary>
    /// The transform from the node's own coordinates to those of the game world or canvas that contains it.
    /// </summary>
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

    /// <summary>
    /// The position in the game world, or on the canvas that contains the node. Unlike <see cref="Position"/>, it isn't
    /// relative to the parent.
    /// </summary>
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
    /// Discards the cached <see cref="WorldTransform"/>, so that it is calculated again. Call this when a value that
    /// <see cref="LocalTransform"/> uses has changed.
    /// </summary>
    protected void InvalidateTransform()
    {
        if (!isTransformCurrent)
            return;
        isTransformCurrent = false;
        for (var i = 0; i < children.Count; i++)
            children[i].InvalidateTransform();
    }

    /// <summary>
    /// The camera or canvas that contains the node, or null if there is none. For a camera or canvas, the node itself.
    /// </summary>
    public CoordinateSpace? Space => this as CoordinateSpace ?? Parent?.Space;

    /// <summary>Converts a point from the node's own coordinates to a position in window pixels.</summary>
    public Vector2 PointToScreen(Vector2 point) =>
        Vector2.Transform(point, WorldTransform * (Space?.ScreenTransform ?? Matrix3x2.Identity));
}
