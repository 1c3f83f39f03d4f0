namespace Tolvane.QV.Battle;

/// <summary>
/// The tutorial for battle items. The player repairs the damaged castle and then calls a supply plane.
/// </summary>
public sealed class TutorialUsedItemInGame : Tutorial
{
    const int SupplyPlaneId = 1;
    const int RepairKitId = 2;
    protected override int? TutorialStep => 3;

    int lastUsed;

    public static Widget Create() => CreatePanel(new TutorialUsedItemInGame());

    static bool IsBattleOver =>
        GamePlayController.instance is null or { IsDecided: true } or { gameStatus: GameStatus.GameOver };

    protected override IEnumerator<Wait> RunSteps()
    {
        yield return ShowText("tutorial_item_ingame1");
        yield return WaitForItemUse(RepairKitId);
        if (IsBattleOver)
            yield break;
        MarkCompleted();
        var hideEnd = Time.GameSeconds + 0.5;
        yield return HideUntil(() => Time.GameSeconds >= hideEnd);
        yield return ShowText("tutorial_item_ingame2");
        yield return WaitForItemUse(SupplyPlaneId);
    }

    /// <summary>
    /// Points at the button of a battle item, and waits until the player has used the item or the battle is over. If
    /// the player has none, adds one for free.
    /// </summary>
    Wait WaitForItemUse(int itemId)
    {
        if (GamePlayController.instance is not { listItemObj: var bar })
            return Wait.Frame;
        bar.Active = true;
        var button = bar.GetOrAddButton(itemId);
        var control = (SkillControl)bar.GetItem(itemId);
        if (control._skillItemDBModel.numb == 0)
            control.InCreaseSkillNumb(1);
        control.OnUsedSkillInGame += used => lastUsed = used;
        return HighlightUntil(() => button, () => lastUsed == itemId || IsBattleOver);
    }
}
