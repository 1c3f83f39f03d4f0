namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>The counterID of each item that is worn, as the heroes' and allies' rows say.</summary>
    public HashSet<int> listItemEquip =>
        [
            .. GetListMainHeroes()
                .Values.Concat<IHeroRow>(GetListAllyHeroes().Values)
                .SelectMany(static row => row.EquippedIds),
        ];

    public Dictionary<int, ItemsDBModel> GetListItemsDB()
    {
        var items = ds.connection.Table<ItemsDBModel>().ToDictionary(item => item.counterID);
        var worn = listItemEquip;
        foreach (var item in items.Values)
        {
            item.evolutionLevel = Math.Max(item.evolutionLevel, 1);
            item.numb = Math.Max(item.numb, 1);
            item.equip = worn.Contains(item.counterID) ? 1 : 0;
        }
        return items;
    }

    public void SaveItems(ItemsDBModel items) => SaveRow(items);

    /// <summary>Takes a used-up item out of the store, or writes what is left of it.</summary>
    public void RemoveItems(ItemsDBModel items)
    {
        if (items.numb <= 0)
            RemoveRow(items);
        else
            SaveRow(items);
    }

    /// <summary>The owned recipes; null when there are none.</summary>
    public List<CraftDBModel>? GetListCraft() =>
        ds.connection.Table<CraftDBModel>().ToList() is { Count: > 0 } recipes ? recipes : null;

    public void SaveCraft(CraftDBModel craft) => SaveRow(craft);
}
