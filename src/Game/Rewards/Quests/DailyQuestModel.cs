namespace Tolvane.QV.Rewards;

/// <summary>A daily quest with the player's progress. Only the progress is saved.</summary>
public sealed class DailyQuestModel(DailyQuestDesign design, DailyQuestDBModel row)
{
    public int questID => design.Id;
    public DailyQuestType questType => design.Type;

    /// <summary>
    /// The number that the player must reach to finish the daily quest. Lower than in the design if the player can't
    /// reach that number.
    /// </summary>
    public int requestValue => Math.Max(1, ReachableGoal);

    /// <summary>
    /// The number that the player must reach to finish the daily quest, limited to what is still possible today. If
    /// this number is 0, the quest counts as finished, because the last chest needs the points of all quests.
    /// </summary>
    int ReachableGoal =>
        currentValue >= design.Goal
            ? design.Goal
            : (int)Math.Min(design.Goal, (long)currentValue + design.Counter.GetRemainingCount());

    /// <summary>The points that the player gets for the quest.</summary>
    public int activePoint => design.Points;
    public string TextKey => design.TextKey;
    public DayCounter Counter => design.Counter;

    public int currentValue
    {
        get => row.currentValue;
        set => row.currentValue = value;
    }
    public DailyQuestStatus questStatus
    {
        get =>
            row.status == (int)DailyQuestStatus.Claimed ? DailyQuestStatus.Claimed
            : currentValue >= ReachableGoal ? DailyQuestStatus.Finished
            : DailyQuestStatus.Doing;
        set => row.status = (int)value;
    }

    internal DailyQuestDBModel Row => row;
}
