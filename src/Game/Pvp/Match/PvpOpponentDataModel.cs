using Tolvane.QV.Service;

namespace Tolvane.QV.Pvp;

/// <summary>A rival and his team as they were when he last fought. The first three lists tell of the same fighters in the same order.</summary>
public sealed class PvpOpponentDataModel
{
    public int id;
    public string matchId = "";
    public string name = "";
    public string locale = "";

    /// <summary>His league.</summary>
    public int rank;

    /// <summary>His place among all players.</summary>
    public int rankPlace;
    public int point;

    /// <summary>The number of the hero whose portrait stands for him.</summary>
    public string avatar = "";
    public List<TeamPvpPlaceModel> listHeroPlace = [];
    public List<HeroPvpModel> listHeroModel = [];
    public List<ItemPvpModel> listItemModel = [];
    public List<PvpResearchSkillModel> listResearchModel = [];

    /// <summary>Armour and artifacts; early servers don't tell of them.</summary>
    public List<WornPvpModel>? listWornModel;

    /// <summary>Those who can fight: hero, weapon and cell exist, and nobody else stands there.</summary>
    public PvpTeam Team => field ??= new([.. CreateFighters().DistinctBy(static one => one.Cell)], []);

    /// <summary>A team without fighters could never be beaten.</summary>
    public bool IsUsable => matchId.Length > 0 && Team.Fighters.Count > 0;

    IEnumerable<(int Cell, Loadout Loadout)> CreateFighters()
    {
        var perks = new ReSearchSkillManager([
            .. listResearchModel.DistinctBy(static one => one.itemID).Select(CreatePerk).OfType<ReSearchSkillModel>(),
        ]);
        foreach (var ((place, hero), item) in listHeroPlace.Zip(listHeroModel).Zip(listItemModel))
            if (
                place.place is >= 0 and < PvpArena.Cells
                && Hero(hero) is { } fighter
                && CreateItem(item, ItemType.Weapon) is { } weapon
            )
                yield return (
                    place.place,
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
            .Where(one => one.heroId == hero.heroId)
            .Select(one => CreateItem(one, kind))
            .OfType<ItemModel>()
            .Take(1);

    static CharacterModel? Hero(HeroPvpModel sent)
    {
        if (Game.GetMainHeroWithId(sent.heroId) is not { evolutionList.Count: > 0 } design)
            return null;
        var hero = design.Copy();
        (hero.level, hero.evolutionLevel) = ClampLevel(hero.evolutionList, sent.level, sent.evolutionLevel);
        if (hero.skillList.Find(static skill => skill.skillID == 1) is { } skill)
            skill.level = Math.Clamp(sent.skill1Level, 1, skill.maxLevel);
        return hero;
    }

    static ItemModel? CreateItem(ItemPvpModel sent, ItemType kind)
    {
        if (Game.GetItemWithId(sent.itemID) is not { evolutionList.Count: > 0 } design || design.itemType != kind)
            return null;
        var item = design.Copy();
        (item.level, item.evolutionLevel) = ClampLevel(item.evolutionList, sent.level, sent.evolutionLevel);
        return item;
    }

    /// <summary>Nobody is stronger than the player could become.</summary>
    static (int Level, int Star) ClampLevel(List<EvolutionLevel> stars, int level, int star)
    {
        star = Math.Clamp(star, 1, stars.Count);
        return (Math.Clamp(level, 1, Math.Max(1, stars[star - 1].maxLevel)), star);
    }

    static ReSearchSkillModel? CreatePerk(PvpResearchSkillModel sent)
    {
        var perk = GameAssetDataManager.GetInstance().GetReSearchSkillWithID(sent.itemID)?.Copy();
        perk?.curLevel = PerkLevel.Clamp(sent.level, perk.maxLevel);
        return perk;
    }
}

public sealed class TeamPvpPlaceModel
{
    public int place;
    public int heroId;
}

public sealed class HeroPvpModel
{
    public int heroId;
    public int level;
    public int evolutionLevel;
    public int itemEquipID;

    /// <summary>Of the only skill that he has here; early servers don't tell of it.</summary>
    public int skill1Level;
}

public class ItemPvpModel
{
    public int itemID;
    public int level;
    public int evolutionLevel;
}

/// <summary>What one of his heroes wears besides the weapon.</summary>
public sealed class WornPvpModel : ItemPvpModel
{
    public int heroId;
}

/// <summary>A perk of his.</summary>
public sealed class PvpResearchSkillModel
{
    public int itemID;
    public int level;
}
