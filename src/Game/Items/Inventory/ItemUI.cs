namespace Tolvane.QV.Items;

/// <summary>An item in the inventory, with its name and combat power. A red dot marks what the player has not looked at yet.</summary>
public sealed class ItemUI : Cell<ItemModel>
{
    public const float Side = 216, High = 294;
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
        cell.Note = entry.itemType == ItemType.Material ? "" : Texts.Of("item_power", MPHelper.FormatGameMoney(entry.GetItemCP()));
        cell.News = News.Contains(entry.counterID) ? "!" : "";
    }

    public void SelectItem()
    {
        if (cell.curItems is not { } item) return;
        News.Remove(item.counterID);
        cell.News = "";
        MainController.GetInstance().ShowPopupItem(item);
    }
}
