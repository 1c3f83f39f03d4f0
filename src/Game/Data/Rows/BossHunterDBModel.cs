using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's results against one hunted boss at one level.</summary>
public sealed class BossHunterDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int bossID { get; set; }

    /// <summary>The level of the boss, from 1.</summary>
    public int star { get; set; }

    /// <summary>The number of battles won.</summary>
    public int win { get; set; }

    /// <summary>The number of battles lost.</summary>
    public int lose { get; set; }

    /// <summary>The number of battles finished.</summary>
    public int numbPlay { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int unlock { get; set; }
}
