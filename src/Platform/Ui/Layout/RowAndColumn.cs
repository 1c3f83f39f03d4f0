namespace Tolvane.QV.Platform;

/// <summary>
/// The base class of <see cref="Row"/> and <see cref="Column"/>, which arrange their children one after another.
/// Children with <see cref="Widget.Grow"/> share the remaining space.
/// </summary>
/// <param name="isHorizontal">
/// Whether the children are arranged from left to right instead of from top to bottom.
/// </param>
public abstract class Line(bool isHorizontal) : Widget
{
    readonly List<(Widget Child, Vector2 Size)> childSizes = [];

    /// <summary>The distance between the children in canvas units.</summary>
    public float Gap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The position of the children if they don't fill the row or column, from 0 for the left or top to 1 for the right
    /// or bottom.
    /// </summary>
    public float MainAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>
    /// The vertical alignment of the children in a row, or their horizontal alignment in a column. 0 is the top or
    /// left, and 1 is the bottom or right. Null stretches the children to the full height or width.
    /// </summary>
    public float? CrossAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>Whether all labels in the row or column shrink to the same size if one of them doesn't fit.</summary>
    public bool HasEqualTextSizes { get; init; }

    /// <summary>Returns the component of a vector in the direction of the line: X for a row, Y for a column.</summary>
    float GetMainComponent(Vector2 vector) => isHorizontal ? vector.X : vector.Y;

    /// <summary>Returns the component of a vector perpendicular to the line: Y for a row, X for a column.</summary>
    float GetCrossComponent(Vector2 vector) => isHorizontal ? vector.Y : vector.X;

    Vector2 ToVector(float main, float cross) => isHorizontal ? new(main, cross) : new(cross, main);

    /// <summary>
    /// Stores the size of each child in <see cref="childSizes"/> and returns their total length, including the gaps. If
    /// <paramref name="fillsSpace"/> is true, children with <see cref="Widget.Grow"/> share the remaining space.
    /// </summary>
    float CalculateSizes(Vector2 availableSize, bool fillsSpace)
    {
        childSizes.Clear();
        float usedLength = 0;
        float totalGrow = 0;
        foreach (var child in ChildNodes)
        {
            if (child is not Widget { Active: true } w)
                continue;
            if (childSizes.Count > 0)
                usedLength += Gap;
            var grows = fillsSpace && w.Grow > 0;
            var size = grows
                ? default
                : w.GetDesiredSize(
                    ToVector(
                        Math.Max(0, GetMainComponent(availableSize) - usedLength),
                        GetCrossComponent(availableSize)
                    )
                );
            if (grows)
                totalGrow += w.Grow;
            usedLength += GetMainComponent(size);
            childSizes.Add((w, size));
        }
        if (totalGrow == 0)
            return usedLength;
        var remaining = Math.Max(0, GetMainComponent(availableSize) - usedLength);
        for (var i = 0; i < childSizes.Count; i++)
        {
            if (childSizes[i].Child is not { Grow: > 0 } w)
                continue;
            var main = remaining * w.Grow / totalGrow;
            childSizes[i] = (
                w,
                ToVector(main, GetCrossComponent(w.GetDesiredSize(ToVector(main, GetCrossComponent(availableSize)))))
            );
        }
        return usedLength + remaining;
    }

    // The available width is always limited, but the height may not be. So rows grow already here, columns only when
    // they are arranged.
    protected override Vector2 Measure(Vector2 availableSize)
    {
        var main = CalculateSizes(availableSize, fillsSpace: isHorizontal);
        var cross = 0f;
        foreach (var (_, size) in childSizes)
            cross = Math.Max(cross, GetCrossComponent(size));
        return ToVector(main, cross);
    }

    protected override void ArrangeChildren()
    {
        var area = ContentArea;
        var position = (GetMainComponent(area.Size) - CalculateSizes(area.Size, fillsSpace: true)) * MainAlign;
        foreach (var (child, size) in childSizes.ToArray())
        {
            var cross = CrossAlign is null ? GetCrossComponent(area.Size) : GetCrossComponent(size);
            var corner =
                area.MinCorner + ToVector(position, (GetCrossComponent(area.Size) - cross) * (CrossAlign ?? 0));
            var extent = ToVector(GetMainComponent(size), cross);
            child.Arrange(new(corner.X, corner.Y, extent.X, extent.Y));
            position += GetMainComponent(size) + Gap;
        }
        if (HasEqualTextSizes)
            Label.EqualizeTextSizes(this);
    }
}

/// <summary>A widget that arranges its children from left to right.</summary>
public sealed class Row() : Line(isHorizontal: true);

/// <summary>A widget that arranges its children from top to bottom.</summary>
public sealed class Column() : Line(isHorizontal: false);
