namespace Tolvane.QV.Progression;

/// <summary>
/// The tutorial about the skills and the bonuses of a hero. It starts when the player first opens the page of a hero.
/// </summary>
public sealed class TutorialHeroInfo : Tutorial
{
    internal static readonly Stored<bool> WasSeen = Stored.ForPlayer("Lessons.HeroInfo", false);

    /// <summary>
    /// The tutorial step from which this tutorial can start. By then, the player has equipped a weapon.
    /// </summary>
    const int FirstTutorialStep = 5;

    /// <summary>
    /// The tutorial step to save when this tutorial has been completed. It is the player's current step, so the
    /// progress in the numbered tutorials doesn't change.
    /// </summary>
    protected override int TutorialStep => Player.Tutorial;

    public static bool IsDue =>
        CanStart<TutorialHeroInfo>() && !WasSeen.Value && !Game.onTutorial && Player.Tutorial >= FirstTutorialStep;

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
