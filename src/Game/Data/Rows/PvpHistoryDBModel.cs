using SQLite;

namespace Tolvane.QV.Data;

/// <summary>One match against another player.</summary>
public sealed class PvpHistoryDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? matchID { get; set; }
    public string? time { get; set; }
    public int win { get; set; }
    public int winPoint { get; set; }
    public string? opponentName { get; set; }
    public int opponentRank { get; set; }
    public int opponentID { get; set; }
    public int status { get; set; }
}
