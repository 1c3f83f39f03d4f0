namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>The stored main heroes, as last read with the items.</summary>
    public List<MainHeroesDBModel> listMainHeroes = [];
    /// <summary>The owned allies by their place in the roster.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAlliesHeroes = [];

    public Dictionary<int, MainHeroesDBModel> GetListMainHeroes()
    {
        var heroes = ds.connection.Table<MainHeroesDBModel>().ToDictionary(hero => hero.charID);
        foreach (var hero in heroes.Values) hero.enlessLevel = Math.Max(hero.enlessLevel, 1);
        return heroes;
    }

    public void SaveMainHeroes(MainHeroesDBModel _hero) => SaveRow(_hero);

    /// <summary>Takes the hero from the player, in the store and in memory, with the next frame.</summary>
    public void RemoveMainHero(MainHeroesDBModel _hero) => Later(() =>
    {
        if (ds.connection.Delete(_hero) == 0) return;
        Owned.listMainCharacter.RemoveCharacter(_hero.charID);
        Owned.listMainHeroesDB.Remove(_hero.charID);
    });

    public Dictionary<int, AllyHeroesDBModel> GetListAllyHeroes()
    {
        var rows = ds.connection.Table<AllyHeroesDBModel>().ToList();
        foreach (var ally in rows) ally.evolutionLevel = Math.Max(ally.evolutionLevel, 1);
        return rows.ToDictionary(ally => ally.indexHero);
    }

    public void UpdateAllyData() => listAlliesHeroes = GetListAllyHeroes();

    public void ResetAllyDataAsNew()
    {
        listAlliesHeroes = [];
        ds.connection.DeleteAll<AllyHeroesDBModel>();
    }

    public void SaveAllyHeroes(AllyHeroesDBModel hero)
    {
        hero.evolutionLevel = Math.Max(hero.evolutionLevel, 1);
        SaveRow(hero);
    }

    /// <summary>Gives the ally's items back and takes it out of the store.</summary>
    public void RemoveAllyHeroes(AllyHeroesDBModel hero) => Later(() =>
    {
        foreach (var worn in (int[])[hero.itemWeapon, hero.itemArmor, hero.itemArtifact])
            if (Owned.listAllItemsDB.TryGetValue(worn, out var item)) TakeOff(item);
        ds.connection.Delete(hero);
    });

    public int GetNumbAlliesEpic() => listAlliesHeroes.Values.Count(ally => ally.charID > 5);
}
