namespace Tolvane.QV.Platform;

/// <summary>
/// A trigger area that moves, turns and grows with its object: nothing is pushed apart. Disabled ones are never found
/// or touched. Who touches whom is told to all components of both objects.
/// </summary>
public abstract class Collider : Component
{
    internal readonly List<Collider> Touching = [];
    internal Rect StepBounds;
    internal Shape StepShape;
    internal bool IsRegistered;

    public Vector2 Offset { get; set; }
    public string Tag => Node.Tag;

    /// <summary>The upright box around the area, in world units.</summary>
    public Rect Bounds => Shape.Bounds;

    /// <summary>The point itself when it lies inside.</summary>
    public Vector2 GetClosestPoint(Vector2 point) => Shape.GetClosestPoint(point);

    internal Shape Shape
    {
        get
        {
            var world = Node.WorldTransform;
            Vector2 x = new(world.M11, world.M12);
            Vector2 y = new(world.M21, world.M22);
            float width = x.Length();
            float height = y.Length();
            return Measure(Vector2.Transform(Offset, world), width > 0 ? x / width : Vector2.UnitX, new(width, height));
        }
    }
    private protected abstract Shape Measure(Vector2 centre, Vector2 axis, Vector2 scale);

    protected override void OnEnable() => Triggers.Add(this);

    protected override void OnDisable() => Triggers.Remove(this);
}

public sealed class CircleCollider(float radius) : Collider
{
    public float Radius { get; set; } = radius;

    private protected override Shape Measure(Vector2 centre, Vector2 axis, Vector2 scale) =>
        Shape.Circle(centre, Radius * Math.Max(scale.X, scale.Y));
}

public sealed class BoxCollider(float width, float height) : Collider
{
    public Vector2 Size { get; set; } = new(width, height);

    private protected override Shape Measure(Vector2 centre, Vector2 axis, Vector2 scale) =>
        new(centre, Vector2.Abs(Size * scale) / 2, axis, 0);
}
