namespace Tolvane.QV.Progression;

/// <summary>
/// The tutorial about the first castle upgrade and the first ally. It starts in the upgrade tab while the castle has
/// level 1. If it was interrupted after the upgrade, it continues with the ally.
/// </summary>
public sealed class TutorialUpgradeCastle : Tutorial
{
    /// <summary>Whether the player has followed this tutorial and put the first ally into the castle.</summary>
    static readonly Stored<bool> hasDeployedAlly = Stored.ForPlayer("Lessons.FirstAlly", false);

    static int Level => CastleUpgrade.Castle.level;

    /// <summary>Whether the player has an ally, but no ally is in the castle.</summary>
    static bool MustDeployAlly => Owned.listAllyHeroesDB.Count > 0 && AllyLineUp.AlliesBySlot.Count == 0;

    public static bool IsDue =>
        CanStart<TutorialUpgradeCastle>()
        && !Game.onTutorial
        && Player.readyTutorial == 0
        && Features.IsUnlocked(Feature.Upgrade)
        && (Level == 1 || (Level == 2 && MustDeployAlly && !hasDeployedAlly.Value));

    protected override IEnumerator<Wait> RunSteps()
    {
        if (Level == 1)
        {
            yield return ShowText("tutorial_20");
            yield return HighlightUntil(
                static () => FindWidget(TutorialTargets.CastleUpgrade, TutorialTargets.CastlePage),
                static () => Level > 1
            );
        }
        if (MustDeployAlly)
        {
            yield return ShowText("tutorial_21");
            yield return HighlightUntil(
                static () =>
                    FindWidget(TutorialTargets.EquipAlly, TutorialTargets.AllySlot, TutorialTargets.CastlePage),
                static () => !MustDeployAlly
            );
            hasDeployedAlly.Value = true;
        }
        yield return ShowFinalText("castle_hint");
    }
}
