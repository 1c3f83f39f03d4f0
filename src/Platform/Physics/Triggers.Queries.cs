namespace Tolvane.QV.Platform;

public static partial class Triggers
{
    /// <summary>All areas on a layer (none: on every layer) that touch a circle. Pass a list to use it again; it is emptied first.</summary>
    public static List<Collider> FindInCircle(
        Vector2 centre,
        float radius,
        string? layer = null,
        List<Collider>? results = null
    ) => Overlapping(Shape.Circle(centre, radius), layer, results);

    public static List<Collider> FindInBox(
        Vector2 centre,
        Vector2 size,
        float degrees = 0,
        string? layer = null,
        List<Collider>? results = null
    ) => Overlapping(Shape.Box(centre, size, degrees), layer, results);

    public static List<Collider> FindInCapsule(
        Vector2 centre,
        Vector2 size,
        float degrees = 0,
        string? layer = null,
        List<Collider>? results = null
    ) => Overlapping(Shape.Capsule(centre, size, degrees), layer, results);

    /// <summary>The first area that a ray meets, or the one at its start when its length is 0.</summary>
    public static Collider? RayCast(Vector2 from, Vector2 direction, float length, string? layer = null) =>
        RayCast(from, direction, length, layer, out _);

    public static Collider? RayCast(Vector2 from, Vector2 direction, float length, string? layer, out Vector2 point)
    {
        direction = direction == Vector2.Zero ? default : Vector2.Normalize(direction);
        if (direction == default)
            length = 0;
        Collider? first = null;
        foreach (var collider in all)
        {
            if (
                !IsOnLayer(layer, collider)
                || collider.Shape.GetRayDistance(from, direction, length) is not { } run
                || first is not null && run >= length
            )
                continue;
            first = collider;
            length = run;
        }
        point = from + direction * length;
        return first;
    }

    public static Collider? FindAt(Vector2 point, string? layer = null) => RayCast(point, default, 0, layer);

    static List<Collider> Overlapping(in Shape area, string? layer, List<Collider>? results)
    {
        results ??= [];
        results.Clear();
        foreach (var collider in all)
            if (IsOnLayer(layer, collider) && area.Overlaps(collider.Shape))
                results.Add(collider);
        return results;
    }

    static bool IsOnLayer(string? layer, Collider collider) => layer is null || collider.Node.Layer == layer;
}
