using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The offers of the current market period.</summary>
public sealed class BlackMarketDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? openTime { get; set; }
    public int numbOpen { get; set; }
    public int slotExpand { get; set; }
    public int numbReset { get; set; }
    public string? listItemID { get; set; }
}
