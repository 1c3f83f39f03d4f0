using SQLite;

namespace Tolvane.QV.Data;

/// <summary>How often a box was opened since each better prize.</summary>
public sealed class LootBoxDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int numbOpen { get; set; }
    public int numbMediumOpen { get; set; }
    public int numbHardOpen { get; set; }
    public int numbSuperHardOpen { get; set; }
}
