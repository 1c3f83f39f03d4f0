namespace Tolvane.QV.Platform;

/// <summary>
/// The base class of <see cref="Row"/> and <see cref="Column"/>, which arrange their children one after another.
/// Children with <see cref="Widget.Grow"/> share the remaining space.
/// </summary>
/// <param name="across">Whether the children are arranged from left to right instead of from top to bottom.</param>
public abstract class Line(bool across) : Widget
{
    readonly List<(Widget Child, Vector2 Size)> shares = [];

    /// <summary>The distance between the children in canvas units.</summary>
    public float Gap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The alignment of the children along the line if they don't fill it, from 0 for the start to 1 for the end.
    /// </summary>
    public float MainAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>
    /// The alignment of the children across the line, from 0 for the top or left to 1 for the bottom or right. Null
    /// stretches them to the full height or width.
    /// </summary>
    public float? CrossAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>Whether all labels in the line shrink to the same size if one of them doesn't fit.</summary>
    public bool HasEqualTextSizes { get; init; }

    /// <summary>Returns the component of a vector along the line.</summary>
    float Main(Vector2 v) => across ? v.X : v.Y;

    /// <summary>Returns the component of a vector across the line.</summary>
    float Cross(Vector2 v) => across ? v.Y : v.X;

    Vector2 ToVector(float main, float cross) => across ? new(main, cross) : new(cross, main);

    /// <summary>Calculates the size of each child and returns their total length, including the gaps.</summary>
    /// <param name="fill">Whether children with <see cref="Widget.Grow"/> share the remaining space.</param>
    float Share(Vector2 room, bool fill)
    {
        shares.Clear();
        float used = 0;
        float grow = 0;
        foreach (var child in All)
        {
            if (child is not Widget { Active: true } w)
                continue;
            if (shares.Count > 0)
                used += Gap;
            var waits = fill && w.Grow > 0;
            var size = waits ? default : w.GetDesiredSize(ToVector(Math.Max(0, Main(room) - used), Cross(room)));
            if (waits)
                grow += w.Grow;
            used += Main(size);
            shares.Add((w, size));
        }
        if (grow == 0)
            return used;
        var left = Math.Max(0, Main(room) - used);
        for (var i = 0; i < shares.Count; i++)
        {
            if (shares[i].Child is not { Grow: > 0 } w)
                continue;
            var main = left * w.Grow / grow;
            shares[i] = (w, ToVector(main, Cross(w.GetDesiredSize(ToVector(main, Cross(room))))));
        }
        return used + left;
    }

    // The available width is always limited, but the height may not be. So rows grow already here, columns only when
    // they are arranged.
    protected override Vector2 Measure(Vector2 room)
    {
        var main = Share(room, fill: across);
        var cross = 0f;
        foreach (var (_, size) in shares)
            cross = Math.Max(cross, Cross(size));
        return ToVector(main, cross);
    }

    protected override void ArrangeChildren()
    {
        var area = ContentArea;
        var at = (Main(area.Size) - Share(area.Size, fill: true)) * MainAlign;
        foreach (var (child, size) in shares.ToArray())
        {
            var cross = CrossAlign is null ? Cross(area.Size) : Cross(size);
            var corner = area.Corner + ToVector(at, (Cross(area.Size) - cross) * (CrossAlign ?? 0));
            var extent = ToVector(Main(size), cross);
            child.Arrange(new(corner.X, corner.Y, extent.X, extent.Y));
            at += Main(size) + Gap;
        }
        if (HasEqualTextSizes)
            Label.EqualizeTextSizes(this);
    }
}

/// <summary>A widget that arranges its children from left to right.</summary>
public sealed class Row() : Line(across: true);

/// <summary>A widget that arranges its children from top to bottom.</summary>
public sealed class Column() : Line(across: false);
