using SQLite;

namespace Tolvane.QV.Data;

/// <summary>What was counted for one kind of quest step.</summary>
public sealed class PlayerQuestData
{
    [PrimaryKey, AutoIncrement, Unique]
    public int questID { get; set; }
    public string? Type { get; set; }
    public int Value1 { get; set; }
    public int Value2 { get; set; }
    public int TargetID { get; set; }
    public string? DailyDate { get; set; }
    public int DailyCurrentValue { get; set; }

    public void ResetDaily(string date)
    {
        DailyDate = date;
        DailyCurrentValue = 0;
    }
}
