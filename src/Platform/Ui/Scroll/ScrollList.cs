namespace Tolvane.QV.Platform;

/// <summary>A cell of a <see cref="ScrollList{T}"/>. It is used again for other entries, so it must show all of each.</summary>
public abstract class Cell<T> : Widget
{
    public int Index { get; internal set; } = -1;
    public abstract void Show(T entry);
}

/// <summary>Thousands of entries with only as many cells as can be seen.</summary>
public sealed class ScrollList<T> : ScrollView
{
    /// <summary>Leaves the places of the cells to the list.</summary>
    sealed class Sheet : Widget
    {
        protected override void ArrangeChildren() { }
    }

    readonly Func<Cell<T>> make;
    readonly Vector2 cellSize;
    readonly bool across;
    readonly Sheet sheet = new();
    readonly Stack<Cell<T>> free = [];
    readonly List<Cell<T>> used = [];
    IReadOnlyList<T> items = [];

    /// <param name="cellSize">Width and height of a cell; a width of 0 fills the list.</param>
    /// <param name="across">In one line from left to right.</param>
    public ScrollList(Func<Cell<T>> make, Vector2 cellSize, bool across = false)
        : base(across)
    {
        this.make = make;
        this.cellSize = cellSize;
        this.across = across;
        Content = sheet;
    }

    public float Gap
    {
        get;
        set => SetLayoutProperty(ref field, value);
    }
    public int Columns
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = 1;
    public IReadOnlyList<T> Items
    {
        get => items;
        set
        {
            items = value;
            RefreshCells();
        }
    }

    /// <summary>Shows all entries anew, after some have changed.</summary>
    public void RefreshCells()
    {
        foreach (var cell in used)
            cell.Index = -1;
        InvalidateLayout();
    }

    public void ScrollTo(int index)
    {
        (Space as Canvas)?.UpdateLayout();
        Offset = Math.Clamp(index / Columns * Pitch - (ViewLength - Main(cellSize)) / 2, 0, MaxOffset);
    }

    public IReadOnlyList<Cell<T>> Cells => used;

    float Pitch => Main(cellSize) + Gap;
    int LineCount => (items.Count + Columns - 1) / Columns;
    float CellWidth => cellSize.X > 0 ? cellSize.X : (ContentArea.Width - Gap * (Columns - 1)) / Columns;

    float TotalLength => Math.Max(0, LineCount * Pitch - Gap);

    protected override Vector2 Measure(Vector2 room) =>
        across ? new(Math.Min(room.X, TotalLength), cellSize.Y) : new(room.X, Math.Min(room.Y, TotalLength));

    protected override void ArrangeChildren()
    {
        if (across)
            sheet.Width = TotalLength;
        else
            sheet.Height = TotalLength;
        base.ArrangeChildren();
        ShowVisibleCells();
        foreach (var cell in used)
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
        var first = Math.Max(0, (int)(Offset / Pitch)) * Columns;
        var last = Math.Min(items.Count, ((int)((Offset + ViewLength) / Pitch) + 1) * Columns);
        for (var i = used.Count - 1; i >= 0; i--)
        {
            if (used[i].Index >= first && used[i].Index < last)
                continue;
            used[i].Active = false;
            free.Push(used[i]);
            used.RemoveAt(i);
        }
        for (var i = first; i < last; i++)
            if (!used.Exists(c => c.Index == i))
                Show(i);
    }

    void Show(int index)
    {
        if (!free.TryPop(out var cell))
            cell = sheet.Add(make());
        used.Add(cell);
        cell.Index = index;
        cell.Active = true;
        try
        {
            cell.Show(items[index]);
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"{cell.GetType().Name} cannot show entry {index}: {e}");
        }
        Arrange(cell);
    }

    void Arrange(Cell<T> cell)
    {
        if (across)
        {
            cell.Arrange(new(cell.Index * Pitch, (ContentArea.Height - cellSize.Y) / 2, cellSize.X, cellSize.Y));
            return;
        }
        var left = (ContentArea.Width - Columns * (CellWidth + Gap) + Gap) / 2;
        cell.Arrange(
            new(left + cell.Index % Columns * (CellWidth + Gap), cell.Index / Columns * Pitch, CellWidth, cellSize.Y)
        );
    }
}
