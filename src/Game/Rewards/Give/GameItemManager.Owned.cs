namespace Tolvane.QV.Rewards;

public sealed partial class GameItemManager
{
    /// <summary>Takes sold units away; the seller has credited their price.</summary>
    public void SellItem(ItemModel item, int amount) => RemoveItem(item, amount);

    /// <summary>Takes units that were sold, fused or recycled; with the last one the item leaves the save.</summary>
    public void RemoveItem(ItemModel item, int amount)
    {
        var row = Owned.listAllItemsDB.GetValueOrDefault(item.counterID);
        item.numb = Math.Max(0, (row?.numb ?? 0) - amount);
        if (row == null) return;
        row.numb = item.numb;
        if (row.numb > 0) Store.SaveItems(row);
        else
        {
            // Its number is given anew, to another item.
            HeroItems.TakeOff(item);
            Owned.RemoveItem(row);
        }
        PlayerEvents.Instance.RaiseItemsChanged();
    }
}
