namespace Tolvane.QV.Battle;

/// <summary>A hero who fights without being owned, far stronger than a new one.</summary>
static class TrialHero
{
    const int Level = 35;
    const int Evolution = 3;
    const int FirstTrial = 3;
    const int WeaponLevel = 10;

    public static Loadout? CreateLoadout(int heroID)
    {
        if (Game.GetMainHeroWithId(heroID > 0 ? heroID : FirstTrial)?.Copy() is not { } hero)
            return null;
        hero.level = Level;
        hero.evolutionLevel = Math.Min(Evolution, hero.evolutionList.Count);
        // As strong as an owner can make them, and no stronger.
        foreach (var skill in hero.skillList)
            skill.level = skill.maxLevel;
        return new(hero, [Weapon(hero)], ReSearchSkillManager.GetInstance());
    }

    /// <summary>The first gun of the hero's favourite kind.</summary>
    static ItemModel Weapon(CharacterModel hero)
    {
        var guns = Game.lisItemWeaponModel.listItemModel;
        var gun = (guns.Find(item => hero.GetHeroPassivePercent(item) > 0) ?? guns[0]).Copy();
        gun.level = WeaponLevel;
        return gun;
    }
}
