namespace Tolvane.QV.Rewards;

/// <summary>The first key has its box opened.</summary>
public sealed class TutorialTreasure : Lesson
{
    internal static readonly Stored<bool> WasSeen = Stored.Player("Lessons.Treasure", false);

    /// <summary>The counter knows nothing of it.</summary>
    protected override int TutorialStep => Player.Tutorial;

    static int KeyCount => LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel.Sum(static box => box.KeyCount);

    /// <summary>Whoever has opened one, be it a free one, knows how.</summary>
    public static bool IsDue =>
        IsWanted<TutorialTreasure>()
        && !WasSeen.Value
        && !Game.onTutorial
        && Features.IsUnlocked(Feature.Shop)
        && KeyCount > 0
        && PlayerManager.GetInstance().GetCurrentChestQuest(QuestSequenceType.Complete, -1) == 0;

    protected override IEnumerator<Wait> Teach()
    {
        WasSeen.Value = true;
        yield return ShowText("tutorial_box1");
        yield return LeadTo(
            static () => FindTarget(LessonTargets.OpenFreeBox, LessonTargets.OpenBox),
            static () => PopupManager.Top is not null
        );
        yield return HideUntil(static () => PopupManager.Top is null);
        yield return ShowFinalText("tutorial_box2");
    }
}
