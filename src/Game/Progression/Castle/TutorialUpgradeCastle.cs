namespace Tolvane.QV.Progression;

/// <summary>
/// The tutorial about the first castle upgrade and the first ally. It starts in the upgrade tab while the castle has
/// level 1.
/// </summary>
public sealed class TutorialUpgradeCastle : Tutorial
{
    protected override int TutorialStep => Player.Tutorial;

    static int Level => CastleUpgrade.Castle.level;

    public static bool IsDue =>
        CanStart<TutorialUpgradeCastle>()
        && !Game.onTutorial
        && Player.readyTutorial == 0
        && Features.IsUnlocked(Feature.Upgrade)
        && Level == 1;

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_20");
        yield return HighlightUntil(
            static () => FindWidget(TutorialTargets.CastleUpgrade, TutorialTargets.CastlePage),
            static () => Level > 1
        );
        if (Owned.listAllyHeroesDB.Count > 0 && AllyLineUp.AlliesBySlot.Count == 0)
        {
            yield return ShowText("tutorial_21");
            yield return HighlightUntil(
                static () => FindWidget(TutorialTargets.EquipAlly, TutorialTargets.AllySlot),
                static () => AllyLineUp.AlliesBySlot.Count > 0
            );
        }
        yield return ShowFinalText("castle_hint");
    }
}
