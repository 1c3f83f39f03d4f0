using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The special offers of the current period. There is only one row.</summary>
public sealed class SpecialOfferDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The time at which the period began.</summary>
    public string? timeCreate { get; set; }

    /// <summary>The IDs of the offers, separated by <c>#</c>.</summary>
    public string? listItem { get; set; }
}
