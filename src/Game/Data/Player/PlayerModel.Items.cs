namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    public ListItemModel listItemWeapontModel => GetItemsOfType(ItemType.Weapon);
    public ListItemModel listItemArmorModel => GetItemsOfType(ItemType.Armor);
    public ListItemModel listItemArtifactModel => GetItemsOfType(ItemType.Artifact);
    public ListItemModel listItemMaterialModel => GetItemsOfType(ItemType.Material);

    /// <summary>The player's items that a hero of the class Spy can equip.</summary>
    public ListItemModel listItemArcherModel => GetItemsForClass(CharacterType.Spy);

    /// <summary>The player's items that a hero of the class Assault can equip.</summary>
    public ListItemModel listItemKnightModel => GetItemsForClass(CharacterType.Assault);

    /// <summary>The player's items that a hero of the class Engineer can equip.</summary>
    public ListItemModel listItemMageModel => GetItemsForClass(CharacterType.Engineer);

    /// <summary>The player's weapons, armour and artifacts.</summary>
    public ListItemModel listItemAllModel => FilterItems(static item => item.itemType <= ItemType.Artifact);

    /// <summary>The counter ID of the item that was added last.</summary>
    public int temdCounterItem;

    /// <summary>
    /// Adds one unit of an item at level 1 and evolution level 1, even if the given item has higher levels.
    /// </summary>
    public void AddNewItems(ItemModel _copyItems) => AddNewItems(_copyItems, 1, 1, 1);

    /// <summary>Adds a row with one or more units of an item, at the evolution level of the given item.</summary>
    public ItemsDBModel AddNewItems(ItemModel _copyItems, int itemCount, int itemLevel) =>
        AddNewItems(_copyItems, itemCount, itemLevel, _copyItems.evolutionLevel);

    /// <summary>Adds a row with one or more units of an item.</summary>
    internal ItemsDBModel AddNewItems(ItemModel design, int count, int level, int evolution)
    {
        var row = new ItemsDBModel
        {
            counterID = temdCounterItem = GetItemCounterID(),
            id = design.itemID,
            level = level,
            numb = count,
            evolutionLevel = Math.Max(1, evolution),
        };
        listAllItemsDB[row.counterID] = row;
        Store.SaveItems(row);
        if (!Game.listNewItemID.Contains(row.counterID))
            Game.listNewItemID.Add(row.counterID);
        return row;
    }

    /// <summary>Returns the next free counter ID.</summary>
    public int GetItemCounterID() => listAllItemsDB.Keys.DefaultIfEmpty().Max() + 1;

    /// <summary>Removes a used-up item from the player's items and from the save.</summary>
    internal void RemoveItem(ItemsDBModel row)
    {
        listAllItemsDB.Remove(row.counterID);
        Store.RemoveItems(row);
    }

    /// <summary>
    /// Returns the player's items of the given type. For <see cref="ItemType.Recipe"/> and <see cref="ItemType.All"/>,
    /// returns all items except materials.
    /// </summary>
    internal ListItemModel GetItemsOfType(ItemType type) =>
        type <= ItemType.Material ? FilterItems(item => item.itemType == type) : listItemAllModel;

    ListItemModel GetItemsForClass(CharacterType type) =>
        FilterItems(item =>
            item.itemType <= ItemType.Artifact
            && (item.characterType == type || item.characterType == CharacterType.All)
        );

    ListItemModel FilterItems(Func<ItemModel, bool> predicate) =>
        new()
        {
            listItemModel =
            [
                .. listAllItemsDB
                    .Values.OrderBy(static row => row.counterID)
                    .Select(static row => row._itemModel)
                    .OfType<ItemModel>()
                    .Where(predicate),
            ],
        };
}
