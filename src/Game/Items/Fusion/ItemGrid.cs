namespace Tolvane.QV.Items;

/// <summary>
/// A grid of items to select from. It is only as high as its content up to a number of rows, and then scrolls. Only
/// visible items have cells, so it can show thousands.
/// </summary>
sealed class ItemGrid<T> : Widget
    where T : class
{
    const int Columns = 4;
    const float PictureSize = WeaponUICell.DefaultSize;
    const float RowHeight = 264;
    const float Gap = 4;

    readonly ScrollList<T> list;
    readonly int maxLines;

    /// <summary>Creates an empty grid.</summary>
    /// <param name="maxRows">The maximum number of visible rows.</param>
    /// <param name="fillCell">
    /// Shows an entry in a cell. Cells are reused, so it must set everything that differs between entries.
    /// </param>
    /// <param name="onClicked">Called with the entry that was clicked.</param>
    public ItemGrid(int maxRows, Action<WeaponUICell, T> fillCell, Action<T>? onClicked = null)
    {
        this.maxLines = maxRows;
        list = new(() => new ItemGridCell<T>(fillCell, onClicked), new(0, RowHeight))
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
                Math.Clamp((value.Count + Columns - 1) / Columns, 1, maxLines) * (RowHeight + Gap)
                + 16
                + (value.Count > maxLines * Columns ? PictureSize / 3 : 0);
        }
    }
    public IEnumerable<WeaponUICell> VisibleCells =>
        list.Cells.Cast<ItemGridCell<T>>().Select(static cell => cell.Cell);

    /// <summary>Updates all visible cells, for example after the player has selected an item.</summary>
    public void UpdateCells() => list.RefreshCells();

    public void ScrollIntoView(T entry) => list.ScrollTo(list.Items.TakeWhile(other => other != entry).Count());
}

/// <summary>A reusable cell of a list of items.</summary>
sealed class ItemGridCell<T> : Cell<T>
{
    readonly Action<WeaponUICell, T> fillCell;
    public readonly WeaponUICell Cell = new();
    T? shown;

    public ItemGridCell(Action<WeaponUICell, T> fillCell, Action<T>? clicked)
    {
        this.fillCell = fillCell;
        if (clicked is not null)
            Cell.Clicked = () => clicked(shown!);
        Add(Cell);
    }

    public override void Show(T entry) => fillCell(Cell, shown = entry);
}
