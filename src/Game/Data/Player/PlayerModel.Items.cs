namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    public ListItemModel listItemWeapontModel => GetItemsOfType(ItemType.Weapon);
    public ListItemModel listItemArmorModel => GetItemsOfType(ItemType.Armor);
    public ListItemModel listItemArtifactModel => GetItemsOfType(ItemType.Artifact);
    public ListItemModel listItemMaterialModel => GetItemsOfType(ItemType.Material);

    /// <summary>Items that a hero of the class Spy may carry.</summary>
    public ListItemModel listItemArcherModel => GetItemsForClass(CharacterType.Spy);

    /// <summary>Items that a hero of the class Assault may carry.</summary>
    public ListItemModel listItemKnightModel => GetItemsForClass(CharacterType.Assault);

    /// <summary>Items that a hero of the class Engineer may carry.</summary>
    public ListItemModel listItemMageModel => GetItemsForClass(CharacterType.Engineer);

    /// <summary>Everything but materials.</summary>
    public ListItemModel listItemAllModel => Items(static item => item.itemType <= ItemType.Artifact);

    /// <summary>The counterID given last.</summary>
    public int temdCounterItem;

    /// <summary>Adds a fresh copy, however far the given one has come.</summary>
    public void AddNewItems(ItemModel _copyItems) => AddNewItems(_copyItems, 1, 1, 1);

    /// <summary>Adds one row with this many units of the item, at the evolution level that the given record has.</summary>
    public ItemsDBModel AddNewItems(ItemModel _copyItems, int itemCount, int itemLevel) =>
        AddNewItems(_copyItems, itemCount, itemLevel, _copyItems.evolutionLevel);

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

    public int GetItemCounterID() => listAllItemsDB.Keys.DefaultIfEmpty().Max() + 1;

    /// <summary>Takes an item that is used up out of the player's hands and out of the save.</summary>
    internal void RemoveItem(ItemsDBModel row)
    {
        listAllItemsDB.Remove(row.counterID);
        Store.RemoveItems(row);
    }

    internal ListItemModel GetItemsOfType(ItemType type) =>
        type <= ItemType.Material ? Items(item => item.itemType == type) : listItemAllModel;

    ListItemModel GetItemsForClass(CharacterType type) =>
        Items(item =>
            item.itemType <= ItemType.Artifact
            && (item.characterType == type || item.characterType == CharacterType.All)
        );

    ListItemModel Items(Func<ItemModel, bool> wanted) =>
        new()
        {
            listItemModel =
            [
                .. listAllItemsDB
                    .Values.OrderBy(static row => row.counterID)
                    .Select(static row => row._itemModel)
                    .OfType<ItemModel>()
                    .Where(wanted),
            ],
        };
}
