using SQLite;

namespace Tolvane.QV.Data;

/// <summary>One of the day's six quests.</summary>
public sealed class DailyQuestDBModel
{
    [PrimaryKey, Unique] public int questID { get; set; }
    public int questType { get; set; }
    public int requestValue { get; set; }
    public int currentValue { get; set; }
    public int activePoint { get; set; }
    public int status { get; set; }
}
