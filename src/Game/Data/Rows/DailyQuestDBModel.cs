using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's progress in one of the daily quests.</summary>
public sealed class DailyQuestDBModel
{
    [PrimaryKey, Unique]
    public int questID { get; set; }

    /// <summary>The progress towards the goal of the quest.</summary>
    public int currentValue { get; set; }

    /// <summary>The state of the quest, as a <see cref="DailyQuestStatus"/>.</summary>
    public int status { get; set; }
}
