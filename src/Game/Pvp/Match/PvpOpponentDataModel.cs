namespace Tolvane.QV.Pvp;

/// <summary>A rival and his team as they were when he last fought. The first three lists tell of the same fighters in the same order.</summary>
public sealed class PvpOpponentDataModel
{
    public int id;
    public string matchId = "", name = "", locale = "";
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

    /// <summary>Those who can fight: hero, weapon and cell exist, and nobody else stands there.</summary>
    public PvpTeam Team => field ??= new([.. Fighters().DistinctBy(static one => one.Cell)], []);
    /// <summary>A team without fighters could never be beaten.</summary>
    public bool IsUsable => matchId.Length > 0 && Team.Fighters.Count > 0;

    IEnumerable<(int Cell, Loadout Loadout)> Fighters()
    {
        var perks = new ReSearchSkillManager([.. listResearchModel.Select(Perk).OfType<ReSearchSkillModel>()]);
        foreach (var ((place, hero), item) in listHeroPlace.Zip(listHeroModel).Zip(listItemModel))
            if (place.place is >= 0 and < PvpArena.Cells && Hero(hero) is { } fighter && Weapon(item) is { } weapon)
                yield return (place.place, new(fighter, [weapon], perks));
    }

    static CharacterModel? Hero(HeroPvpModel sent)
    {
        if (Game.GetMainHeroWithId(sent.heroId) is not { evolutionList.Count: > 0 } design) return null;
        var hero = design.Copy();
        (hero.level, hero.evolutionLevel) = (Math.Max(1, sent.level), Math.Clamp(sent.evolutionLevel, 1, hero.evolutionList.Count));
        return hero;
    }
    static ItemModel? Weapon(ItemPvpModel sent)
    {
        if (Game.GetItemWithId(sent.itemID) is not { itemType: ItemType.Weapon, evolutionList.Count: > 0 } design) return null;
        var weapon = design.Copy();
        (weapon.level, weapon.evolutionLevel) = (Math.Max(1, sent.level), Math.Clamp(sent.evolutionLevel, 1, weapon.evolutionList.Count));
        return weapon;
    }
    static ReSearchSkillModel? Perk(PvpResearchSkillModel sent)
    {
        var perk = GameAssetDataManager.GetInstance().GetReSearchSkillWithID(sent.itemID)?.Copy();
        perk?.curLevel = sent.level;
        return perk;
    }
}

public sealed class TeamPvpPlaceModel
{
    public int place, heroId;
}

public sealed class HeroPvpModel
{
    public int heroId, level, evolutionLevel, itemEquipID;
}

public sealed class ItemPvpModel
{
    public int itemID, level, evolutionLevel;
}

/// <summary>A perk of his.</summary>
public sealed class PvpResearchSkillModel
{
    public int itemID, level;
}
