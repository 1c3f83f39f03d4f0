using SQLite;

namespace Tolvane.QV.Data;

/// <summary>An owned recipe and how often it can still be used.</summary>
public sealed class CraftDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public int craftID { get; set; }
    public int craftNumb { get; set; }
}
