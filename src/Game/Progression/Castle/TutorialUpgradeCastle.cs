namespace Tolvane.QV.Progression;

/// <summary>The first better castle, and an ally in it. It is taught whenever the player first comes to the castle's page.</summary>
public sealed class TutorialUpgradeCastle : Lesson
{
    protected override int Counter => Player.Tutorial;

    static int Level => CastleUpgrade.Castle.level;

    public static bool IsDue =>
        IsWanted<TutorialUpgradeCastle>()
        && !Game.onTutorial
        && Player.readyTutorial == 0
        && Opens.IsOpen(Feature.Upgrade)
        && Level == 1;

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_20");
        yield return LeadTo(
            static () => Marked(LessonMarks.CastleUpgrade, LessonMarks.CastlePage),
            static () => Level > 1
        );
        if (Owned.listAllyHeroesDB.Count > 0 && AllyLineUp.Standing.Count == 0)
        {
            yield return Say("tutorial_21");
            yield return LeadTo(
                static () => Marked(LessonMarks.EquipAlly, LessonMarks.AllySlot),
                static () => AllyLineUp.Standing.Count > 0
            );
        }
        yield return Praise("castle_hint");
    }
}
