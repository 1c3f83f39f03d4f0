namespace Tolvane.QV.Rewards;

/// <summary>
/// The quests with several steps, divided into story quests and daily errands. Leaves out those that the player can't
/// do yet.
/// </summary>
public static class QuestBook
{
    /// <summary>The story quests.</summary>
    public static IEnumerable<QuestSequence> Story => Sort(GetOpenQuests(Game._listCompleteQuestModel));

    /// <summary>The daily errands.</summary>
    public static IEnumerable<QuestSequence> Daily => Sort(AvailableToday);

    /// <summary>
    /// The errands that the player can do today or has already done. The last errand of the day needs only these.
    /// </summary>
    static IEnumerable<QuestSequence> AvailableToday =>
        GetOpenQuests(Game._listDailyQuestModel)
            .Where(static quest => quest.IsDone || quest.IsPossible || quest.IsReady);

    static IEnumerable<QuestSequence> GetOpenQuests(ListQuestModel list) =>
        list.listQuestModel.Select(static quest => new QuestSequence(quest)).Where(static quest => quest.IsOpen);

    /// <summary>Returns the quests with claimable ones first and finished ones last.</summary>
    static IEnumerable<QuestSequence> Sort(IEnumerable<QuestSequence> quests) =>
        quests.OrderBy(static quest =>
            quest.IsReady ? 0
            : quest.IsDone ? 2
            : 1
        );

    /// <summary>The number of errands that the last one of the day needs.</summary>
    public static int OtherDailyCount => AvailableToday.Count(static quest => !quest.IsLastOfDay);

    /// <summary>The number of errands that are done, without the last one of the day.</summary>
    public static int OtherDailyDoneCount => AvailableToday.Count(static quest => !quest.IsLastOfDay && quest.IsDone);

    /// <summary>
    /// Claims all finished errands and returns the rewards to show. Each errand is claimed when the result is
    /// enumerated.
    /// </summary>
    public static IEnumerable<RewardView> ClaimDaily()
    {
        while (Daily.FirstOrDefault() is { IsReady: true } quest)
            foreach (var gift in GameItemManager.GiveQuestReward(isDaily: true, quest.Step, quest.Quest.id))
                yield return gift;
    }

    /// <summary>Returns the number of quests with a reward to claim.</summary>
    public static int CountReady(IEnumerable<QuestSequence> quests) => quests.Count(static quest => quest.IsReady);
}
