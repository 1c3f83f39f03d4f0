namespace Tolvane.QV.Platform;

public static partial class Triggers
{
    /// <summary>Returns all colliders that touch a circle.</summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    /// <param name="results">A list to use for the result instead of a new one. It is cleared first.</param>
    public static List<Collider> FindInCircle(
        Vector2 centre,
        float radius,
        string? layer = null,
        List<Collider>? results = null
    ) => FindOverlapping(Shape.CreateCircle(centre, radius), layer, results);

    /// <summary>Returns all colliders that touch a box.</summary>
    /// <param name="degrees">The rotation of the box.</param>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    /// <param name="results">A list to use for the result instead of a new one. It is cleared first.</param>
    public static List<Collider> FindInBox(
        Vector2 centre,
        Vector2 size,
        float degrees = 0,
        string? layer = null,
        List<Collider>? results = null
    ) => FindOverlapping(Shape.CreateBox(centre, size, degrees), layer, results);

    /// <summary>
    /// Returns all colliders that touch a capsule, whose round ends are at the ends of the longer side.
    /// </summary>
    /// <param name="degrees">The rotation of the capsule.</param>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    /// <param name="results">A list to use for the result instead of a new one. It is cleared first.</param>
    public static List<Collider> FindInCapsule(
        Vector2 centre,
        Vector2 size,
        float degrees = 0,
        string? layer = null,
        List<Collider>? results = null
    ) => FindOverlapping(Shape.CreateCapsule(centre, size, degrees), layer, results);

    /// <summary>Returns the first collider that a ray meets, or null.</summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    public static Collider? RayCast(Vector2 from, Vector2 direction, float length, string? layer = null) =>
        RayCast(from, direction, length, layer, out _);

    /// <summary>Returns the first collider that a ray meets, or null.</summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    /// <param name="point">
    /// The point at which the ray meets the collider, or the end of the ray if there is none.
    /// </param>
    public static Collider? RayCast(Vector2 from, Vector2 direction, float length, string? layer, out Vector2 point)
    {
        direction = direction == Vector2.Zero ? default : Vector2.Normalize(direction);
        if (direction == default)
            length = 0;
        Collider? closest = null;
        foreach (var collider in colliders)
        {
            if (
                !IsOnLayer(layer, collider)
                || collider.Shape.GetRayDistance(from, direction, length) is not { } distance
                || closest is not null && distance >= length
            )
                continue;
            closest = collider;
            length = distance;
        }
        point = from + direction * length;
        return closest;
    }

    /// <summary>Returns a collider at the given point, or null.</summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    public static Collider? FindAt(Vector2 point, string? layer = null) => RayCast(point, default, 0, layer);

    static List<Collider> FindOverlapping(in Shape area, string? layer, List<Collider>? results)
    {
        results ??= [];
        results.Clear();
        foreach (var collider in colliders)
            if (IsOnLayer(layer, collider) && area.Overlaps(collider.Shape))
                results.Add(collider);
        return results;
    }

    static bool IsOnLayer(string? layer, Collider collider) => layer is null || collider.Node.Layer == layer;
}
