namespace Tolvane.QV.Platform;

/// <summary>Cells of one size, line by line. Without <see cref="Columns"/> as many stand side by side as there is room for.</summary>
public sealed class Grid : Widget
{
    public int Columns
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }
    public float Gap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Between the lines, when it differs from <see cref="Gap"/>.</summary>
    public float? RowGap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Spreads the cells over the whole width and stretches the children to their size.</summary>
    public bool StretchesCells
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>A cell that is left alone in the last line takes all of it.</summary>
    public bool WidensLast
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>Where the cells lie when there is room left: 0 left, 0.5 middle, 1 right.</summary>
    public float HorizontalAlign
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 0.5f;

    /// <summary>The words in it are of one size.</summary>
    public bool HasEqualTextSizes { get; init; }

    (int Count, int Columns, Vector2 Cell) CalculateCells(Vector2 room)
    {
        var share = Columns > 0 ? (room.X - Gap * (Columns - 1)) / Columns : room.X;
        var cell = Vector2.Zero;
        var count = 0;
        foreach (var child in All)
        {
            if (child is not Widget { Active: true } w)
                continue;
            cell = Vector2.Max(cell, w.GetDesiredSize(new(share, room.Y)));
            count++;
        }
        var columns =
            Columns > 0
                ? Columns
                : Math.Clamp((int)((room.X + Gap + 0.5f) / Math.Max(1, cell.X + Gap)), 1, Math.Max(1, count));
        if (StretchesCells)
            cell.X = (room.X - Gap * (columns - 1)) / columns;
        return (count, columns, cell);
    }

    protected override Vector2 Measure(Vector2 room)
    {
        var (count, columns, cell) = CalculateCells(room);
        var lines = (count + columns - 1) / columns;
        return lines == 0
            ? default
            : new(columns * (cell.X + Gap) - Gap, lines * (cell.Y + (RowGap ?? Gap)) - (RowGap ?? Gap));
    }

    protected override void ArrangeChildren()
    {
        var area = ContentArea;
        var (count, columns, cell) = CalculateCells(area.Size);
        var left = area.X + (area.Width - columns * (cell.X + Gap) + Gap) * HorizontalAlign;
        var i = 0;
        foreach (var child in All)
        {
            if (child is not Widget { Active: true } w)
                continue;
            var alone = WidensLast && i == count - 1 && i % columns == 0;
            var place = new Rect(
                left + i % columns * (cell.X + Gap),
                area.Y + i / columns * (cell.Y + (RowGap ?? Gap)),
                alone ? area.Width : cell.X,
                cell.Y
            );
            if (StretchesCells)
                w.Arrange(place);
            else
                PlaceChild(w, place, w.Anchor ?? new(0.5f, 0));
            i++;
        }
        if (HasEqualTextSizes)
            Label.EqualizeTextSizes(this);
    }
}
