namespace Tolvane.QV.Items;

/// <summary>Small item cells on a field, as high as a few lines; more are scrolled.</summary>
sealed class ItemGrid : Widget
{
    const float Cell = 152, Gap = 20, GapAcross = 42;
    const int Columns = 4;
    readonly Grid grid = new() { Columns = Columns, Gap = GapAcross, GapDown = Gap, Along = 0, Padding = new(4, 18, 4, 14) };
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
        grid.DestroyChildrenNow();
        foreach (var item in items)
        {
            var added = grid.Add(new WeaponUICell(Cell));
            added.SetItemData(item);
            added.Clicked = () => clicked(added);
        }
        var shown = Math.Clamp((items.Count + Columns - 1) / Columns, 1, lines);
        Height = shown * (Cell + Gap) + 16 + (items.Count > lines * Columns ? Cell / 3 : 0);
        scroll.Offset = 0;
    }
    public void Reveal(ItemModel item)
    {
        if (Cells.FirstOrDefault(cell => cell.curItems == item) is { } cell) scroll.Reveal(cell);
    }
}
