namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    /// <summary>The player's allies by roster index.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAlliesHeroes => Owned.listAllyHeroesDB;

    /// <summary>Reads the player's main heroes from the database, by ID.</summary>
    public Dictionary<int, MainHeroesDBModel> GetListMainHeroes()
    {
        var heroes = ds.connection.Table<MainHeroesDBModel>().ToDictionary(hero => hero.charID);
        foreach (var hero in heroes.Values)
            hero.enlessLevel = Math.Max(hero.enlessLevel, 1);
        return heroes;
    }

    public void SaveMainHeroes(MainHeroesDBModel _hero) => SaveRow(_hero);

    public void RemoveMainHero(MainHeroesDBModel _hero)
    {
        Owned.listMainHeroesDB.Remove(_hero.charID);
        RemoveRow(_hero);
    }

    /// <summary>Reads the player's allies from the database, by roster index.</summary>
    public Dictionary<int, AllyHeroesDBModel> GetListAllyHeroes()
    {
        var allies = ds.connection.Table<AllyHeroesDBModel>().ToDictionary(ally => ally.indexHero);
        foreach (var ally in allies.Values)
            ally.evolutionLevel = Math.Max(ally.evolutionLevel, 1);
        return allies;
    }

    /// <summary>Deletes all allies from the database.</summary>
    public void ResetAllyDataAsNew() => ds.connection.DeleteAll<AllyHeroesDBModel>();

    public void SaveAllyHeroes(AllyHeroesDBModel hero) => SaveRow(hero);

    /// <summary>Removes an ally. The player keeps the items that the ally has equipped.</summary>
    public void RemoveAllyHeroes(AllyHeroesDBModel hero)
    {
        Owned.listAllyHeroesDB.Remove(hero.indexHero);
        foreach (var counterId in hero.EquippedIds)
            hero.EquipItem(null, Owned.GetItemModelWithCounter(counterId)?._itemModel);
        RemoveRow(hero);
    }

    /// <summary>Returns the number of the player's epic and legendary allies. These have an ID above 5.</summary>
    public int GetNumbAlliesEpic() => listAlliesHeroes.Values.Count(ally => ally.charID > 5);
}
