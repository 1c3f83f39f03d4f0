using SQLite;

namespace Tolvane.QV.Service;

/// <summary>A board as all see it.</summary>
/// <param name="Best">Those who are shown.</param>
/// <param name="Points">Of everybody, from the least: they tell each player's place.</param>
sealed record Ranking(List<BoardEntry> Best, double[] Points)
{
    public const int MaxShown = 50;

    /// <param name="table">Who has a higher row number came later.</param>
    /// <param name="part">The column that tells boards of this table apart.</param>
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

    public int PlayerCount => Points.Length;

    /// <summary>What a middle player has reached; 0 while there is none.</summary>
    public double MedianPoints => PlayerCount == 0 ? 0 : Points[(PlayerCount - 1) / 2];

    /// <summary>How many have more.</summary>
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

    /// <summary>As one player sees it: what he has just reached counts at once.</summary>
    /// <param name="mine">Null for who is not on it; he has the place 0.</param>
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
