using SQLite;

namespace Tolvane.QV.Service;

/// <summary>A board as all see it.</summary>
/// <param name="Best">Those who are shown.</param>
/// <param name="Points">Of everybody, from the least: they tell each player's place.</param>
sealed record Ranking(List<Contender> Best, double[] Points)
{
    public const int Shown = 50;

    /// <param name="table">Who has a higher row number came later.</param>
    /// <param name="part">The column that tells boards of this table apart.</param>
    public static Ranking Read(SQLiteConnection tables, string table, string point, string part, int which) =>
        new(
            tables.Query<Contender>(
                $"select {table}.*, Name, Avatar, {point} as Point from {table} join Account on Id = Account where {part} = ? and {point} > 0 order by {point} desc, {table}.rowid limit {Shown}",
                which
            ),
            [
                .. tables.QueryScalars<double>(
                    $"select {point} from {table} where {part} = ? and {point} > 0 order by {point}",
                    which
                ),
            ]
        );

    public int Players => Points.Length;

    /// <summary>What a middle player has reached; 0 while there is none.</summary>
    public double Middle => Players == 0 ? 0 : Points[(Players - 1) / 2];

    /// <summary>How many have more.</summary>
    public int Better(double point)
    {
        var low = 0;
        var high = Players;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (Points[middle] > point)
                high = middle;
            else
                low = middle + 1;
        }
        return Players - low;
    }

    /// <summary>As one player sees it: what he has just reached counts at once.</summary>
    /// <param name="mine">Null for who is not on it; he has the place 0.</param>
    public (List<Contender> List, int Place) For(Contender? mine, Contender[] madeUp)
    {
        List<Contender> list =
        [
            .. Contender.First(
                Shown,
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
                : 1 + Better(mine.Point) + madeUp.Count(one => one.Point > mine.Point)
        );
    }
}
