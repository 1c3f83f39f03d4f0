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

    /// <summary>Returns the hero with a high level and a weapon, or null if there is no hero with this ID.</summary>
    /// <param name="heroID">The ID of the hero, or 0 for the default one.</param>
    public static Loadout? CreateLoadout(int heroID)
    {
        if (Game.GetMainHeroWithId(heroID > 0 ? heroID : DefaultHeroId)?.Copy() is not { } hero)
            return null;
        hero.level = Level;
        hero.evolutionLevel = Math.Min(Evolution, hero.evolutionList.Count);
        foreach (var skill in hero.skillList)
            skill.level = skill.maxLevel;
        return new(hero, [CreateWeapon(hero)], ReSearchSkillManager.GetInstance());
    }

    /// <summary>
    /// Returns the first weapon that a passive skill of the hero improves, or the first weapon of all if there is none.
    /// </summary>
    static ItemModel CreateWeapon(CharacterModel hero)
    {
        var guns = Game.lisItemWeaponModel.listItemModel;
        var gun = (guns.Find(item => hero.GetHeroPassivePercent(item) > 0) ?? guns[0]).Copy();
        gun.level = WeaponLevel;
        return gun;
    }
}
