namespace Tolvane.QV.Progression;

/// <summary>
/// The tutorial about the skills and the bonuses of a hero. It starts when the player first opens the page of a hero
/// with more than one unlocked skill.
/// </summary>
public sealed class TutorialHeroInfo : Tutorial
{
    internal static readonly Stored<bool> WasSeen = Stored.ForPlayer("Lessons.HeroInfo", false);

    /// <summary>
    /// The tutorial step from which this tutorial can start. By then, the player has equipped a weapon.
    /// </summary>
    const int FirstTutorialStep = 5;

    /// <summary>Returns whether this tutorial should start on the page of <paramref name="hero"/>.</summary>
    public static bool IsDueFor(CharacterModel hero) =>
        CanStart<TutorialHeroInfo>()
        && !WasSeen.Value
        && !Game.onTutorial
        && Player.Tutorial >= FirstTutorialStep
        && hero.skillList.Count(skill => HeroUpgrade.IsSkillUnlocked(hero, skill)) > 1;

    protected override IEnumerator<Wait> RunSteps()
    {
        WasSeen.Value = true;
        yield return ShowText("tutorial_hero_info3");
        yield return HighlightUntil(
            static () => FindWidget(TutorialTargets.HeroSkill),
            static () => PopupManager.Top is SkillDetailUI
        );
        yield return HideUntil(static () => !PopupManager.IsOpen<SkillDetailUI>());
        yield return ShowText("tutorial_hero_info4");
        yield return HighlightUntil(
            static () => FindWidget(TutorialTargets.HeroBuffs),
            static () => PopupManager.Top is PopupHeroBuff
        );
    }
}
