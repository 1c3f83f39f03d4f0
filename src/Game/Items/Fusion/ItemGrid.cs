namespace Tolvane.QV.Items;

/// <summary>Things to choose from in small cells on a field, as high as a few lines; more are scrolled. Of thousands only those in sight have cells.</summary>
sealed class ItemGrid<T> : Widget
    where T : class
{
    const int Columns = 4;
    const float Picture = WeaponUICell.DefaultSize;
    const float RowHeight = 264;
    const float Gap = 4;

    readonly ScrollList<T> list;
    readonly int lines;

    /// <param name="dress">Shows all of an entry in a cell that may have shown another before.</param>
    public ItemGrid(int lines, Action<WeaponUICell, T> dress, Action<T>? clicked = null)
    {
        this.lines = lines;
        list = new(() => new ItemGridCell<T>(dress, clicked), new(0, RowHeight))
        {
            Columns = Columns,
            Gap = Gap,
            Padding = new(0, 18, 0, 14),
        };
        Width = 792;
        Add(new GroupBox { Padding = new(16, 0), Children = [list] });
    }

    public IReadOnlyList<T> Items
    {
        get => list.Items;
        set
        {
            list.Items = value;
            list.Offset = 0;
            Height =
                Math.Clamp((value.Count + Columns - 1) / Columns, 1, lines) * (RowHeight + Gap)
                + 16
                + (value.Count > lines * Columns ? Picture / 3 : 0);
        }
    }
    public IEnumerable<WeaponUICell> VisibleCells =>
        list.Cells.Cast<ItemGridCell<T>>().Select(static spot => spot.Cell);

    /// <summary>After something was chosen.</summary>
    public void UpdateCells() => list.RefreshCells();

    public void ScrollIntoView(T entry) => list.ScrollTo(list.Items.TakeWhile(other => other != entry).Count());
}

/// <summary>The place of an item in a list.</summary>
sealed class ItemGridCell<T> : Cell<T>
{
    readonly Action<WeaponUICell, T> fillCell;
    public readonly WeaponUICell Cell = new();
    T? shown;

    public ItemGridCell(Action<WeaponUICell, T> dress, Action<T>? clicked)
    {
        this.fillCell = dress;
        if (clicked is not null)
            Cell.Clicked = () => clicked(shown!);
        Add(Cell);
    }

    public override void Show(T entry) => fillCell(Cell, shown = entry);
}
