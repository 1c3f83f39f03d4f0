namespace Tolvane.QV.Rewards;

/// <summary>The first key has its box opened.</summary>
public sealed class TutorialTreasure : Lesson
{
    internal static readonly Stored<bool> Known = Stored.Player("Lessons.Treasure", false);

    /// <summary>The counter knows nothing of it.</summary>
    protected override int Counter => Player.Tutorial;

    static int Keys => LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel.Sum(static box => box.Keys);

    /// <summary>Whoever has opened one, be it a free one, knows how.</summary>
    public static bool IsDue =>
        IsWanted<TutorialTreasure>()
        && !Known.Value
        && !Game.onTutorial
        && Opens.IsOpen(Feature.Shop)
        && Keys > 0
        && PlayerManager.GetInstance().GetCurrentChestQuest(QuestSequenceType.Complete, -1) == 0;

    protected override IEnumerator<Wait> Teach()
    {
        Known.Value = true;
        yield return Say("tutorial_box1");
        yield return LeadTo(
            static () => Marked(LessonMarks.OpenFreeBox, LessonMarks.OpenBox),
            static () => PopupManager.Top is not null
        );
        yield return Watch(static () => PopupManager.Top is null);
        yield return Praise("tutorial_box2");
    }
}
