using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's rank and points in the arena. Unused, because the server stores them.</summary>
public sealed class PvpStatDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int rank { get; set; }
    public int point { get; set; }
}
