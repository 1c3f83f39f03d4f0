using SQLite;

namespace Tolvane.QV.Service;

/// <summary>A leaderboard that is the same for all players.</summary>
/// <param name="Best">The players at the top, who are shown.</param>
/// <param name="Points">The points of all players in ascending order, to calculate the rank of any player.</param>
sealed record Ranking(List<BoardEntry> Best, double[] Points)
{
    /// <summary>The number of players that are shown on a leaderboard.</summary>
    public const int MaxShown = 50;

    /// <summary>
    /// Reads a leaderboard from the database. Players with equal points are in the order of their rows.
    /// </summary>
    /// <param name="table">The name of the table.</param>
    /// <param name="pointColumn">The column with the points.</param>
    /// <param name="groupColumn">
    /// The column that distinguishes the leaderboards in the table, such as the round.
    /// </param>
    /// <param name="group">The value of that column for the requested leaderboard.</param>
    public static Ranking Read(
        SQLiteConnection connection,
        string table,
        string pointColumn,
        string groupColumn,
        int group
    ) =>
        new(
            connection.Query<BoardEntry>(
                $"select {table}.*, Name, Avatar, {pointColumn} as Point from {table} join Account on Id = Account where {groupColumn} = ? and {pointColumn} > 0 order by {pointColumn} desc, {table}.rowid limit {MaxShown}",
                group
            ),
            [
                .. connection.QueryScalars<double>(
                    $"select {pointColumn} from {table} where {groupColumn} = ? and {pointColumn} > 0 order by {pointColumn}",
                    group
                ),
            ]
        );

    /// <summary>The number of real players with points.</summary>
    public int PlayerCount => Points.Length;

    /// <summary>The median of all players' points, or 0 if there are no players.</summary>
    public double MedianPoints => PlayerCount == 0 ? 0 : Points[(PlayerCount - 1) / 2];

    /// <summary>Returns the number of players with more points.</summary>
    public int CountBetter(double point)
    {
        var low = 0;
        var high = PlayerCount;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (Points[middle] > point)
                high = middle;
            else
                low = middle + 1;
        }
        return PlayerCount - low;
    }

    /// <summary>
    /// Returns the entries of the leaderboard, including the player's latest result, and the player's rank.
    /// </summary>
    /// <param name="playerEntry">The player's latest result. If null, the rank is 0.</param>
    /// <param name="simulatedPlayers">The simulated players to include.</param>
    public (List<BoardEntry> List, int Rank) GetBoard(BoardEntry? playerEntry, BoardEntry[] simulatedPlayers)
    {
        List<BoardEntry> list =
        [
            .. BoardEntry.TakeBest(
                MaxShown,
                Best.Where(entry => entry.Account != playerEntry?.Account),
                playerEntry is null ? [] : [playerEntry],
                simulatedPlayers
            ),
        ];
        if (playerEntry is null)
            return (list, 0);
        return (
            list,
            list.IndexOf(playerEntry) is >= 0 and var index
                ? index + 1
                : 1 + CountBetter(playerEntry.Point) + simulatedPlayers.Count(entry => entry.Point > playerEntry.Point)
        );
    }
}
