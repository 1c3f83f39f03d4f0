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
    /// Reads a leaderboard from a table of the database. It contains the rows in which <paramref name="groupColumn"/>
    /// has the value <paramref name="groupValue"/>, such as those of one round, in the order of
    /// <paramref name="pointColumn"/>.
    /// </summary>
    public static Ranking Read(
        SQLiteConnection connection,
        string tableName,
        string pointColumn,
        string groupColumn,
        int groupValue
    ) =>
        new(
            connection.Query<BoardEntry>(
                $"select {tableName}.*, Name, Avatar, {pointColumn} as Point from {tableName} join Account on Id = Account where {groupColumn} = ? and {pointColumn} > 0 order by {pointColumn} desc, {tableName}.rowid limit {MaxShown}",
                groupValue
            ),
            [
                .. connection.QueryScalars<double>(
                    $"select {pointColumn} from {tableName} where {groupColumn} = ? and {pointColumn} > 0 order by {pointColumn}",
                    groupValue
                ),
            ]
        );

    /// <summary>The number of real players on the leaderboard. Players without points aren't counted.</summary>
    public int PlayerCount => Points.Length;

    /// <summary>The median of all real players' points, or 0 if there are no players.</summary>
    public double MedianPoints => PlayerCount == 0 ? 0 : Points[(PlayerCount - 1) / 2];

    /// <summary>Returns the number of real players with more than the given points.</summary>
    public int CountBetter(double points)
    {
        var low = 0;
        var high = PlayerCount;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (Points[middle] > points)
                high = middle;
            else
                low = middle + 1;
        }
        return PlayerCount - low;
    }

    /// <summary>
    /// Returns the entries to show on a player's leaderboard, and the player's rank. <paramref name="playerEntry"/> is
    /// the player's latest result, which may be newer than the leaderboard. If it is null, the rank is 0.
    /// </summary>
    public (List<BoardEntry> List, int Rank) GetBoard(BoardEntry? playerEntry, BoardEntry[] simulatedPlayers)
    {
        List<BoardEntry> realPlayers = [.. Best.Where(entry => entry.Account != playerEntry?.Account)];
        if (playerEntry is not null)
            realPlayers.Add(playerEntry);
        // Simulated players only fill the remaining space. Otherwise, beginners couldn't see their friends.
        var shownSimulated = simulatedPlayers.Take(MaxShown - realPlayers.Count);
        List<BoardEntry> list = [.. BoardEntry.TakeBest(MaxShown, realPlayers, shownSimulated)];
        if (playerEntry is null)
            return (list, 0);
        var index = list.IndexOf(playerEntry);
        // A player below the list can have the same points as those on it, but not a better rank.
        return (list, 1 + (index >= 0 ? index : Math.Max(list.Count, CountBetter(playerEntry.Point))));
    }
}
