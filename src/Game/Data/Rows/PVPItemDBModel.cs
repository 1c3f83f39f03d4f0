using SQLite;

namespace Tolvane.QV.Data;

/// <summary>An owned pet.</summary>
public sealed class PVPItemDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? name { get; set; }
    public int level { get; set; }
    public int evolutionLevel { get; set; }
}
