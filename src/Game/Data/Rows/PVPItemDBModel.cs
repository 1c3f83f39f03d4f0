using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The saved row of an arena pet that the player owns.</summary>
public sealed class PVPItemDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
