namespace Tolvane.QV.Service;

/// <summary>
/// The ranking of the current arena season. It includes simulated players while there are only a few real ones.
/// </summary>
sealed class Standings(ServiceDatabase database, Func<DateTime> now, Seasons seasons, Rivals rivals)
{
    /// <summary>The additional points of the best simulated player, see <see cref="Rival.GetPoints"/>.</summary>
    const int RivalHeadStart = 400;

    readonly CachedResult<Ranking> cachedRanking = new(
        now,
        season => database.ReadInParallel(connection => Ranking.Read(connection, "Standing", "Point", "Season", season))
    );

    /// <summary>Returns the ranking of the current arena season.</summary>
    public async Task<ArenaRanking> GetRanking()
    {
        var ranking = await cachedRanking.Get(seasons.CurrentSeason).ConfigureAwait(false);
        return new(
            ranking,
            [
                .. rivals
                    .GetNeeded(0)
                    .Select(rival => (rival, (int)rival.GetPoints(ranking.MedianPoints, RivalHeadStart))),
            ],
            rivals.GetNeeded(ranking.PlayerCount).Length
        );
    }
}

/// <summary>The ranking of an arena season.</summary>
/// <param name="Ranking">The ranking of the real players.</param>
/// <param name="Rivals">All simulated players with their points.</param>
/// <param name="CountedRivals">The number of simulated players that are part of the ranking, which is all or 0.</param>
sealed record ArenaRanking(Ranking Ranking, (Rival Rival, int Point)[] Rivals, int CountedRivals)
{
    /// <summary>Returns the rank of a player with the given points. The best rank is 1.</summary>
    public int GetRank(int points) =>
        1 + Ranking.CountBetter(points) + Rivals.Take(CountedRivals).Count(rival => rival.Point > points);
}
