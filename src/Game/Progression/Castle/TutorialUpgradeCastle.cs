namespace Tolvane.QV.Progression;

/// <summary>
/// The tutorial about the first castle upgrade and the first ally. It starts in the upgrade tab while the castle has
/// level 1.
/// </summary>
public sealed class TutorialUpgradeCastle : Lesson
{
    protected override int TutorialStep => Player.Tutorial;

    static int Level => CastleUpgrade.Castle.level;

    public static bool IsDue =>
        CanStart<TutorialUpgradeCastle>()
        && !Game.onTutorial
        && Player.readyTutorial == 0
        && Features.IsUnlocked(Feature.Upgrade)
        && Level == 1;

    protected override IEnumerator<Wait> Teach()
    {
        yield return ShowText("tutorial_20");
        yield return LeadTo(
            static () => FindTarget(LessonTargets.CastleUpgrade, LessonTargets.CastlePage),
            static () => Level > 1
        );
        if (Owned.listAllyHeroesDB.Count > 0 && AllyLineUp.Deployed.Count == 0)
        {
            yield return ShowText("tutorial_21");
            yield return LeadTo(
                static () => FindTarget(LessonTargets.EquipAlly, LessonTargets.AllySlot),
                static () => AllyLineUp.Deployed.Count > 0
            );
        }
        yield return ShowFinalText("castle_hint");
    }
}
