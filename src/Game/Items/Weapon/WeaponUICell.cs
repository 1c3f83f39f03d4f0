namespace Tolvane.QV.Items;

/// <summary>An owned item: picture, rarity, level and stars. A medal marks what somebody carries.</summary>
public class WeaponUICell(float side = 152) : ItemCell(null, side)
{
    const string Carried = "classes/carried";

    public ItemModel? curItems { get; private set; }

    public virtual void SetItemData(ItemModel? items)
    {
        curItems = items;
        if (items == null) return;
        (Sign, Rarity, Slanted) = (items.sprItem, (Rarity)items.gameItemType, items.itemType == ItemType.Weapon);
        ReloadData();
        Relayout();
    }

    public void ReloadData()
    {
        if (curItems is not { } item) return;
        var counted = item.itemType == ItemType.Material;
        (Level, Stars, Amount) = counted ? (0, 0, $"×{item.numb}") : (item.level, item.evolutionLevel, "");
        Corner = item.IsCarried ? Carried : (Sign?)null;
    }
}
