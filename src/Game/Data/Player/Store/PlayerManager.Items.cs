namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>The counterID of each worn item.</summary>
    public readonly List<int> listItemEquip = [];

    public Dictionary<int, ItemsDBModel> GetListItemsDB()
    {
        var items = ds.connection.Table<ItemsDBModel>().ToDictionary(item => item.counterID);
        if (items.Count == 0) return items;
        UpdateAllyData();
        UpdateEquipped();
        foreach (var item in items.Values)
        {
            item.evolutionLevel = Math.Max(item.evolutionLevel, 1);
            item.numb = Math.Max(item.numb, 1);
            item.equip = listItemEquip.Contains(item.counterID) ? 1 : 0;
        }
        return items;
    }

    public void SaveItems(ItemsDBModel items) => SaveRow(items);

    /// <summary>Takes a used-up item out of the store, or writes what is left of it.</summary>
    public void RemoveItems(ItemsDBModel items) => Later(() =>
    {
        if (items.numb <= 0) ds.connection.Delete(items);
        else ds.connection.Update(items);
    });

    /// <summary>The owned recipes; null when there are none.</summary>
    public List<CraftDBModel>? GetListCraft() => ds.connection.Table<CraftDBModel>().ToList() is { Count: > 0 } recipes ? recipes : null;
    public void SaveCraft(CraftDBModel craft) => SaveRow(craft);

    void TakeOff(ItemsDBModel item)
    {
        item.equip = 0;
        if (item._itemModel is { } record) record.equip = record.heroQuipID = 0;
        SaveItems(item);
    }

    void UpdateEquipped()
    {
        listMainHeroes = ds.connection.Table<MainHeroesDBModel>().ToList();
        listItemEquip.Clear();
        foreach (var ally in listAlliesHeroes.Values) Wear(ally.itemWeapon, ally.itemArmor, ally.itemArtifact);
        foreach (var hero in listMainHeroes) Wear(hero.itemWeapon, hero.itemArmor, hero.itemArtifact);
    }

    void Wear(params ReadOnlySpan<int> items)
    {
        foreach (var item in items)
            if (item > 0) listItemEquip.Add(item);
    }
}
