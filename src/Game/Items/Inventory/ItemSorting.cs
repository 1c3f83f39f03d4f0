namespace Tolvane.QV.Items;

/// <summary>Sorts items for lists, with the best ones first.</summary>
public static class ItemSorting
{
    public static List<ItemModel> Sort(ItemSortType order, IEnumerable<ItemModel> items) =>
        order switch
        {
            ItemSortType.LEVEL => [.. items.OrderByDescending(static item => item.level)],
            ItemSortType.RANK => [.. items.OrderByDescending(static item => item.evolutionLevel)],
            ItemSortType.TYPE =>
            [
                .. items
                    .OrderByDescending(static item => item.itemID)
                    .ThenByDescending(static item => item.evolutionLevel),
            ],
            _ => [.. items.OrderByDescending(static item => item.GetItemCP())],
        };
}
