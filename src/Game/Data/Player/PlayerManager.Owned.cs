namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>The stored main heroes, as last read with the items.</summary>
    public List<MainHeroesDBModel> listMainHeroes = [];
    /// <summary>The owned allies by their place in the roster.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAlliesHeroes = [];
    /// <summary>The counterID of each worn item.</summary>
    public readonly List<int> listItemEquip = [];

    public Dictionary<int, MainHeroesDBModel> GetListMainHeroes()
    {
        var heroes = ds.connection.Table<MainHeroesDBModel>().ToDictionary(hero => hero.charID);
        foreach (var hero in heroes.Values) hero.enlessLevel = Math.Max(hero.enlessLevel, 1);
        return heroes;
    }

    public bool SaveMainHeroes(MainHeroesDBModel _hero) => SaveRow(_hero);

    public Dictionary<int, AllyHeroesDBModel> GetListAllyHeroes()
    {
        var rows = ds.connection.Table<AllyHeroesDBModel>().ToList();
        foreach (var ally in rows) ally.evolutionLevel = Math.Max(ally.evolutionLevel, 1);
        if (rows.Any(ally => ally.indexHero == 0)) Number(rows);
        return rows.ToDictionary(ally => ally.indexHero);
    }

    public void UpdateAllyData() => listAlliesHeroes = GetListAllyHeroes();

    public void ResetAllyDataAsNew()
    {
        listAlliesHeroes = [];
        ds.connection.DeleteAll<AllyHeroesDBModel>();
    }

    public bool SaveAllyHeroes(AllyHeroesDBModel hero)
    {
        hero.evolutionLevel = Math.Max(hero.evolutionLevel, 1);
        return SaveRow(hero);
    }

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

    public bool SaveItems(ItemsDBModel items) => SaveRow(items);

    /// <summary>Takes a used-up item out of the store, or writes what is left of it.</summary>
    public bool RemoveItems(ItemsDBModel items)
    {
        Later(() =>
        {
            if (items.numb <= 0) DeleteRow(items);
            else if (ds.connection.Update(items) > 0) TableChanged?.Invoke(nameof(ItemsDBModel));
        });
        return false;
    }

    /// <summary>The owned recipes; null when there are none.</summary>
    public List<CraftDBModel>? GetListCraft() => ds.connection.Table<CraftDBModel>().ToList() is { Count: > 0 } recipes ? recipes : null;
    public bool SaveCraft(CraftDBModel craft) => SaveRow(craft);
    public bool RemoveCraft(CraftDBModel craft)
    {
        DeleteRow(craft);
        return false;
    }

    public int GetNumbAlliesEpic() => listAlliesHeroes.Values.Count(ally => ally.charID > 5);

    /// <summary>Rows of an early version have no place in the roster; each takes the next free one.</summary>
    void Number(List<AllyHeroesDBModel> rows)
    {
        var taken = rows.Select(ally => ally.indexHero).ToHashSet();
        var next = 1;
        foreach (var ally in rows.Where(ally => ally.indexHero == 0))
        {
            while (!taken.Add(next)) next++;
            ally.indexHero = next;
        }
        ds.connection.Together(() =>
        {
            ds.CreateTable<AllyHeroesDBModel>();
            foreach (var ally in rows) ds.connection.Insert(ally);
        });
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
