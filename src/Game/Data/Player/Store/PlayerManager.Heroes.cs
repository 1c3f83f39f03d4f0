namespace Tolvane.QV.Data;

public sealed partial class PlayerManager
{
    public Dictionary<int, AllyHeroesDBModel> listAlliesHeroes => Owned.listAllyHeroesDB;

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

    public Dictionary<int, AllyHeroesDBModel> GetListAllyHeroes()
    {
        var allies = ds.connection.Table<AllyHeroesDBModel>().ToDictionary(ally => ally.indexHero);
        foreach (var ally in allies.Values)
            ally.evolutionLevel = Math.Max(ally.evolutionLevel, 1);
        return allies;
    }

    public void ResetAllyDataAsNew() => ds.connection.DeleteAll<AllyHeroesDBModel>();

    public void SaveAllyHeroes(AllyHeroesDBModel hero) => SaveRow(hero);

    /// <summary>Takes the ally from the player, who gets back what he wore.</summary>
    public void RemoveAllyHeroes(AllyHeroesDBModel hero)
    {
        Owned.listAllyHeroesDB.Remove(hero.indexHero);
        foreach (var worn in hero.EquippedIds)
            hero.EquipItem(null, Owned.GetItemModelWithCounter(worn)?._itemModel);
        RemoveRow(hero);
    }

    public int GetNumbAlliesEpic() => listAlliesHeroes.Values.Count(ally => ally.charID > 5);
}
