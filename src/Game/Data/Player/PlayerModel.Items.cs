namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    public ListItemModel listItemWeapontModel { get; set; } = new();
    public ListItemModel listItemArmorModel { get; set; } = new();
    public ListItemModel listItemArtifactModel { get; set; } = new();
    public ListItemModel listItemMaterialModel { get; set; } = new();
    /// <summary>Items that a hero of the class Spy may carry.</summary>
    public ListItemModel listItemArcherModel { get; set; } = new();
    /// <summary>Items that a hero of the class Assault may carry.</summary>
    public ListItemModel listItemKnightModel { get; set; } = new();
    /// <summary>Items that a hero of the class Engineer may carry.</summary>
    public ListItemModel listItemMageModel { get; set; } = new();
    /// <summary>Everything but materials.</summary>
    public ListItemModel listItemAllModel { get; set; } = new();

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
            id = design.itemID, level = level, numb = count, evolutionLevel = Math.Max(1, evolution),
        };
        listAllItemsDB[row.counterID] = row;
        AddRecord(row, design);
        Store.SaveItems(row);
        if (!Game.listNewItemID.Contains(row.counterID)) Game.listNewItemID.Add(row.counterID);
        return row;
    }

    public int GetItemCounterID() => listAllItemsDB.Keys.DefaultIfEmpty().Max() + 1;

    /// <summary>Files an item under the hero classes that may carry it.</summary>
    public void CheckItemType(ItemModel item)
    {
        CheckItemEquip(item);
        foreach (var list in ClassLists(item.characterType)) list.listItemModel.Add(item);
    }

    public void CheckItemEquip(ItemModel item)
    {
        var hero = listMainHeroesDB.Values.FirstOrDefault(
            hero => hero.itemWeapon == item.counterID || hero.itemArmor == item.counterID || hero.itemArtifact == item.counterID);
        if (hero != null) item.heroQuipID = hero.charID;
    }

    /// <summary>Takes an item that is used up out of the player's hands and out of the save.</summary>
    internal void RemoveItem(ItemsDBModel row)
    {
        listAllItemsDB.Remove(row.counterID);
        if (row._itemModel is { } item)
            foreach (var list in (ReadOnlySpan<ListItemModel>)[TypeList(item.itemType), listItemAllModel, listItemArcherModel, listItemKnightModel, listItemMageModel])
                list.listItemModel.Remove(item);
        Store.RemoveItems(row);
    }

    internal ListItemModel TypeList(ItemType type) => type switch
    {
        ItemType.Weapon => listItemWeapontModel,
        ItemType.Armor => listItemArmorModel,
        ItemType.Artifact => listItemArtifactModel,
        ItemType.Material => listItemMaterialModel,
        _ => listItemAllModel,
    };

    ListItemModel[] ClassLists(CharacterType type) => type switch
    {
        CharacterType.Assault => [listItemKnightModel],
        CharacterType.Spy => [listItemArcherModel],
        CharacterType.Engineer => [listItemMageModel],
        CharacterType.All => [listItemArcherModel, listItemKnightModel, listItemMageModel],
        _ => [],
    };

    void LoadItems()
    {
        listAllItemsDB = Store.GetListItemsDB();
        (listItemWeapontModel, listItemArmorModel, listItemArtifactModel, listItemMaterialModel) = (new(), new(), new(), new());
        (listItemArcherModel, listItemKnightModel, listItemMageModel, listItemAllModel) = (new(), new(), new(), new());
        foreach (var row in listAllItemsDB.Values)
            if (Game.GetItemWithId(row.id) is { } design) AddRecord(row, design);
    }

    void AddRecord(ItemsDBModel row, ItemModel design)
    {
        var item = design.Copy();
        (item.level, item.evolutionLevel, item.numb, item.equip, item.counterID) = (row.level, row.evolutionLevel, row.numb, row.equip, row.counterID);
        row._itemModel = item;
        TypeList(item.itemType).listItemModel.Add(item);
        if (item.itemType == ItemType.Material) return;
        if (item.itemType <= ItemType.Artifact) listItemAllModel.listItemModel.Add(item);
        CheckItemType(item);
    }
}
