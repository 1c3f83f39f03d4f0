namespace Tolvane.QV.Service;

/// <summary>Who stands where in the present season. Made-up rivals stand among few real players.</summary>
sealed class Standings(ServiceDatabase ledger, Func<DateTime> now, Seasons seasons, Rivals rivals)
{
    const int HeadStart = 400;

    readonly Kept<Ranking> season = new(
        now,
        id => ledger.ReadInParallel(tables => Ranking.Read(tables, "Standing", "Point", "Season", id))
    );

    public async Task<ArenaPlaces> GetPlaces()
    {
        var ranking = await season.Get(seasons.Current).ConfigureAwait(false);
        return new(
            ranking,
            [.. rivals.GetNeeded(0).Select(one => (one, (int)one.GetPoints(ranking.MedianPoints, HeadStart)))],
            rivals.GetNeeded(ranking.PlayerCount).Length
        );
    }
}

/// <param name="Rivals">All made-up ones, each with his points.</param>
/// <param name="CountedRivals">How many of them count: all or none.</param>
sealed record ArenaPlaces(Ranking Ranking, (Rival Who, int Point)[] Rivals, int CountedRivals)
{
    public int GetPlace(int point) =>
        1 + Ranking.CountBetter(point) + Rivals.Take(CountedRivals).Count(one => one.Point > point);
}
