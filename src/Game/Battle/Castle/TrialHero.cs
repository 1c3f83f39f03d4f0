namespace Tolvane.QV.Battle;

/// <summary>A hero who fights without being owned, far stronger than a new one.</summary>
static class TrialHero
{
    const int Level = 35, Evolution = 3, FirstTrial = 3, WeaponLevel = 10;
    static readonly int[] skillLevels = [40, 30, 40];

    public static CharacterModel? Make(int heroID)
    {
        if (Game.GetMainHeroWithId(heroID > 0 ? heroID : FirstTrial) is not { } design) return null;
        var hero = new CharacterModel();
        hero.CopyDataFromOtherChar(design);
        (hero.level, hero.evolutionLevel) = (Level, Math.Min(Evolution, hero.evolutionList.Count));
        // The copy shares its skills with the design.
        hero.skillList = [.. design.skillList.Select(static (skill, i) => Raised(skill, i < skillLevels.Length ? skillLevels[i] : 1))];
        return hero;
    }

    /// <summary>The first gun of the hero's favourite kind.</summary>
    public static ItemModel Weapon(CharacterModel hero)
    {
        var guns = Game.lisItemWeaponModel.listItemModel;
        var gun = new ItemModel();
        gun.CopyFromOther(guns.Find(item => hero.GetHeroPassivePercent(item) > 0) ?? guns[0]);
        gun.level = WeaponLevel;
        return gun;
    }

    static SkillModel Raised(SkillModel design, int level)
    {
        var skill = new SkillModel();
        Fields.Copy(design, skill);
        skill.level = level;
        return skill;
    }
}
