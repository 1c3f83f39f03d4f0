namespace Tolvane.QV.Items;

/// <summary>The list of the player's items, filtered by type and sorted.</summary>
public sealed class ListItemUIController : Widget
{
    const int Columns = 4;
    const float Gap = 20;
    const float TopPadding = 18;
    readonly ScrollList<ItemModel> list = new(static () => new ItemUI(), new(ItemUI.CellWidth, ItemUI.CellHeight))
    {
        Columns = Columns,
        Gap = Gap,
        Padding = new(0, TopPadding, 0, 0),
    };

    public ListItemUIController() => Add(list);

    public ItemType itemType { get; private set; } = ItemType.All;
    public ItemSortType itemSortType { get; private set; }

    public void Show(ItemType type)
    {
        itemType = type;
        LoadListItem();
        list.Offset = 0;
    }

    public void ReloadItem(ItemSortType order)
    {
        if (order == itemSortType)
            return;
        itemSortType = order;
        LoadListItem();
        list.Offset = 0;
    }

    public void LoadListItem() =>
        list.Items = ItemSorting.Sort(itemSortType, GetItems().Where(static item => item.numb > 0));

    /// <summary>
    /// Scrolls to the first item that the player should upgrade or fuse, or to the top of the list if that item is
    /// visible there. Does nothing if there is no such item.
    /// </summary>
    public void ScrollToSuggestedItem()
    {
        var index = list.Items.TakeWhile(static item => !CraftTabController.ShouldImprove(item)).Count();
        if (index == list.Items.Count)
            return;
        list.ScrollTo(0);
        if (!list.Cells.Any(cell => cell.Index == index))
            list.ScrollTo(index);
    }

    /// <summary>Draws empty cells after the last item, so that they fill the rest of the page.</summary>
    protected override void Paint(Painter painter)
    {
        var left = (Size.X - Columns * (ItemUI.CellWidth + Gap) + Gap) / 2;
        for (var i = list.Items.Count; ; i++)
        {
            var corner = new Vector2(
                left + i % Columns * (ItemUI.CellWidth + Gap),
                TopPadding + i / Columns * (ItemUI.CellHeight + Gap)
            );
            if (corner.Y + ItemUI.CellWidth > Size.Y)
                return;
            painter.Fill(new(corner.X, corner.Y - list.Offset, ItemUI.CellWidth, ItemUI.CellWidth), Palette.Sand, 46);
        }
    }

    /// <summary>
    /// Returns the player's items of the selected type. If all types are selected, materials are last.
    /// </summary>
    IEnumerable<ItemModel> GetItems() =>
        itemType == ItemType.All
            ? Owned.listItemAllModel.listItemModel.Concat(Owned.listItemMaterialModel.listItemModel)
            : Owned.GetItemsOfType(itemType).listItemModel;
}
