namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>The counter IDs of all items that heroes and allies have equipped, read from the database.</summary>
    public HashSet<int> listItemEquip =>
        [
            .. GetListMainHeroes()
                .Values.Concat<IHeroRow>(GetListAllyHeroes().Values)
                .SelectMany(static row => row.EquippedIds),
        ];

    /// <summary>Reads the player's items from the database, by counter ID.</summary>
    public Dictionary<int, ItemsDBModel> GetListItemsDB()
    {
        var items = ds.connection.Table<ItemsDBModel>().ToDictionary(item => item.counterID);
        var equippedIds = listItemEquip;
        foreach (var item in items.Values)
        {
            item.evolutionLevel = Math.Max(item.evolutionLevel, 1);
            item.numb = Math.Max(item.numb, 1);
            item.equip = equippedIds.Contains(item.counterID) ? 1 : 0;
        }
        return items;
    }

    public void SaveItems(ItemsDBModel items) => SaveRow(items);

    /// <summary>Deletes an item from the save if it is used up. If not, saves the remaining count.</summary>
    public void RemoveItems(ItemsDBModel items)
    {
        if (items.numb <= 0)
            RemoveRow(items);
        else
            SaveRow(items);
    }

    /// <summary>Returns the player's recipes, or null if there are none.</summary>
    public List<CraftDBModel>? GetListCraft() =>
        ds.connection.Table<CraftDBModel>().ToList() is { Count: > 0 } recipes ? recipes : null;

    public void SaveCraft(CraftDBModel craft) => SaveRow(craft);
}
