using System.Globalization;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>A season is a month. Players climb leagues in it and are paid at its end.</summary>
sealed class Seasons(ServiceSettings settings)
{
    const string DateFormat = "yyyyMMdd";
    const int FirstYear = 2024;
    const int Months = 12;

    readonly Lazy<Prizes> prizes = new(() => settings.GetOperatorFile<Prizes>("pvp-prizes.json"));

    public void Read() => _ = prizes.Value;

    public int Current => settings.Now() is var now ? Math.Max(1, (now.Year - FirstYear) * Months + now.Month) : 0;

    /// <summary>The season as the game reads it.</summary>
    public object Describe()
    {
        var now = settings.Now();
        var start = new DateTime(now.Year, now.Month, 1);
        var terms = prizes.Value.season;
        return new
        {
            endDate = start.AddMonths(1).ToString(DateFormat, CultureInfo.InvariantCulture),
            name = $"S{Current}",
            startDate = start.ToString(DateFormat, CultureInfo.InvariantCulture),
            id = Current,
            dmgFactor = 1,
            left = (int)(start.AddMonths(1) - now).TotalSeconds,
            terms.energyLose,
            terms.energyWin,
            terms.pvpPunchLose,
            terms.pvpPunchWin,
            terms.maxHeroPVP,
        };
    }

    /// <summary>Where the player stands. Who comes from an earlier season is paid for it and begins this one with half his points.</summary>
    public Standing Enter(SQLiteConnection tables, int account)
    {
        var standing = tables.Find<Standing>(account) ?? new() { Account = account, BestLeague = 1 };
        if (standing.Season == Current)
            return standing;
        if (standing.Season < Current)
        {
            if (standing.Win + standing.Lose > 0)
                Pay(tables, standing);
            standing.Point = standing.Point / 2;
            standing.Win = 0;
            standing.Lose = 0;
        }
        // One that lies ahead is from a time when the server's clock was wrong: it goes on as the present one.
        standing.Season = Current;
        tables.InsertOrReplace(standing);
        return standing;
    }

    /// <summary>Pays whoever fought in an earlier season, without waiting for him to come back to the arena.</summary>
    public void PayPastSeason(SQLiteConnection tables, int account)
    {
        if (tables.Find<Standing>(account) is { } standing && standing.Season < Current)
            Enter(tables, account);
    }

    /// <summary>The prizes of leagues that the player has never reached before.</summary>
    public Bundle[] ClaimLeaguePrizes(Standing standing)
    {
        var league = Leagues.FromPoints(standing.Point);
        Bundle[] due =
        [
            .. prizes
                .Value.leagueUp.Where(step => step.league > standing.BestLeague && step.league <= league)
                .SelectMany(static step => step.listbonusItem)
                .Select(static (bundle, i) => bundle with { id = i + 1 }),
        ];
        standing.BestLeague = Math.Max(standing.BestLeague, league);
        return due;
    }

    void Pay(SQLiteConnection tables, Standing standing)
    {
        var league = Leagues.FromPoints(standing.Point);
        var gift = prizes.Value.seasonEnd.Last(step => step.fromLeague <= league);
        tables.Execute(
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

    sealed record Step(int league, Bundle[] listbonusItem);

    sealed record Gift(int fromLeague, int boss, int coin, int gem, int rp, int scrap);
}
