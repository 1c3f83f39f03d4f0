namespace Tolvane.QV.Rewards;

/// <summary>A list row with one of the six daily quests and its points.</summary>
public sealed class DailyQuestCell : Widget
{
    readonly Action<DailyQuestModel> claimed;
    readonly TaskRow row;

    public DailyQuestCell(DailyQuestModel quest, Action<DailyQuestModel> claimed)
    {
        Quest = quest;
        this.claimed = claimed;
        row = new(
            quest.Counter.CreatePicture(),
            quest.TextKey,
            (Icons.QuestPoints, Numbers.Format(quest.activePoint)),
            quest.requestValue
        )
        {
            ClaimClicked = Claim,
            GoClicked = quest.Counter.OpenTaskScreen,
        };
        Add(row);
        SetQuestData();
    }

    public DailyQuestModel Quest { get; }

    void SetQuestData() =>
        row.Show(
            Quest.questStatus == DailyQuestStatus.Doing ? Quest.currentValue : Quest.requestValue,
            Quest.requestValue,
            Quest.questStatus == DailyQuestStatus.Claimed
        );

    void Claim()
    {
        if (!DailyQuestManager.GetInstance().ClaimPoints(Quest))
            return;
        SetQuestData();
        claimed(Quest);
    }
}
