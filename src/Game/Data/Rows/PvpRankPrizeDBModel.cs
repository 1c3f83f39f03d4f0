using SQLite;

namespace Tolvane.QV.Data;

/// <summary>Whether the prize of a league was claimed.</summary>
public sealed class PvpRankPrizeDBModel
{
    [PrimaryKey, Unique]
    public int rank { get; set; }
    public int status { get; set; }
}
