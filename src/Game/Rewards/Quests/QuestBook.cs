namespace Tolvane.QV.Rewards;

/// <summary>The quests of the story and those of the day, as far as the player can do them.</summary>
public static class QuestBook
{
    /// <summary>So many parts of the story run side by side; the next begins when one is done.</summary>
    const int AtOnce = 5;

    /// <summary>Those that are done stand at the end.</summary>
    public static IEnumerable<QuestSequence> Story
    {
        get
        {
            var all = Game._listCompleteQuestModel.listQuestModel.Select(static quest => new QuestSequence(quest)).ToList();
            return all.Where(static quest => !quest.IsDone && quest.IsOpen).Take(AtOnce).OrderByDescending(static quest => quest.IsReady).Concat(all.Where(static quest => quest.IsDone));
        }
    }

    public static IEnumerable<QuestSequence> Daily => Day.OrderBy(static quest => quest.IsReady ? 0 : quest.IsDone ? 2 : 1);
    static IEnumerable<QuestSequence> Day => Game._listDailyQuestModel.listQuestModel.Select(static quest => new QuestSequence(quest)).Where(static quest => quest.IsOpen);

    /// <summary>For the quest that asks for all others.</summary>
    public static int DailyOthers => Day.Count(static quest => !quest.IsLastOfDay);
    public static int DailyDone => Day.Count(static quest => !quest.IsLastOfDay && quest.IsDone);

    public static int Ready(IEnumerable<QuestSequence> quests) => quests.Count(static quest => quest.IsReady);
}
