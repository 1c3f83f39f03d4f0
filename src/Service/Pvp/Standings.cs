namespace Tolvane.QV.Service;

/// <summary>Who stands where in the present season. Made-up rivals stand among few real players.</summary>
sealed class Standings(Ledger ledger, Func<DateTime> now, Seasons seasons, Rivals rivals)
{
    const int HeadStart = 400;

    readonly Kept<Ranking> season = new(
        now,
        id => ledger.Survey(tables => Ranking.Read(tables, "Standing", "Point", "Season", id))
    );

    public async Task<Places> Places()
    {
        var ranking = await season.Get(seasons.Current).ConfigureAwait(false);
        return new(
            ranking,
            [.. rivals.Beside(0).Select(one => (one, (int)one.Reach(ranking.Middle, HeadStart)))],
            rivals.Beside(ranking.Players).Length
        );
    }
}

/// <param name="Rivals">All made-up ones, each with his points.</param>
/// <param name="Needed">How many of them count: all or none.</param>
sealed record Places(Ranking Ranking, (Rival Who, int Point)[] Rivals, int Needed)
{
    public int Of(int point) => 1 + Ranking.Better(point) + Rivals.Take(Needed).Count(one => one.Point > point);
}
