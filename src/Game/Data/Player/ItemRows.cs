using SQLite;

namespace Tolvane.QV.Data;

public sealed partial class ItemsDBModel
{
    /// <summary>The item that screens and battles use; none when it is no longer designed.</summary>
    [Ignore]
    public ItemModel? _itemModel
    {
        get => field ??= Game.GetItemWithId(id)?.WithRow(this);
        set;
    }
}

/// <summary>What heroes and allies wear. Their rows say it; the items' only repeat it for the file.</summary>
public static class EquippedItems
{
    extension(IHeroRow row)
    {
        internal int GetEquippedId(ItemType? slot) =>
            slot switch
            {
                ItemType.Weapon => row.itemWeapon,
                ItemType.Armor => row.itemArmor,
                ItemType.Artifact => row.itemArtifact,
                _ => 0,
            };

        /// <summary>In the order weapon, armour, artifact.</summary>
        internal IEnumerable<int> EquippedIds =>
            new[] { row.itemWeapon, row.itemArmor, row.itemArtifact }.Where(static counter => counter > 0);

        /// <summary>Puts the new item in its place; without one the place of the old one becomes empty.</summary>
        public void EquipItem(ItemModel? newItem, ItemModel? curItem)
        {
            var slot = (newItem ?? curItem)?.itemType;
            SetEquipped(row.GetEquippedId(slot), 0);
            var counter = newItem?.counterID ?? 0;
            switch (slot)
            {
                case ItemType.Weapon:
                    row.itemWeapon = counter;
                    break;
                case ItemType.Armor:
                    row.itemArmor = counter;
                    break;
                case ItemType.Artifact:
                    row.itemArtifact = counter;
                    break;
            }
            SetEquipped(row.GetEquippedId(slot), 1);
            PlayerManager.GetInstance().SaveRow(row);
        }
    }

    static void SetEquipped(int counter, int equip)
    {
        if (Owned.GetItemModelWithCounter(counter) is not { } item)
            return;
        item.equip = equip;
        PlayerManager.GetInstance().SaveItems(item);
    }
}
