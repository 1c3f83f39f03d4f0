using System.Globalization;

namespace Tolvane.QV.Items;

/// <summary>The player's items of one kind in the chosen order.</summary>
public sealed class ListItemUIController : Widget
{
    readonly ScrollList<ItemModel> list = new(static () => new ItemUI(), new(ItemUI.Side, ItemUI.High)) { Columns = 4, Gap = 20, Padding = new(0, 18, 0, 0) };

    public ListItemUIController() => Add(list);

    static PlayerModel Player => GameDataManager.GetInstance().playerData;

    public ItemType itemType { get; private set; } = ItemType.All;
    public ItemSortType itemSortType { get; private set; }
    public IReadOnlyList<ItemModel> listItemModel => list.Items;

    public void Show(ItemType type)
    {
        itemType = type;
        LoadListItem();
        list.Offset = 0;
    }
    public void ReloadItem(ItemSortType order)
    {
        if (order == itemSortType) return;
        itemSortType = order;
        LoadListItem();
        list.Offset = 0;
    }

    public void LoadListItem() => list.Items = ItemSorting.By(itemSortType, Source().Where(static item => item.numb > 0));

    /// <summary>With everything else, materials come last.</summary>
    IEnumerable<ItemModel> Source() => itemType == ItemType.All
        ? Player.listItemAllModel.listItemModel.Concat(Player.listItemMaterialModel.listItemModel)
        : Player.TypeList(itemType).listItemModel;

    /// <summary>The items of a black-market offer. An id may carry a mark of its price, as in 17_1.</summary>
    public static IEnumerable<ItemModel> OfOffer(string listItemID) => listItemID.Split('#', StringSplitOptions.RemoveEmptyEntries)
        .Select(static part => int.TryParse(part.Split('_')[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? GameDataManager.GetInstance().GetItemWithId(id) : null)
        .OfType<ItemModel>();
}
