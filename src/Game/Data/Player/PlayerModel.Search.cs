namespace Tolvane.QV.Data;

public sealed partial class PlayerModel
{
    /// <summary>The copy to use up first: of the lowest level, and not worn if there is one like that.</summary>
    public ItemsDBModel? GetItemModelWithID(int itemID)
    {
        var copies = GetCopies(itemID).OrderBy(row => row.level).ToList();
        return copies.FindLast(row => row.equip == 0 && row.level == copies[0].level) ?? copies.FirstOrDefault();
    }

    public ItemsDBModel? GetNewsestItemWithID(int itemID) => GetCopies(itemID).MaxBy(row => row.counterID);

    /// <summary>The copies that crafting may use, lowest level first.</summary>
    public List<ItemsDBModel> GetItemCraftWithID(int itemID) =>
        [.. GetCopies(itemID).Where(row => row.equip == 0 && row.numb > 0).OrderBy(row => row.level)];

    public ItemsDBModel? GetItemModelWithCounter(int counterID) => listAllItemsDB.GetValueOrDefault(counterID);

    internal IHeroRow? FindWearerRow(ItemModel item) =>
        item.counterID == 0
            ? null
            : listMainHeroesDB
                .Values.Concat<IHeroRow>(listAllyHeroesDB.Values)
                .FirstOrDefault(row => row.GetEquippedId(item.itemType) == item.counterID);

    public CraftDBModel? GetCraftDBModel(int craftID) => listCraftModel.Find(recipe => recipe.craftID == craftID);

    public int GetNumbEpicItem() =>
        listItemAllModel.listItemModel.Count(item => item.numb > 0 && item.gameItemType >= GameItemsType.Epic);

    IEnumerable<ItemsDBModel> GetCopies(int itemID) => listAllItemsDB.Values.Where(row => row.id == itemID);
}
