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
    /// <param name="point">The column with the points.</param>
    /// <param name="part">The column that distinguishes the leaderboards in the table, such as the round.</param>
    /// <param name="which">The value of that column for the requested leaderboard.</param>
    public static Ranking Read(SQLiteConnection tables, string table, string point, string part, int which) =>
        new(
            tables.Query<BoardEntry>(
                $"select {table}.*, Name, Avatar, {point} as Point from {table} join Account on Id = Account where {part} = ? and {point} > 0 order by {point} desc, {table}.rowid limit {MaxShown}",
                which
            ),
            [
                .. tables.QueryScalars<double>(
                    $"select {point} from {table} where {part} = ? and {point} > 0 order by {point}",
                    which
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
    /// <param name="mine">The player's latest result. If null, the rank is 0.</param>
    /// <param name="madeUp">The simulated players to include.</param>
    public (List<BoardEntry> List, int Place) GetBoard(BoardEntry? mine, BoardEntry[] madeUp)
    {
        List<BoardEntry> list =
        [
            .. BoardEntry.TakeBest(
                MaxShown,
                Best.Where(one => one.Account != mine?.Account),
                mine is null ? [] : [mine],
                madeUp
            ),
        ];
        if (mine is null)
            return (list, 0);
        return (
            list,
            list.IndexOf(mine) is >= 0 and var at
                ? at + 1
                : 1 + CountBetter(mine.Point) + madeUp.Count(one => one.Point > mine.Point)
        );
    }
}
