namespace Tolvane.QV.Rewards;

public sealed partial class GameItemManager
{
    /// <summary>
    /// Removes the given number of copies of an item because they were sold. Doesn't pay the price to the player.
    /// </summary>
    public void SellItem(ItemModel item, int amount) => RemoveItem(item, amount);

    /// <summary>
    /// Removes the given number of copies of an item, for example because they were recycled. If no copies are left,
    /// the item is deleted from the save.
    /// </summary>
    public void RemoveItem(ItemModel item, int amount)
    {
        TakeItem(item, amount);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    /// <summary>
    /// Removes one copy of each of the given items. Faster than <see cref="RemoveItem"/> for each item, because screens
    /// are updated only once.
    /// </summary>
    public void RemoveItems(IEnumerable<ItemModel> items)
    {
        foreach (var item in items)
            TakeItem(item, 1);
        PlayerEvents.Instance.RaiseItemsChanged();
    }

    static void TakeItem(ItemModel item, int amount)
    {
        if (Owned.GetItemModelWithCounter(item.counterID) is not { } row)
            return;
        row.numb = Math.Max(0, row.numb - amount);
        if (row.numb > 0)
            Store.SaveItems(row);
        else
        {
            // Unequip the item first, because its counter ID will be used for another item.
            HeroEquipment.RemoveFromWearer(item);
            Owned.RemoveItem(row);
        }
    }
}
