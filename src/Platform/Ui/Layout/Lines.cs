namespace Tolvane.QV.Platform;

/// <summary>Puts its children one after another. Those with <see cref="Widget.Grow"/> share what the others leave.</summary>
public abstract class Line(bool across) : Widget
{
    readonly List<(Widget Child, Vector2 Size)> shares = [];

    public float Gap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Where the children lie when there is room left, along the line and across it: 0 start, 0.5 middle, 1 end.</summary>
    public float MainAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>None stretches the children.</summary>
    public float? CrossAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>The words in it are of one size.</summary>
    public bool HasEqualTextSizes { get; init; }

    float Main(Vector2 v) => across ? v.X : v.Y;

    float Cross(Vector2 v) => across ? v.Y : v.X;

    Vector2 ToVector(float main, float cross) => across ? new(main, cross) : new(cross, main);

    /// <summary>Works out all sizes and returns the length used. Without <paramref name="fill"/> nobody grows.</summary>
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

    // Widths are always bounded, heights are not: a column grows only in a given height.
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

public sealed class Row() : Line(across: true);

public sealed class Column() : Line(across: false);
