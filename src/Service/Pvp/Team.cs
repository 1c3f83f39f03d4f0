namespace Tolvane.QV.Service;

/// <summary>A team as the game reads it. The first three lists tell of the same fighters in the same order.</summary>
sealed record Team(List<Place> listHeroPlace, List<Hero> listHeroModel, List<Weapon> listItemModel, List<Perk> listResearchModel)
{
    public Team() : this([], [], [], []) { }

    public void Add(int place, Hero hero, Weapon weapon)
    {
        listHeroPlace.Add(new(place, hero.heroId));
        listHeroModel.Add(hero);
        listItemModel.Add(weapon);
    }
}

sealed record Place(int place, int heroId);
sealed record Hero(int heroId, int level, int evolutionLevel, int itemEquipID);
sealed record Weapon(int itemID, int level, int evolutionLevel);
sealed record Perk(int itemID, int level);
