using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The offers of the current period.</summary>
public sealed class SpecialOfferDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? timeCreate { get; set; }
    public string? listItem { get; set; }
}
