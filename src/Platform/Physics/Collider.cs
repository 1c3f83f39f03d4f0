using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>A trigger area: nothing is pushed apart. Disabled ones are never found or touched.</summary>
public abstract class Collider : Component
{
    public Vector2 Offset { get; set; }
    public Vector2 Centre => Vector2.Transform(Offset, Node.World);
    public string Tag => Node.Tag;
    /// <summary>The upright box around the area, in world units.</summary>
    public abstract Rect Bounds { get; }

    protected override void OnEnable() => Triggers.Add(this);
    protected override void OnDisable() => Triggers.Remove(this);
}
public sealed class CircleCollider(float radius) : Collider
{
    public float Radius { get; set; } = radius;
    public override Rect Bounds => Rect.Around(Centre, new(Radius * 2, Radius * 2));
}
public sealed class BoxCollider(float width, float height) : Collider
{
    public Vector2 Size { get; set; } = new(width, height);
    public override Rect Bounds => Rect.Around(Centre, Size);
}
