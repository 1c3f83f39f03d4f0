namespace Tolvane.QV.Rewards;

/// <summary>
/// The quests with several steps, divided into story quests and daily quests. Leaves out those that the player can't do
/// yet. The six daily quests that give points are in <see cref="DailyQuestManager"/> instead.
/// </summary>
public static class QuestBook
{
    /// <summary>
    /// The story quests that the player can do. Quests with a reward to claim come first, finished ones last.
    /// </summary>
    public static IEnumerable<QuestSequence> StoryQuests => Sort(GetOpenQuests(Game._listCompleteQuestModel));

    /// <summary>
    /// The daily quests with several steps that the player can do today. Quests with a reward to claim come first,
    /// finished ones last.
    /// </summary>
    public static IEnumerable<QuestSequence> DailyQuests => Sort(AvailableDailyQuests);

    /// <summary>
    /// The daily quests with several steps that the player can do today or has already finished. Includes the final
    /// quest.
    /// </summary>
    static IEnumerable<QuestSequence> AvailableDailyQuests =>
        GetOpenQuests(Game._listDailyQuestModel)
            .Where(static quest => quest.IsDone || quest.CanFinishToday || quest.CanClaim);

    static IEnumerable<QuestSequence> GetOpenQuests(ListQuestModel list) =>
        list.listQuestModel.Select(static quest => new QuestSequence(quest)).Where(static quest => quest.IsVisible);

    /// <summary>
    /// Returns the quests in the order in which they are shown. Quests with a reward to claim come first, finished ones
    /// last.
    /// </summary>
    static IEnumerable<QuestSequence> Sort(IEnumerable<QuestSequence> quests) =>
        quests.OrderBy(static quest =>
            quest.CanClaim ? 0
            : quest.IsDone ? 2
            : 1
        );

    /// <summary>
    /// The number of other daily quests that the player must finish today to complete the final daily quest.
    /// </summary>
    public static int FinalQuestGoal => AvailableDailyQuests.Count(static quest => !quest.IsFinalDailyQuest);

    /// <summary>
    /// The number of other daily quests that the player has finished today. The final daily quest requires all of them.
    /// </summary>
    public static int FinalQuestProgress =>
        AvailableDailyQuests.Count(static quest => !quest.IsFinalDailyQuest && quest.IsDone);

    /// <summary>
    /// Claims all finished steps of daily quests and returns the rewards to show. Each step is claimed only when the
    /// result is enumerated.
    /// </summary>
    public static IEnumerable<RewardView> ClaimDaily()
    {
        while (DailyQuests.FirstOrDefault() is { CanClaim: true } quest)
            foreach (var gift in quest.GiveReward())
                yield return gift;
    }

    /// <summary>Returns the number of quests that have a reward to claim.</summary>
    public static int CountClaimable(IEnumerable<QuestSequence> quests) => quests.Count(static quest => quest.CanClaim);
}
