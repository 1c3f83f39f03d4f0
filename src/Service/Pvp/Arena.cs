using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Finds opponents and counts who won.</summary>
sealed class Arena(Ledger ledger, ServiceSettings settings, Seasons seasons, Standings standings, Opponents opponents)
{
    const int PointsWon = 30;
    const int PointsLost = 10;

    /// <summary>The countdown and the quickest fight. So much lies between a search and its victory, and between the searches for two fights.</summary>
    static readonly TimeSpan quickest = TimeSpan.FromSeconds(20);

    readonly Encounters encounters = new();

    public async Task<string> Season(Form form)
    {
        var user = Signed(form);
        var places = await standings.Places().ConfigureAwait(false);
        return await ledger
            .Do(
                tables =>
                {
                    var account = tables.Known(user);
                    return Reply.Of(
                        new
                        {
                            status = Reply.Done,
                            season = seasons.Describe(),
                            pvpUser = Describe(account, seasons.Enter(tables, account.Id), places),
                        }
                    );
                },
                form.Gone
            )
            .ConfigureAwait(false);
    }

    public async Task<string> Match(Form form)
    {
        var user = Signed(form);
        var team = new SentTeam(
            form.Text("team"),
            Math.Max(1, form.Amount("team_dps")),
            Math.Max(1, form.Amount("team_hp"))
        );
        var standing = await ledger
            .Do(tables => seasons.Enter(tables, tables.KnownId(user)), form.Gone)
            .ConfigureAwait(false);
        var (id, opponent) = await opponents.For(standing, team).ConfigureAwait(false);
        return await ledger
            .Do(
                tables =>
                    Reply.Of(
                        new
                        {
                            status = Reply.Done,
                            res = "",
                            matchId = Begin(tables, standing.Account, id),
                            data = opponent,
                        }
                    ),
                form.Gone
            )
            .ConfigureAwait(false);
    }

    string Begin(SQLiteConnection tables, int account, int opponent)
    {
        var match = new Match
        {
            Id = Guid.NewGuid().ToString("N"),
            Account = account,
            Opponent = opponent,
            Made = settings.Now(),
        };
        // After the clock was set back, the matches that it calls later ones are over.
        tables.Execute(
            "update Match set Made = ? where Account = ? and Made > ?",
            match.Made - quickest,
            account,
            match.Made
        );
        tables.Insert(match);
        return match.Id;
    }

    /// <summary>Somebody who looks for a rival at this moment as well. Both have a match, each against the other's team of last time.</summary>
    /// <returns>The match and the opponent's record; null when nobody came.</returns>
    public async Task<(string Match, string Opponent)?> Meet(string user, CancellationToken gone)
    {
        var account = await ledger.Do(tables => tables.KnownId(user), gone).ConfigureAwait(false);
        var power = await opponents.Renew(account).ConfigureAwait(false);
        if (
            power <= 0
            || await encounters.Meet(account, power, Opponents.Fair, gone).ConfigureAwait(false) is not { } other
        )
            return null;
        var (id, opponent) = await opponents.Real(other).ConfigureAwait(false);
        return (await ledger.Do(tables => Begin(tables, account, id)).ConfigureAwait(false), Reply.Of(opponent));
    }

    /// <summary>The game asks again for matches whose answer it missed; they count once.</summary>
    public async Task<string> Finish(Form form)
    {
        var user = form.Text("userId");
        var id = form.Text("matchId");
        var winner = form.Number("win");
        var date = form.Reference("date");
        form.CheckSignature(user, id, form.Text("win"), date);
        var places = await standings.Places().ConfigureAwait(false);
        return await ledger
            .Do(tables =>
            {
                var account = tables.Known(user);
                var match = tables.Find<Match>(id);
                if (match?.Account != account.Id)
                    throw new Refusal("no such match");
                if (match.Result != null)
                    return match.Result;
                if (winner != account.ArenaId() && winner != match.Opponent)
                    throw new Refusal("the winner was not there");
                var won = winner == account.ArenaId();
                if (won && !HadTime(tables, match))
                    throw new Refusal("nobody wins so soon");
                match.Result = Count(tables, account, won, places);
                tables.Update(match);
                return match.Result;
            })
            .ConfigureAwait(false);
    }

    /// <summary>A clock that was set back in the middle of a fight doesn't tell how long it took.</summary>
    bool HadTime(SQLiteConnection tables, Match match) =>
        (settings.Now() < match.Made || settings.Now() - match.Made >= quickest)
        && tables.ExecuteScalar<int>(
            "select count(*) from Match where Account = ? and Result is not null and Made > ? and Made < ?",
            match.Account,
            match.Made - quickest,
            match.Made + quickest
        ) == 0;

    string Count(SQLiteConnection tables, Account account, bool won, Places places)
    {
        var standing = seasons.Enter(tables, account.Id);
        var before = standing.Point;
        standing.Point = won ? before + PointsWon : Math.Max(0, before - PointsLost);
        if (won)
            standing.Win++;
        else
            standing.Lose++;
        var prizes = seasons.Rise(standing);
        tables.InsertOrReplace(standing);
        var league = Leagues.Of(standing.Point);
        return Reply.Of(
            new
            {
                status = Reply.Done,
                result = new
                {
                    increaseLeague = league - Leagues.Of(before),
                    currLeague = league,
                    winPoint = standing.Point - before,
                    listbonusItem = prizes,
                },
                pvpUser = Describe(account, standing, places),
            }
        );
    }

    static object Describe(Account account, Standing standing, Places places) =>
        new
        {
            id = account.ArenaId(),
            league = Leagues.Of(standing.Point),
            rank = places.Of(standing.Point),
            win = standing.Win,
            lose = standing.Lose,
            point = standing.Point,
            name = account.Name,
            avatar = account.Avatar,
            locale = "",
        };

    static string Signed(Form form)
    {
        var user = form.Text("userId");
        form.CheckSignature(user, form.Text("version"), form.Reference("date"));
        return user;
    }
}
