namespace Tolvane.QV.Progression;

/// <summary>A row with the skills of a hero. Each shows its level or a lock.</summary>
public sealed class ListHeroSkillUI : Widget
{
    readonly SkillCell[] arrHeroSkillUI;
    readonly bool named;

    public ListHeroSkillUI(float side, bool showsNames, Action<int> onClicked)
    {
        this.named = showsNames;
        Name = showsNames ? TutorialTargets.HeroSkill : "";
        arrHeroSkillUI =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(skill => new SkillCell("ui/lock", side) { Clicked = () => onClicked(skill) }),
        ];
        Add(
            new Row
            {
                CrossAlign = 0,
                Children = [.. arrHeroSkillUI.Select(static cell => new Column { Grow = 1, Children = [cell] })],
            }
        );
    }

    /// <summary>Shows the skills of a hero.</summary>
    /// <param name="selectedIndex">The index of the selected skill, or -1.</param>
    public void SetHeroData(CharacterModel hero, int selectedIndex = -1)
    {
        for (var i = 0; i < arrHeroSkillUI.Length; i++)
        {
            var cell = arrHeroSkillUI[i];
            // Hide the cell of a missing skill, so that the others share its space.
            var exists = ((Widget)cell.Parent!).Active = i < hero.skillList.Count;
            if (exists)
                Show(cell, hero, hero.skillList[i]);
            cell.IsSelected = i == selectedIndex;
        }
    }

    void Show(SkillCell cell, CharacterModel hero, SkillModel skill)
    {
        var isUnlocked = HeroUpgrade.IsSkillUnlocked(hero, skill);
        cell.Icon = SkillIcons.Get(hero, skill);
        cell.IsLocked = !isUnlocked;
        cell.Level = isUnlocked ? skill.level : 0;
        cell.BadgeText = HeroUpgrade.ShouldUpgradeSkill(hero, skill) ? "!" : "";
        if (named)
            cell.Caption = isUnlocked ? skill.name : GetLockText(hero, skill);
    }

    /// <summary>
    /// Returns a localised message with the number of stars or the level that the hero needs to unlock the skill.
    /// </summary>
    public static string GetLockText(CharacterModel hero, SkillModel skill) =>
        hero.evolutionLevel < skill.characterEvolution
            ? Texts.Localize("hero_star_opens", skill.characterEvolution)
            : Texts.Localize("hero_level_opens", skill.characterLevel);
}
