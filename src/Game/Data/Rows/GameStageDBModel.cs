using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The result on one campaign stage; no stars means unlocked but not won.</summary>
public sealed class GameStageDBModel
{
    [PrimaryKey, AutoIncrement, Unique]
    public int id { get; set; }
    public int stageID { get; set; }
    public int zoneID { get; set; }
    public int numbStar { get; set; }
    public int dailyPlay { get; set; }
    public int easyMode { get; set; }
    public int normalMode { get; set; }
    public int hardMode { get; set; }

    /// <summary>Defeats, and wins that brought more stars: while there is no star, the defeats.</summary>
    public int totalPlay { get; set; }
}
