namespace Tolvane.QV.Rewards;

/// <summary>A quest of the day as it is designed, and how far the player is with it. Only that is saved.</summary>
public sealed class DailyQuestModel(DailyQuestDesign design, DailyQuestDBModel row)
{
    public int questID => design.Id;
    public DailyQuestType questType => design.Type;
    public int requestValue => design.Goal;
    public int activePoint => design.Points;
    public string Words => design.Words;
    public DayCounter Counter => design.Counter;

    public int currentValue { get => row.currentValue; set => row.currentValue = value; }
    public DailyQuestStatus questStatus
    {
        get => row.status == (int)DailyQuestStatus.Claimed ? DailyQuestStatus.Claimed : currentValue >= requestValue ? DailyQuestStatus.Finished : DailyQuestStatus.Doing;
        set => row.status = (int)value;
    }

    internal DailyQuestDBModel Row => row;
}
