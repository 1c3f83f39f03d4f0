using SQLite;

namespace Tolvane.QV.Data;

public sealed partial class ItemsDBModel
{
    /// <summary>The item with the values of this row, or null if the design data no longer contains the item.</summary>
    [Ignore]
    public ItemModel? _itemModel
    {
        get => field ??= Game.GetItemWithId(id)?.WithRow(this);
        set;
    }
}

/// <summary>
/// Reads and changes the items that heroes and allies have equipped. The rows of the heroes and allies are
/// authoritative, and <see cref="ItemsDBModel.equip"/> only repeats them.
/// </summary>
public static class EquippedItems
{
    extension(IHeroRow row)
    {
        /// <summary>
        /// Returns the ID of the equipped item of the given type (see <see cref="ItemsDBModel.counterID"/>), or 0 if
        /// the slot is empty.
        /// </summary>
        internal int GetEquippedId(ItemType? itemType) =>
            itemType switch
            {
                ItemType.Weapon => row.itemWeapon,
                ItemType.Armor => row.itemArmor,
                ItemType.Artifact => row.itemArtifact,
                _ => 0,
            };

        /// <summary>
        /// The IDs of the items that the hero has equipped (see <see cref="ItemsDBModel.counterID"/>).
        /// </summary>
        internal IEnumerable<int> EquippedIds =>
            new[] { row.itemWeapon, row.itemArmor, row.itemArtifact }.Where(static counter => counter > 0);

        /// <summary>Equips an item and saves the row.</summary>
        /// <param name="newItem">The item to equip, or null to empty the slot of <paramref name="curItem"/>.</param>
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

    static void SetEquipped(int counterId, int equip)
    {
        if (Owned.GetItemModelWithCounter(counterId) is not { } item)
            return;
        item.equip = equip;
        PlayerManager.GetInstance().SaveItems(item);
    }
}
