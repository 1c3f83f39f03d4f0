using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The line-up for matches against players.</summary>
public sealed class PvpTeamDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? name { get; set; }
    public string? heroSlot { get; set; }
}
