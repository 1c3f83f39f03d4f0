using SQLite;

namespace Tolvane.QV.Data;

/// <summary>How far one of the day's quests is.</summary>
public sealed class DailyQuestDBModel
{
    [PrimaryKey, Unique]
    public int questID { get; set; }
    public int currentValue { get; set; }
    public int status { get; set; }
}
