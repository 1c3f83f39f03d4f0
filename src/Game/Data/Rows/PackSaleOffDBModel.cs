using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The sale offered on one day.</summary>
public sealed class PackSaleOffDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int packID { get; set; }
    public int buy { get; set; }
    public string? dateCreate { get; set; }
    public int finish { get; set; }
    public int userType { get; set; }
}
