using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The chests of a zone that the player has claimed.</summary>
public sealed class ZoneDBModel
{
    /// <summary>The key of the row, the same as <see cref="zoneID"/>.</summary>
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int stageID { get; set; }
    public int zoneID { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public int numbStage { get; set; }

    /// <summary>The number of chests claimed.</summary>
    public int treasureClaim { get; set; }
}
