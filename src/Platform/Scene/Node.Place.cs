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
                Moved();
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
                Moved();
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
                Moved();
            }
        }
    }
    public float Alpha { get; set; } = 1;
    public float Zoom
    {
        get => scale.X;
        set => Scale = new(value, value);
    }

    /// <summary>From the object's own coordinates to those of its space (see <see cref="Space"/>).</summary>
    public Matrix3x2 World
    {
        get
        {
            if (placed)
                return world;
            placed = true;
            return world = Parent is { } parent and not Space ? Local * parent.World : Local;
        }
    }
    public Vector2 WorldPosition
    {
        get => World.Translation;
        set =>
            Position =
                Parent is { } parent and not Space && Matrix3x2.Invert(parent.World, out var back)
                    ? Vector2.Transform(value, back)
                    : value;
    }

    protected virtual Matrix3x2 Local =>
        rotation == 0
            ? new(scale.X, 0, 0, scale.Y, position.X, position.Y)
            : Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateRotation(rotation * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(position);

    /// <summary>Call when something that <see cref="Local"/> depends on has changed.</summary>
    protected void Moved()
    {
        if (!placed)
            return;
        placed = false;
        for (var i = 0; i < children.Count; i++)
            children[i].Moved();
    }

    /// <summary>The space that the object lies in, or none outside a scene.</summary>
    public Space? InSpace => this as Space ?? Parent?.InSpace;

    public Vector2 OnScreen(Vector2 own) => Vector2.Transform(own, World * (InSpace?.ToScreen ?? Matrix3x2.Identity));
}
