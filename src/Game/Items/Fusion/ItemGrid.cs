namespace Tolvane.QV.Items;

/// <summary>Small item cells on a field, each with its name and who carries such a thing, as high as a few lines; more are scrolled.</summary>
sealed class ItemGrid : Widget
{
    public const float Cell = 152;
    const float Gap = 20, GapAcross = 36, Words = 96;
    const int Columns = 4;
    readonly Grid grid = new() { Columns = Columns, Gap = GapAcross, GapDown = Gap, Along = 0, Padding = new(22, 18, 22, 14) };
    readonly ScrollView scroll;
    readonly int lines;

    public ItemGrid(int lines)
    {
        this.lines = lines;
        scroll = new() { Content = grid };
        Width = 792;
        Add(new Well { Padding = new(16, 0), Children = [scroll] });
    }

    public IEnumerable<WeaponUICell> Cells => grid.All.Cast<WeaponUICell>();

    public void Fill(IReadOnlyList<ItemModel> items, Action<WeaponUICell> clicked)
    {
        Show(items.Select(item =>
        {
            var cell = new WeaponUICell(Cell);
            cell.SetItemData(item);
            cell.Clicked = () => clicked(cell);
            return cell;
        }));
    }
    public void Show(IEnumerable<WeaponUICell> cells)
    {
        grid.DestroyChildrenNow();
        foreach (var cell in cells)
        {
            if (cell.curItems is { } item) (cell.Caption, cell.Note) = (item.name, item.itemType == ItemType.Material ? "" : item.characterType.ToString());
            grid.Add(cell);
        }
        var count = grid.All.Count;
        var shown = Math.Clamp((count + Columns - 1) / Columns, 1, lines);
        Height = shown * (Cell + Words + Gap) + 16 + (count > lines * Columns ? Cell / 3 : 0);
        scroll.Offset = 0;
    }
    public void Reveal(ItemModel item)
    {
        if (Cells.FirstOrDefault(cell => cell.curItems == item) is { } cell) scroll.Reveal(cell);
    }
}
