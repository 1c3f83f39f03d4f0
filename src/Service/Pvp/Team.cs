namespace Tolvane.QV.Service;

/// <summary>
/// A team in the JSON format of the game. The first three lists contain the position, the hero and the weapon of each
/// fighter, in the same order.
/// </summary>
/// <param name="listResearchModel">The perks of the player.</param>
/// <param name="listWornModel">The other items that the heroes have equipped.</param>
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

    /// <summary>
    /// Adds a hero with a weapon and other equipped items to the team. <paramref name="cell"/> is the number of the
    /// cell on which the hero is placed.
    /// </summary>
    public void Add(int cell, Hero hero, Item weapon, params IEnumerable<Item> otherItems)
    {
        listHeroPlace.Add(new(cell, hero.heroId));
        listHeroModel.Add(hero);
        listItemModel.Add(weapon);
        listWornModel!.AddRange(
            otherItems.Select(item => new Worn(hero.heroId, item.itemID, item.level, item.evolutionLevel))
        );
    }

    /// <summary>Returns the items that a hero has equipped, except for the weapon.</summary>
    public IEnumerable<Item> GetWornItems(Hero hero) =>
        (listWornModel ?? [])
            .Where(item => item.heroId == hero.heroId)
            .Select(static item => new Item(item.itemID, item.level, item.evolutionLevel));
}

sealed record Place(int place, int heroId);

/// <summary>A hero in a team.</summary>
/// <param name="evolutionLevel">The number of stars.</param>
/// <param name="itemEquipID">The ID of the weapon.</param>
/// <param name="skill1Level">The level of the only skill that heroes have in the arena.</param>
sealed record Hero(int heroId, int level, int evolutionLevel, int itemEquipID, int skill1Level = 1);

sealed record Item(int itemID, int level, int evolutionLevel);

sealed record Worn(int heroId, int itemID, int level, int evolutionLevel);

sealed record Perk(int itemID, int level);
