namespace Tolvane.QV.Rewards;

/// <summary>
/// The number of upgrades that are still possible for the player's heroes, allies, gear and skills. Quests don't ask
/// for more.
/// </summary>
public static class LevelsLeft
{
    public static int Heroes => Squad.OwnedHeroes.Sum(GetLevelsLeft);
    public static int Allies => Owned.listSupportCharacter.listCharacters.Sum(GetLevelsLeft);
    public static int Gear =>
        Owned
            .listItemAllModel.listItemModel.Where(static item => item.numb > 0)
            .Sum(static item => Math.Max(0, item.CurrentEvolution.maxLevel - item.level));
    public static int Skills =>
        Squad.OwnedHeroes.Sum(static hero =>
            hero.skillList.Where(skill => HeroUpgrade.IsSkillUnlocked(hero, skill))
                .Sum(static skill => Math.Max(0, skill.maxLevel - skill.level))
        );

    static int GetLevelsLeft(CharacterModel fighter) =>
        Math.Max(0, HeroUpgrade.GetEvolution(fighter).maxLevel - fighter.level);
}
