namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    /// <summary>
    /// Returns the copy of an item to use up first, or null if the player has none. This is a copy of the lowest level,
    /// if possible one that isn't equipped.
    /// </summary>
    public ItemsDBModel? GetItemModelWithID(int itemID)
    {
        var copies = GetCopies(itemID).OrderBy(row => row.level).ToList();
        return copies.FindLast(row => row.equip == 0 && row.level == copies[0].level) ?? copies.FirstOrDefault();
    }

    /// <summary>Returns the copy of an item that the player got last, or null if the player has none.</summary>
    public ItemsDBModel? GetNewsestItemWithID(int itemID) => GetCopies(itemID).MaxBy(row => row.counterID);

    /// <summary>
    /// Returns the copies of an item that can be used for crafting, sorted by level. Equipped copies are left out.
    /// </summary>
    public List<ItemsDBModel> GetItemCraftWithID(int itemID) =>
        [.. GetCopies(itemID).Where(row => row.equip == 0 && row.numb > 0).OrderBy(row => row.level)];

    /// <summary>Returns the player's item with a counter ID, or null.</summary>
    public ItemsDBModel? GetItemModelWithCounter(int counterID) => listAllItemsDB.GetValueOrDefault(counterID);

    /// <summary>
    /// Returns the saved row of the hero or ally that has equipped an item, or null if the item isn't equipped.
    /// </summary>
    internal IHeroRow? FindWearerRow(ItemModel item) =>
        item.counterID == 0
            ? null
            : listMainHeroesDB
                .Values.Concat<IHeroRow>(listAllyHeroesDB.Values)
                .FirstOrDefault(row => row.GetEquippedId(item.itemType) == item.counterID);

    public CraftDBModel? GetCraftDBModel(int craftID) => listCraftModel.Find(recipe => recipe.craftID == craftID);

    /// <summary>Returns the number of the player's epic and legendary items, without materials.</summary>
    public int GetNumbEpicItem() =>
        listItemAllModel.listItemModel.Count(item => item.numb > 0 && item.gameItemType >= GameItemsType.Epic);

    IEnumerable<ItemsDBModel> GetCopies(int itemID) => listAllItemsDB.Values.Where(row => row.id == itemID);
}
