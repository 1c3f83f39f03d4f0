namespace Tolvane.QV.Items;

/// <summary>An item in the inventory, with its name and combat power.</summary>
public sealed class ItemUI : Cell<ItemModel>
{
    public const float Side = 216;
    public const float High = 294;
    readonly WeaponUICell cell = new(Side) { Anchor = new(0.5f, 0) };

    public ItemUI()
    {
        cell.Clicked = SelectItem;
        Add(cell);
    }

    static List<int> News => Game.listNewItemID;

    public override void Show(ItemModel entry)
    {
        cell.SetItemData(entry);
        cell.Caption = entry.name;
        cell.Note =
            entry.itemType == ItemType.Material
                ? ""
                : Texts.Of("item_power", MPHelper.FormatGameMoney(entry.GetItemCP()));
        Mark(entry);
    }

    /// <summary>What is new, and weapons that wait for their next level.</summary>
    void Mark(ItemModel item) =>
        cell.News = News.Contains(item.counterID) || HeroItems.MarkedToRaise.Contains(item) ? "!" : "";

    public void SelectItem()
    {
        if (cell.curItems is not { } item)
            return;
        News.Remove(item.counterID);
        Mark(item);
        MainController.GetInstance().ShowPopupItem(item);
    }
}
