namespace Tolvane.QV.Service;

/// <summary>A team as the game reads it. The first three lists tell of the same fighters in the same order; the last one of what they wear besides their weapons.</summary>
sealed record Team(
    List<Place> listHeroPlace,
    List<Hero> listHeroModel,
    List<Item> listItemModel,
    List<Perk> listResearchModel,
    List<Worn>? listWornModel = null
)
{
    public Team()
        : this([], [], [], [], []) { }

    public void Add(int place, Hero hero, Item weapon, params IEnumerable<Item> worn)
    {
        listHeroPlace.Add(new(place, hero.heroId));
        listHeroModel.Add(hero);
        listItemModel.Add(weapon);
        listWornModel!.AddRange(
            worn.Select(item => new Worn(hero.heroId, item.itemID, item.level, item.evolutionLevel))
        );
    }

    public IEnumerable<Item> GetWornItems(Hero hero) =>
        (listWornModel ?? [])
            .Where(item => item.heroId == hero.heroId)
            .Select(static item => new Item(item.itemID, item.level, item.evolutionLevel));
}

sealed record Place(int place, int heroId);

/// <param name="skill1Level">His other skills do nothing in the arena.</param>
sealed record Hero(int heroId, int level, int evolutionLevel, int itemEquipID, int skill1Level = 1);

sealed record Item(int itemID, int level, int evolutionLevel);

sealed record Worn(int heroId, int itemID, int level, int evolutionLevel);

sealed record Perk(int itemID, int level);
