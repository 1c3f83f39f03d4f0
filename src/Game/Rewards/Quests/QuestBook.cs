namespace Tolvane.QV.Rewards;

/// <summary>The quests of the story and those of the day, as far as the player can do them.</summary>
public static class QuestBook
{
    public static IEnumerable<QuestSequence> Story => Sort(GetOpenQuests(Game._listCompleteQuestModel));
    public static IEnumerable<QuestSequence> Daily => Sort(AvailableToday);

    /// <summary>What can't be done today isn't asked for, and the last quest of the day does without it.</summary>
    static IEnumerable<QuestSequence> AvailableToday =>
        GetOpenQuests(Game._listDailyQuestModel)
            .Where(static quest => quest.IsDone || quest.IsPossible || quest.IsReady);

    static IEnumerable<QuestSequence> GetOpenQuests(ListQuestModel list) =>
        list.listQuestModel.Select(static quest => new QuestSequence(quest)).Where(static quest => quest.IsOpen);

    /// <summary>What can be claimed stands first, and what is done last.</summary>
    static IEnumerable<QuestSequence> Sort(IEnumerable<QuestSequence> quests) =>
        quests.OrderBy(static quest =>
            quest.IsReady ? 0
            : quest.IsDone ? 2
            : 1
        );

    /// <summary>For the quest that asks for all others.</summary>
    public static int OtherDailyCount => AvailableToday.Count(static quest => !quest.IsLastOfDay);
    public static int OtherDailyDoneCount => AvailableToday.Count(static quest => !quest.IsLastOfDay && quest.IsDone);

    /// <summary>Claims all of today's, and with them the last one, which asks for the others.</summary>
    public static IEnumerable<RewardView> ClaimDaily()
    {
        while (Daily.FirstOrDefault() is { IsReady: true } quest)
            foreach (var gift in GameItemManager.GiveQuestReward(isDaily: true, quest.Step, quest.Quest.id))
                yield return gift;
    }

    public static int Ready(IEnumerable<QuestSequence> quests) => quests.Count(static quest => quest.IsReady);
}
