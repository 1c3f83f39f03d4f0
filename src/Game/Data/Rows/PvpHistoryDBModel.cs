using SQLite;

namespace Tolvane.QV.Data;

/// <summary>A match against another player.</summary>
public sealed class PvpHistoryDBModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }
    public string? matchID { get; set; }

    /// <summary>An unused column, kept for existing saves.</summary>
    public string? time { get; set; }

    /// <summary>The user ID of the winner, or -1 before the end of the match.</summary>
    public int win { get; set; }

    /// <summary>
    /// The points in the league that the player has won or lost. -1 before the end of the match, then 0 until the
    /// server has answered.
    /// </summary>
    public int winPoint { get; set; }
    public string? opponentName { get; set; }

    /// <summary>The opponent's rank at the start of the match.</summary>
    public int opponentRank { get; set; }

    /// <summary>The opponent's user ID.</summary>
    public int opponentID { get; set; }

    /// <summary>
    /// The state of the match: 0 if it has started, 1 if it has ended, and 2 if the server has received the result.
    /// </summary>
    public int status { get; set; }
}
