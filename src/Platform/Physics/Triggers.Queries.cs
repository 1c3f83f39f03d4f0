namespace Tolvane.QV.Platform;

public static partial class Triggers
{
    /// <summary>
    /// Returns all colliders that touch a circle in the game world. Searches the given layer, or all layers if it is
    /// null. If <paramref name="results"/> is given, fills and returns that list instead of a new one.
    /// </summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    public static List<Collider> FindInCircle(
        Vector2 centre,
        float radius,
        string? layer = null,
        List<Collider>? results = null
    ) => FindOverlapping(Shape.CreateCircle(centre, radius), layer, results);

    /// <summary>
    /// Returns all colliders that touch a box in the game world. Searches the given layer, or all layers if it is null.
    /// If <paramref name="results"/> is given, fills and returns that list instead of a new one.
    /// </summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    public static List<Collider> FindInBox(
        Vector2 centre,
        Vector2 size,
        float anticlockwiseDegrees = 0,
        string? layer = null,
        List<Collider>? results = null
    ) => FindOverlapping(Shape.CreateBox(centre, size, anticlockwiseDegrees), layer, results);

    /// <summary>
    /// Returns all colliders that touch a capsule, which is a box with a semicircle at each end of its longer side.
    /// Searches the given layer, or all layers if it is null. If <paramref name="results"/> is given, fills and returns
    /// that list instead of a new one.
    /// </summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    public static List<Collider> FindInCapsule(
        Vector2 centre,
        Vector2 size,
        float anticlockwiseDegrees = 0,
        string? layer = null,
        List<Collider>? results = null
    ) => FindOverlapping(Shape.CreateCapsule(centre, size, anticlockwiseDegrees), layer, results);

    /// <summary>
    /// Returns the first collider that a ray from <paramref name="origin"/> meets within
    /// <paramref name="maxDistance"/>, or null if there is none. Searches the given layer, or all layers if it is null.
    /// </summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    public static Collider? RayCast(Vector2 origin, Vector2 direction, float maxDistance, string? layer = null) =>
        RayCast(origin, direction, maxDistance, layer, out _);

    /// <summary>
    /// Returns the first collider that a ray from <paramref name="origin"/> meets within
    /// <paramref name="maxDistance"/>, or null if there is none. Searches the given layer, or all layers if it is null.
    /// <paramref name="hitPoint"/> is the point where the ray meets the collider, or the end of the ray if there is
    /// none.
    /// </summary>
    /// <param name="layer">The <see cref="Node.Layer"/> to search, or null for all layers.</param>
    public static Collider? RayCast(
        Vector2 origin,
        Vector2 direction,
        float maxDistance,
        string? layer,
        out Vector2 hitPoint
    )
    {
        direction = direction == Vector2.Zero ? default : Vector2.Normalize(direction);
        if (direction == default)
            maxDistance = 0;
        Collider? closest = null;
        foreach (var collider in colliders)
        {
            if (
                !IsOnLayer(layer, collider)
                || collider.Shape.GetRayDistance(origin, direction, maxDistance) is not { } distance
                || (closest is not null && distance >= maxDistance)
            )
                continue;
            closest = collider;
            maxDistance = distance;
        }
        hitPoint = origin + direction * maxDistance;
        return closest;
    }

    /// <summary>
    /// Returns a collider whose area contains the given point in the game world, or null if there is none. Searches the
    /// given layer, or all layers if it is null.
    /// </summary>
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
