using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The state of the prize for reaching a league.</summary>
public sealed class PvpRankPrizeDBModel
{
    /// <summary>The number of the league.</summary>
    [PrimaryKey, Unique]
    public int rank { get; set; }

    /// <summary>1 if the player has claimed the prize, otherwise 0.</summary>
    public int status { get; set; }
}
