namespace Tolvane.QV.Platform;

/// <summary>The base class for the cells of a <see cref="ScrollList{T}"/>.</summary>
public abstract class Cell<T> : Widget
{
    /// <summary>The index of the entry that the cell displays, or -1 if the cell must be updated.</summary>
    public int Index { get; internal set; } = -1;

    /// <summary>
    /// Displays an entry. Cells are reused, so set everything that the previous entry may have changed.
    /// </summary>
    public abstract void Show(T entry);
}

/// <summary>A scrollable list or grid for many entries. It creates only as many cells as are visible.</summary>
public sealed class ScrollList<T> : ScrollView
{
    /// <summary>The parent of the cells. The list arranges them itself.</summary>
    sealed class CellContainer : Widget
    {
        protected override void ArrangeChildren() { }
    }

    readonly Func<Cell<T>> createCell;
    readonly Vector2 cellSize;
    readonly bool isHorizontal;
    readonly CellContainer container = new();
    readonly Stack<Cell<T>> unusedCells = [];
    readonly List<Cell<T>> visibleCells = [];
    IReadOnlyList<T> items = [];

    /// <param name="createCell">Creates an empty cell.</param>
    /// <param name="cellSize">
    /// The width and height of a cell in canvas units. If the width is 0, the columns share the full width of the list.
    /// </param>
    /// <param name="isHorizontal">Whether the list is a single row that scrolls horizontally.</param>
    public ScrollList(Func<Cell<T>> createCell, Vector2 cellSize, bool isHorizontal = false)
        : base(isHorizontal)
    {
        this.createCell = createCell;
        this.cellSize = cellSize;
        this.isHorizontal = isHorizontal;
        Content = container;
    }

    /// <summary>The distance between the cells in canvas units.</summary>
    public float Gap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }

    /// <summary>
    /// The number of columns. Set it only for a list that scrolls vertically, because a horizontal one has a single
    /// row.
    /// </summary>
    public int Columns
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 1;

    /// <summary>The entries of the list. If you change the collection later, call <see cref="RefreshCells"/>.</summary>
    public IReadOnlyList<T> Items
    {
        get => items;
        set
        {
            items = value;
            RefreshCells();
        }
    }

    /// <summary>Updates all visible cells. Call it when the contents of <see cref="Items"/> have changed.</summary>
    public void RefreshCells()
    {
        foreach (var cell in visibleCells)
            cell.Index = -1;
        InvalidateLayout();
    }

    /// <summary>
    /// Scrolls to the entry with the given index, which starts at 0. Centres the entry if possible, and doesn't use an
    /// animation.
    /// </summary>
    public void ScrollTo(int index)
    {
        (Space as Canvas)?.UpdateLayout();
        Offset = Math.Clamp(
            index / Columns * LineDistance - (ViewLength - GetMainComponent(cellSize)) / 2,
            0,
            MaxOffset
        );
    }

    /// <summary>The cells that are currently visible, in no particular order.</summary>
    public IReadOnlyList<Cell<T>> Cells => visibleCells;

    /// <summary>
    /// The distance between the starts of adjacent rows, or of adjacent columns if the list scrolls horizontally.
    /// </summary>
    float LineDistance => GetMainComponent(cellSize) + Gap;
    int LineCount => (items.Count + Columns - 1) / Columns;
    float CellWidth => cellSize.X > 0 ? cellSize.X : (ContentArea.Width - Gap * (Columns - 1)) / Columns;

    float TotalLength => Math.Max(0, LineCount * LineDistance - Gap);

    protected override Vector2 Measure(Vector2 availableSize) =>
        isHorizontal
            ? new(Math.Min(availableSize.X, TotalLength), cellSize.Y)
            : new(availableSize.X, Math.Min(availableSize.Y, TotalLength));

    protected override void ArrangeChildren()
    {
        if (isHorizontal)
            container.Width = TotalLength;
        else
            container.Height = TotalLength;
        base.ArrangeChildren();
        ShowVisibleCells();
        foreach (var cell in visibleCells)
            Arrange(cell);
    }

    protected override void OnOffsetChanged(float offset)
    {
        base.OnOffsetChanged(offset);
        ShowVisibleCells();
    }

    void ShowVisibleCells()
    {
        if (ViewLength <= 0)
            return;
        var first = Math.Max(0, (int)(Offset / LineDistance)) * Columns;
        var last = Math.Min(items.Count, ((int)((Offset + ViewLength) / LineDistance) + 1) * Columns);
        for (var i = visibleCells.Count - 1; i >= 0; i--)
        {
            if (visibleCells[i].Index >= first && visibleCells[i].Index < last)
                continue;
            visibleCells[i].Active = false;
            unusedCells.Push(visibleCells[i]);
            visibleCells.RemoveAt(i);
        }
        for (var i = first; i < last; i++)
            if (!visibleCells.Exists(c => c.Index == i))
                Show(i);
    }

    void Show(int index)
    {
        if (!unusedCells.TryPop(out var cell))
            cell = container.Add(createCell());
        visibleCells.Add(cell);
        cell.Index = index;
        cell.Active = true;
        try
        {
            cell.Show(items[index]);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"Cannot show entry {index} in {cell.GetType().Name}: {e}");
        }
        Arrange(cell);
    }

    void Arrange(Cell<T> cell)
    {
        if (isHorizontal)
        {
            cell.Arrange(new(cell.Index * LineDistance, (ContentArea.Height - cellSize.Y) / 2, cellSize.X, cellSize.Y));
            return;
        }
        var left = (ContentArea.Width - Columns * (CellWidth + Gap) + Gap) / 2;
        cell.Arrange(
            new(
                left + cell.Index % Columns * (CellWidth + Gap),
                cell.Index / Columns * LineDistance,
                CellWidth,
                cellSize.Y
            )
        );
    }
}
