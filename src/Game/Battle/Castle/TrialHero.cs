namespace Tolvane.QV.Battle;

/// <summary>A hero who fights without being owned, far stronger than a new one.</summary>
static class TrialHero
{
    const int level = 35, evolution = 3, firstTrial = 3;
    static readonly int[] skillLevels = [40, 30, 40];

    public static CharacterModel? Make(int heroID)
    {
        if (GameDataManager.GetInstance().GetMainHeroWithId(heroID > 0 ? heroID : firstTrial) is not { } design) return null;
        var hero = new CharacterModel();
        hero.CopyDataFromOtherChar(design);
        (hero.level, hero.evolutionLevel) = (level, Math.Min(evolution, hero.evolutionList.Count));
        // The copy shares its skills with the design.
        hero.skillList = [.. design.skillList.Select(static (skill, i) => Raised(skill, i < skillLevels.Length ? skillLevels[i] : 1))];
        return hero;
    }

    static SkillModel Raised(SkillModel design, int level)
    {
        var skill = new SkillModel();
        Fields.Copy(design, skill);
        skill.level = level;
        return skill;
    }
}
