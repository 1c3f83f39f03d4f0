namespace Tolvane.QV.Rewards;

/// <summary>A quest of the day as it is designed, and how far the player is with it. Only that is saved.</summary>
public sealed class DailyQuestModel(DailyQuestDesign design, DailyQuestDBModel row)
{
    public int questID => design.Id;
    public DailyQuestType questType => design.Type;

    /// <summary>No more than can be done.</summary>
    public int requestValue => Math.Max(1, ReachableGoal);

    /// <summary>What can't be done at all is done already, since the last chest needs the points of all.</summary>
    int ReachableGoal =>
        currentValue >= design.Goal
            ? design.Goal
            : (int)Math.Min(design.Goal, (long)currentValue + design.Counter.Left());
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
