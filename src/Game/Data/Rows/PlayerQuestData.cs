using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The count of one kind of action that quest steps require.</summary>
public sealed class PlayerQuestData
{
    [PrimaryKey, AutoIncrement, Unique]
    public int questID { get; set; }

    /// <summary>The name of the <see cref="QuestType"/>.</summary>
    public string? Type { get; set; }

    /// <summary>The total count.</summary>
    public int Value1 { get; set; }

    /// <summary>
    /// An additional key, such as buying or selling. If the kind of step needs none, it is -1, or 0 for won stages.
    /// </summary>
    public int Value2 { get; set; }

    /// <summary>The ID of the enemy, the stage or whatever else the step counts.</summary>
    public int TargetID { get; set; }

    /// <summary>The day to which <see cref="DailyCurrentValue"/> belongs.</summary>
    public string? DailyDate { get; set; }

    /// <summary>The count on the day <see cref="DailyDate"/>.</summary>
    public int DailyCurrentValue { get; set; }

    /// <summary>Resets the daily count for a new day.</summary>
    public void ResetDaily(string date)
    {
        DailyDate = date;
        DailyCurrentValue = 0;
    }
}
