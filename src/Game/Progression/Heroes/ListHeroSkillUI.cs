namespace Tolvane.QV.Progression;

/// <summary>A row with the skills of a hero. Each shows its level or a lock.</summary>
public sealed class ListHeroSkillUI : Widget
{
    readonly SkillCell[] arrHeroSkillUI;
    readonly bool named;

    public ListHeroSkillUI(float side, bool named, Action<int> clicked)
    {
        this.named = named;
        Name = named ? LessonTargets.HeroSkill : "";
        arrHeroSkillUI =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(skill => new SkillCell("ui/lock", side) { Clicked = () => clicked(skill) }),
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
    /// <param name="chosen">The index of the selected skill, or -1.</param>
    public void SetHeroData(CharacterModel hero, int chosen = -1)
    {
        for (var i = 0; i < arrHeroSkillUI.Length; i++)
        {
            var cell = arrHeroSkillUI[i];
            // Hide the cell of a missing skill, so that the others share its space.
            var has = ((Widget)cell.Parent!).Active = i < hero.skillList.Count;
            if (has)
                Show(cell, hero, hero.skillList[i]);
            cell.IsSelected = i == chosen;
        }
    }

    void Show(SkillCell cell, CharacterModel hero, SkillModel skill)
    {
        var known = HeroUpgrade.IsSkillUnlocked(hero, skill);
        cell.Icon = SkillIcons.Get(hero, skill);
        cell.IsLocked = !known;
        cell.Level = known ? skill.level : 0;
        cell.BadgeText = HeroUpgrade.ShouldUpgradeSkill(hero, skill) ? "!" : "";
        if (named)
            cell.Caption = known ? skill.name : GetLockText(hero, skill);
    }

    /// <summary>Returns the text that names the star or the level that unlocks the skill.</summary>
    public static string GetLockText(CharacterModel hero, SkillModel skill) =>
        hero.evolutionLevel < skill.characterEvolution
            ? Texts.Localize("hero_star_opens", skill.characterEvolution)
            : Texts.Localize("hero_level_opens", skill.characterLevel);
}
