namespace Tolvane.QV.Platform;

/// <summary>
/// An area that detects when it touches other colliders, but doesn't push them away. The components of both nodes are
/// notified with <see cref="Component.OnTriggerEnter"/> and <see cref="Component.OnTriggerExit"/>. The area moves,
/// rotates and scales with its node.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>The colliders that currently touch this one.</summary>
    internal readonly List<Collider> Touching = [];

    /// <summary>The <see cref="Bounds"/> at the start of the current physics step.</summary>
    internal Rect StepBounds;

    /// <summary>The <see cref="Shape"/> at the start of the current physics step.</summary>
    internal Shape StepShape;
    internal bool IsRegistered;

    /// <summary>
    /// The centre of the collider's area in the node's own coordinates, where (0, 0) is the position of the node.
    /// </summary>
    public Vector2 Offset { get; set; }
    public string Tag => Node.Tag;

    /// <summary>
    /// The smallest rectangle with horizontal and vertical sides that contains the collider's area, in world units.
    /// </summary>
    public Rect Bounds => Shape.Bounds;

    /// <summary>
    /// Returns the point of the collider's area that is closest to the given point, in world units. If the given point
    /// is inside the area, returns it unchanged.
    /// </summary>
    public Vector2 GetClosestPoint(Vector2 point) => Shape.GetClosestPoint(point);

    /// <summary>The current shape of the collider in world units.</summary>
    internal Shape Shape
    {
        get
        {
            var world = Node.WorldTransform;
            Vector2 x = new(world.M11, world.M12);
            Vector2 y = new(world.M21, world.M22);
            float width = x.Length();
            float height = y.Length();
            return CreateShape(
                Vector2.Transform(Offset, world),
                width > 0 ? x / width : Vector2.UnitX,
                new(width, height)
            );
        }
    }

    /// <summary>
    /// Creates the shape of the collider in world units, based on its centre, the direction of its X axis and the scale
    /// of its node.
    /// </summary>
    /// <param name="xAxis">The direction of the X axis, with a length of 1.</param>
    private protected abstract Shape CreateShape(Vector2 centre, Vector2 xAxis, Vector2 scale);

    protected override void OnEnable() => Triggers.Add(this);

    protected override void OnDisable() => Triggers.Remove(this);
}

/// <summary>A circular area. If the node is scaled differently in both directions, the larger scale applies.</summary>
public sealed class CircleCollider(float radius) : Collider
{
    public float Radius { get; set; } = radius;

    private protected override Shape CreateShape(Vector2 centre, Vector2 xAxis, Vector2 scale) =>
        Shape.CreateCircle(centre, Radius * Math.Max(scale.X, scale.Y));
}

/// <summary>A rectangular area.</summary>
public sealed class BoxCollider(float width, float height) : Collider
{
    public Vector2 Size { get; set; } = new(width, height);

    private protected override Shape CreateShape(Vector2 centre, Vector2 xAxis, Vector2 scale) =>
        new(centre, Vector2.Abs(Size * scale) / 2, xAxis, 0);
}
