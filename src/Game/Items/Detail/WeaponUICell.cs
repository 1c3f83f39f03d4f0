namespace Tolvane.QV.Items;

/// <summary>
/// The cell of an item that the player has, with picture, rarity, level and stars. A medal marks equipped items.
/// </summary>
public class WeaponUICell(float side = WeaponUICell.DefaultSize) : ItemCell(null, side)
{
    public const float DefaultSize = 152;
    const string EquippedIcon = "classes/carried";

    public ItemModel? curItems { get; private set; }

    /// <summary>
    /// Creates a cell with the picture, level and stars of an item, in the size for confirmation popups.
    /// </summary>
    internal static WeaponUICell CreateForConfirmation(ItemModel item)
    {
        var cell = new WeaponUICell(LossConfirmation.CellSize) { Caption = item.name };
        cell.SetItemData(item);
        return cell;
    }

    public virtual void SetItemData(ItemModel? items)
    {
        curItems = items;
        if (items == null)
            return;
        Icon = items.sprItem;
        Rarity = (Rarity)items.gameItemType;
        HasDiagonalIcon = items.itemType == ItemType.Weapon;
        ReloadData();
    }

    /// <summary>Shows an item with its name and the class of heroes that can wear it.</summary>
    public void ShowWithName(ItemModel item)
    {
        Caption = item.name;
        Subtitle = item.itemType == ItemType.Material ? "" : item.characterType.ToString();
        SetItemData(item);
    }

    public void ReloadData()
    {
        if (curItems is not { } item)
            return;
        var isMaterial = item.itemType == ItemType.Material;
        (Level, StarCount, Amount) = isMaterial ? (0, 0, $"×{item.numb}") : (item.level, item.evolutionLevel, "");
        CornerIcon = item.IsEquipped ? EquippedIcon : (Icon?)null;
    }
}
