namespace Tolvane.QV.Battle;

/// <summary>
/// The hero of tutorial and trial battles. The player doesn't own this hero, who is far stronger than a new one.
/// </summary>
static class TrialHero
{
    const int Level = 35;
    const int Evolution = 3;
    const int DefaultHeroId = 3;
    const int WeaponLevel = 10;

    /// <summary>
    /// Creates a copy of a hero for a trial battle, with a high level and a weapon. The player's own hero doesn't
    /// change. The ID 0 selects the default hero. Returns null if no hero has the given ID.
    /// </summary>
    public static Loadout? CreateLoadout(int heroId)
    {
        if (Game.GetMainHeroWithId(heroId > 0 ? heroId : DefaultHeroId)?.Copy() is not { } hero)
            return null;
        hero.level = Level;
        hero.evolutionLevel = Math.Min(Evolution, hero.evolutionList.Count);
        foreach (var skill in hero.skillList)
            skill.level = skill.maxLevel;
        return new(hero, [CreateWeapon(hero)], ReSearchSkillManager.GetInstance());
    }

    /// <summary>
    /// Returns a new copy of the first weapon that a passive skill of the hero improves, with a high level. If there is
    /// none, copies the first weapon in the game. The joker gets a weapon with a long range, because his boxes stop
    /// enemies far from the wall, and no other hero helps him there.
    /// </summary>
    static ItemModel CreateWeapon(CharacterModel hero)
    {
        var guns = Game.lisItemWeaponModel.listItemModel;
        var suitable = hero.skillList.Exists(static skill => skill.callsClones)
            ? guns.MaxBy(static item => item.GetItemRange(WeaponLevel))
            : guns.Find(item => hero.GetHeroPassivePercent(item) > 0);
        var gun = (suitable ?? guns[0]).Copy();
        gun.level = WeaponLevel;
        return gun;
    }
}
