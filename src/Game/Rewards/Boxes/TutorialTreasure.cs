namespace Tolvane.QV.Rewards;

/// <summary>The tutorial for opening a box with the first key.</summary>
public sealed class TutorialTreasure : Tutorial
{
    internal static readonly Stored<bool> WasSeen = Stored.ForPlayer("Lessons.Treasure", false);

    static int KeyCount => LootBoxManager.GetInstance().listLootBoxes.listTreaSureModel.Sum(static box => box.KeyCount);

    /// <summary>
    /// Whether the tutorial about boxes should start now. False for players who have already opened a box.
    /// </summary>
    public static bool IsDue =>
        CanStart<TutorialTreasure>()
        && !WasSeen.Value
        && !Game.onTutorial
        && Features.IsUnlocked(Feature.Shop)
        && KeyCount > 0
        && PlayerManager.GetInstance().GetCurrentChestQuest(QuestSequenceType.Complete, -1) == 0;

    protected override IEnumerator<Wait> RunSteps()
    {
        WasSeen.Value = true;
        yield return ShowText("tutorial_box1");
        yield return HighlightUntil(
            static () => FindWidget(TutorialTargets.OpenFreeBox, TutorialTargets.OpenBox),
            static () => PopupManager.Top is not null
        );
        yield return HideUntil(static () => PopupManager.Top is null);
        yield return ShowFinalText("tutorial_box2");
    }
}
