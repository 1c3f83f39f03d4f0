namespace Tolvane.QV.Platform;

/// <summary>A widget that arranges its children in rows and columns of equal cells.</summary>
public sealed class Grid : Widget
{
    /// <summary>The number of columns, or 0 for as many as fit into the width.</summary>
    public int Columns
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>The distance between the cells in canvas units.</summary>
    public float Gap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>The vertical distance between the cells in canvas units, or null to use <see cref="Gap"/>.</summary>
    public float? RowGap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// Whether the cells are stretched to fill the width of the grid. Each child is then stretched to fill its cell.
    /// </summary>
    public bool StretchesCells
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Whether the last child fills the width of the grid if it is alone in its row.</summary>
    public bool WidensLastChild
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The horizontal alignment of the cells if they don't fill the width, from 0 for left to 1 for right.
    /// </summary>
    public float HorizontalAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>Whether all labels in the grid shrink to the same size if one of them doesn't fit.</summary>
    public bool HasEqualTextSizes { get; init; }

    /// <summary>Returns the number of visible children, the number of columns and the size of a cell.</summary>
    (int ChildCount, int ColumnCount, Vector2 CellSize) CalculateCells(Vector2 availableSize)
    {
        var columnWidth = Columns > 0 ? (availableSize.X - Gap * (Columns - 1)) / Columns : availableSize.X;
        var cell = Vector2.Zero;
        var count = 0;
        foreach (var child in ChildNodes)
        {
            if (child is not Widget { Active: true } w)
                continue;
            cell = Vector2.Max(cell, w.GetDesiredSize(new(columnWidth, availableSize.Y)));
            count++;
        }
        var columns =
            Columns > 0
                ? Columns
                : Math.Clamp((int)((availableSize.X + Gap + 0.5f) / Math.Max(1, cell.X + Gap)), 1, Math.Max(1, count));
        if (StretchesCells)
            cell.X = (availableSize.X - Gap * (columns - 1)) / columns;
        return (count, columns, cell);
    }

    protected override Vector2 Measure(Vector2 availableSize)
    {
        var (count, columns, cell) = CalculateCells(availableSize);
        var lines = (count + columns - 1) / columns;
        return lines == 0
            ? default
            : new(columns * (cell.X + Gap) - Gap, lines * (cell.Y + (RowGap ?? Gap)) - (RowGap ?? Gap));
    }

    protected override void ArrangeChildren()
    {
        var contentArea = ContentArea;
        var (count, columns, cell) = CalculateCells(contentArea.Size);
        var left = contentArea.X + (contentArea.Width - columns * (cell.X + Gap) + Gap) * HorizontalAlign;
        var i = 0;
        foreach (var child in ChildNodes)
        {
            if (child is not Widget { Active: true } w)
                continue;
            var fillsRow = WidensLastChild && i == count - 1 && i % columns == 0;
            var area = new Rect(
                left + i % columns * (cell.X + Gap),
                contentArea.Y + i / columns * (cell.Y + (RowGap ?? Gap)),
                fillsRow ? contentArea.Width : cell.X,
                cell.Y
            );
            if (StretchesCells)
                w.Arrange(area);
            else
                ArrangeChild(w, area, w.Anchor ?? new(0.5f, 0));
            i++;
        }
        if (HasEqualTextSizes)
            Label.EqualizeTextSizes(this);
    }
}
