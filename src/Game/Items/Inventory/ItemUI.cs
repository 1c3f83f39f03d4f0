namespace Tolvane.QV.Items;

/// <summary>The cell of an item in the inventory, with its name and combat power.</summary>
public sealed class ItemUI : Cell<ItemModel>
{
    public const float CellWidth = 216;
    public const float CellHeight = 294;
    readonly WeaponUICell cell = new(CellWidth) { Anchor = new(0.5f, 0) };

    public ItemUI()
    {
        cell.Clicked = SelectItem;
        Add(cell);
    }

    static List<int> NewItemIds => Game.listNewItemID;

    public override void Show(ItemModel entry)
    {
        cell.SetItemData(entry);
        cell.Caption = entry.name;
        cell.Subtitle =
            entry.itemType == ItemType.Material
                ? ""
                : Texts.Localize("item_power", MPHelper.FormatGameMoney(entry.GetItemCP()));
        UpdateBadge(entry);
    }

    /// <summary>
    /// Shows a red badge on the cell if the player should upgrade or fuse the item, or else a "new" badge if it is new.
    /// </summary>
    void UpdateBadge(ItemModel item)
    {
        var shouldImprove = CraftTabController.ShouldImprove(item);
        cell.BadgeText = shouldImprove ? "!" : "";
        cell.NewBadgeText = !shouldImprove && NewItemIds.Contains(item.counterID) ? Texts.Localize("home_new") : "";
    }

    public void SelectItem()
    {
        if (cell.curItems is not { } item)
            return;
        NewItemIds.Remove(item.counterID);
        UpdateBadge(item);
        MainController.GetInstance().ShowPopupItem(item);
    }
}
