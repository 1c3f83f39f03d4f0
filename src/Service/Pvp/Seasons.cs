using System.Globalization;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>The seasons of the arena. Each lasts a calendar month, and the players receive prizes at its end.</summary>
sealed class Seasons(ServiceSettings settings)
{
    const string DateFormat = "yyyyMMdd";
    const int FirstYear = 2024;
    const int Months = 12;

    const string FileName = "pvp-prizes.json";

    readonly Lazy<Prizes> prizes = new(() => settings.GetOperatorFile<Prizes>(FileName));

    /// <summary>Reads the file with the prizes, unless it has already been read.</summary>
    /// <exception cref="InvalidDataException">The file is invalid, or doesn't allow any heroes in a team.</exception>
    public void LoadFile()
    {
        if (prizes.Value.season.maxHeroPVP < 1)
            throw new InvalidDataException(
                $"{settings.GetOperatorFile(FileName)} is invalid: maxHeroPVP must be at least 1"
            );
    }

    /// <summary>The number of the current arena season. It increases by 1 every month.</summary>
    public int CurrentSeason
    {
        get
        {
            var now = settings.Now();
            return Math.Max(1, (now.Year - FirstYear) * Months + now.Month);
        }
    }

    /// <summary>
    /// Returns the current arena season, as an object with the property names of the game's JSON format.
    /// </summary>
    public object Describe()
    {
        var now = settings.Now();
        var start = new DateTime(now.Year, now.Month, 1);
        var terms = prizes.Value.season;
        return new
        {
            endDate = start.AddMonths(1).ToString(DateFormat, CultureInfo.InvariantCulture),
            name = $"S{CurrentSeason}",
            startDate = start.ToString(DateFormat, CultureInfo.InvariantCulture),
            id = CurrentSeason,
            dmgFactor = 1,
            // Round up, so that clients don't ask for the next season before it has started.
            left = (int)Math.Ceiling((start.AddMonths(1) - now).TotalSeconds),
            terms.energyLose,
            terms.energyWin,
            terms.pvpPunchLose,
            terms.pvpPunchWin,
            terms.maxHeroPVP,
        };
    }

    /// <summary>
    /// Returns the player's results in the current arena season. If the stored ones are from an earlier season, pays
    /// the prize for that season and starts the new one with half of the points.
    /// </summary>
    public Standing GetOrStartStanding(SQLiteConnection connection, int accountId)
    {
        var standing = connection.Find<Standing>(accountId) ?? new() { Account = accountId, BestLeague = 1 };
        if (standing.Season == CurrentSeason)
            return standing;
        if (standing.Season < CurrentSeason)
        {
            if (standing.Win + standing.Lose > 0)
                PaySeasonPrize(connection, standing);
            standing.Point /= 2;
            standing.Win = 0;
            standing.Lose = 0;
        }
        // A later season can only be stored if the clock of the server was wrong. Continue with its results.
        standing.Season = CurrentSeason;
        connection.InsertOrReplace(standing);
        return standing;
    }

    /// <summary>Pays the player's prize for an earlier arena season, unless it has already been paid.</summary>
    public void PayPastSeason(SQLiteConnection connection, int accountId)
    {
        if (connection.Find<Standing>(accountId) is { } standing && standing.Season < CurrentSeason)
            GetOrStartStanding(connection, accountId);
    }

    /// <summary>
    /// Returns the prizes for all arena leagues that the player has reached for the first time, and records that they
    /// have been paid.
    /// </summary>
    public RewardJson[] ClaimLeaguePrizes(Standing standing)
    {
        var league = Leagues.FromPoints(standing.Point);
        RewardJson[] duePrizes =
        [
            .. prizes
                .Value.leagueUp.Where(step => step.league > standing.BestLeague && step.league <= league)
                .SelectMany(static step => step.listbonusItem)
                .Select(static (bundle, i) => bundle with { id = i + 1 }),
        ];
        standing.BestLeague = Math.Max(standing.BestLeague, league);
        return duePrizes;
    }

    /// <summary>
    /// Adds the prize for a finished arena season to the gifts that are waiting for the player.
    /// <paramref name="standing"/> contains the player's results in that season.
    /// </summary>
    void PaySeasonPrize(SQLiteConnection connection, Standing standing)
    {
        var league = Leagues.FromPoints(standing.Point);
        // The host may have removed the prizes for low leagues, or added some in any order.
        if (
            prizes
                .Value.seasonEnd.OrderBy(static step => step.fromLeague)
                .LastOrDefault(step => step.fromLeague <= league)
            is not { } gift
        )
            return;
        connection.Execute(
            "update Account set Boss = Boss + ?, Coin = Coin + ?, Gem = Gem + ?, Research = Research + ?, Scrap = Scrap + ?, PaidSeason = ?, PaidLeague = ? where Id = ?",
            gift.boss,
            gift.coin,
            gift.gem,
            gift.rp,
            gift.scrap,
            standing.Season,
            league,
            standing.Account
        );
    }

    sealed record Prizes(Terms season, Step[] leagueUp, Gift[] seasonEnd);

    sealed record Terms(int energyWin, int energyLose, int pvpPunchWin, int pvpPunchLose, int maxHeroPVP);

    sealed record Step(int league, RewardJson[] listbonusItem);

    sealed record Gift(int fromLeague, int boss, int coin, int gem, int rp, int scrap);
}
