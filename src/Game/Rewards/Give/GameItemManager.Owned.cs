namespace Tolvane.QV.Rewards;

public sealed partial class GameItemManager
{
    /// <summary>Takes sold units away; the seller has credited their price.</summary>
    public void SellItem(ItemModel item, int amount) => RemoveItem(item, amount);

    /// <summary>Takes units that were sold, fused or recycled; with the last one the item leaves the save.</summary>
    public void RemoveItem(ItemModel item, int amount)
    {
        if (Owned.GetItemModelWithCounter(item.counterID) is not { } row)
            return;
        row.numb = Math.Max(0, row.numb - amount);
        if (row.numb > 0)
            Store.SaveItems(row);
        else
        {
            // Its number is given anew, to another item.
            HeroEquipment.RemoveFromWearer(item);
            Owned.RemoveItem(row);
        }
        PlayerEvents.Instance.RaiseItemsChanged();
    }
}
