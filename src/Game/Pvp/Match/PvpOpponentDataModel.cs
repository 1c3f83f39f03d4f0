using Tolvane.QV.Service;

namespace Tolvane.QV.Pvp;

/// <summary>
/// An opponent and the opponent's team, as the server describes them. The entries of <see cref="listHeroPlace"/>,
/// <see cref="listHeroModel"/> and <see cref="listItemModel"/> with the same index belong to the same hero.
/// </summary>
public sealed class PvpOpponentDataModel
{
    public int id;
    public string matchId = "";
    public string name = "";

    /// <summary>The code of the opponent's country, or an empty string.</summary>
    public string locale = "";

    /// <summary>The number of the opponent's league.</summary>
    public int rank;

    /// <summary>The opponent's rank among all players.</summary>
    public int rankPlace;

    /// <summary>The opponent's points in the arena.</summary>
    public int point;

    /// <summary>The ID of the hero whose portrait represents the opponent.</summary>
    public string avatar = "";

    /// <summary>The cells of the heroes.</summary>
    public List<TeamPvpPlaceModel> listHeroPlace = [];

    /// <summary>The heroes with their levels.</summary>
    public List<HeroPvpModel> listHeroModel = [];

    /// <summary>The weapons of the heroes.</summary>
    public List<ItemPvpModel> listItemModel = [];

    /// <summary>The levels of the opponent's perks.</summary>
    public List<PvpResearchSkillModel> listResearchModel = [];

    /// <summary>The armour and artifacts of the heroes. Null if the server is an old version.</summary>
    public List<WornPvpModel>? listWornModel;

    /// <summary>
    /// The opponent's team. Entries with an unknown hero, an unknown weapon or an invalid cell are left out.
    /// </summary>
    public PvpTeam Team => field ??= new([.. CreateFighters().DistinctBy(static fighter => fighter.Cell)], []);

    /// <summary>
    /// Whether the server's data is sufficient for a match, which requires a match ID and at least one valid hero.
    /// </summary>
    public bool IsUsable =>
        matchId.Length > 0
        && IsComplete(listHeroPlace)
        && IsComplete(listHeroModel)
        && IsComplete(listItemModel)
        && IsComplete(listResearchModel)
        && (listWornModel is null || IsComplete(listWornModel))
        && Team.Fighters.Count > 0;

    /// <summary>Returns false if the server has sent null instead of a list, or in it.</summary>
    static bool IsComplete<T>(List<T>? list)
        where T : class => list?.Contains(null!) == false;

    IEnumerable<(int Cell, Loadout Loadout)> CreateFighters()
    {
        var perks = new ReSearchSkillManager([
            .. listResearchModel.DistinctBy(static perk => perk.itemID).Select(CreatePerk).OfType<ReSearchSkillModel>(),
        ]);
        foreach (var ((cell, hero), item) in listHeroPlace.Zip(listHeroModel).Zip(listItemModel))
            if (
                cell.place is >= 0 and < PvpArena.Cells
                && CreateHero(hero) is { } fighter
                && CreateItem(item, ItemType.Weapon) is { } weapon
            )
                yield return (
                    cell.place,
                    new(
                        fighter,
                        [
                            weapon,
                            .. GetEquippedItems(hero, ItemType.Armor),
                            .. GetEquippedItems(hero, ItemType.Artifact),
                        ],
                        perks
                    )
                );
    }

    IEnumerable<ItemModel> GetEquippedItems(HeroPvpModel hero, ItemType kind) =>
        (listWornModel ?? [])
            .Where(item => item.heroId == hero.heroId)
            .Select(item => CreateItem(item, kind))
            .OfType<ItemModel>()
            .Take(1);

    static CharacterModel? CreateHero(HeroPvpModel data)
    {
        if (Game.GetMainHeroWithId(data.heroId) is not { evolutionList.Count: > 0 } design)
            return null;
        var hero = design.Copy();
        (hero.level, hero.evolutionLevel) = ClampLevel(hero.evolutionList, data.level, data.evolutionLevel);
        if (hero.skillList.Find(static skill => skill.skillID == 1) is { } skill)
            skill.level = Math.Clamp(data.skill1Level, 1, skill.maxLevel);
        return hero;
    }

    static ItemModel? CreateItem(ItemPvpModel data, ItemType kind)
    {
        if (Game.GetItemWithId(data.itemID) is not { evolutionList.Count: > 0 } design || design.itemType != kind)
            return null;
        var item = design.Copy();
        (item.level, item.evolutionLevel) = ClampLevel(item.evolutionList, data.level, data.evolutionLevel);
        return item;
    }

    /// <summary>
    /// Returns the level and the number of stars, limited to the values that players can reach. For each number of
    /// stars, <paramref name="starLevels"/> contains the maximum level.
    /// </summary>
    static (int Level, int StarCount) ClampLevel(List<EvolutionLevel> starLevels, int level, int starCount)
    {
        starCount = Math.Clamp(starCount, 1, starLevels.Count);
        return (Math.Clamp(level, 1, Math.Max(1, starLevels[starCount - 1].maxLevel)), starCount);
    }

    static ReSearchSkillModel? CreatePerk(PvpResearchSkillModel data)
    {
        var perk = GameAssetDataManager.GetInstance().GetReSearchSkillWithID(data.itemID)?.Copy();
        perk?.curLevel = PerkLevel.Clamp(data.level, perk.maxLevel);
        return perk;
    }
}

/// <summary>The cell of a hero in an opponent's team.</summary>
public sealed class TeamPvpPlaceModel
{
    /// <summary>The number of the cell. See <see cref="PvpArena.Cells"/>.</summary>
    public int place;
    public int heroId;
}

/// <summary>The level, stars and skill level of a hero in an opponent's team.</summary>
public sealed class HeroPvpModel
{
    public int heroId;
    public int level;

    /// <summary>The number of the hero's stars.</summary>
    public int evolutionLevel;

    /// <summary>The item ID of the equipped weapon.</summary>
    public int itemEquipID;

    /// <summary>
    /// The level of the only skill that the hero can use in the arena. 0 if the server is an old version.
    /// </summary>
    public int skill1Level;
}

/// <summary>An item in an opponent's team.</summary>
public class ItemPvpModel
{
    public int itemID;
    public int level;

    /// <summary>The number of the item's stars.</summary>
    public int evolutionLevel;
}

/// <summary>A piece of armour or an artifact, with the hero that has it equipped.</summary>
public sealed class WornPvpModel : ItemPvpModel
{
    public int heroId;
}

/// <summary>The level of one of the opponent's perks.</summary>
public sealed class PvpResearchSkillModel
{
    public int itemID;
    public int level;
}
