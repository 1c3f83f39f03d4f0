using SQLite;

namespace Tolvane.QV.Service;

/// <summary>Finds opponents and counts who won.</summary>
sealed class Arena(
    ServiceDatabase ledger,
    ServiceSettings settings,
    Seasons seasons,
    Standings standings,
    OpponentFinder opponents
)
{
    const int PointsWon = 30;
    const int PointsLost = 10;

    /// <summary>The countdown and the quickest fight. So much lies between a search and its victory, and between the searches for two fights.</summary>
    static readonly TimeSpan minFightTime = TimeSpan.FromSeconds(20);

    readonly LiveMatchmaker encounters = new();

    public async Task<string> GetSeason(RequestFields form)
    {
        var user = GetSignedUser(form);
        var places = await standings.GetPlaces().ConfigureAwait(false);
        return await ledger
            .Execute(
                tables =>
                {
                    var account = tables.GetAccount(user);
                    return Reply.Serialize(
                        new
                        {
                            status = Reply.Done,
                            season = seasons.Describe(),
                            pvpUser = Describe(account, seasons.Enter(tables, account.Id), places),
                        }
                    );
                },
                form.Disconnected
            )
            .ConfigureAwait(false);
    }

    public async Task<string> FindMatch(RequestFields form)
    {
        var user = GetSignedUser(form);
        var team = new SentTeam(
            form.GetText("team"),
            Math.Max(1, form.GetAmount("team_dps")),
            Math.Max(1, form.GetAmount("team_hp"))
        );
        var standing = await ledger
            .Execute(tables => seasons.Enter(tables, tables.GetAccountId(user)), form.Disconnected)
            .ConfigureAwait(false);
        var (id, opponent) = await opponents.FindOpponent(standing, team).ConfigureAwait(false);
        return await ledger
            .Execute(
                tables =>
                    Reply.Serialize(
                        new
                        {
                            status = Reply.Done,
                            res = "",
                            matchId = CreateMatch(tables, standing.Account, id),
                            data = opponent,
                        }
                    ),
                form.Disconnected
            )
            .ConfigureAwait(false);
    }

    string CreateMatch(SQLiteConnection tables, int account, int opponent)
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
            match.Made - minFightTime,
            account,
            match.Made
        );
        tables.Insert(match);
        return match.Id;
    }

    /// <summary>Somebody who looks for a rival at this moment as well. Both have a match, each against the other's team of last time.</summary>
    /// <returns>The match and the opponent's record; null when nobody came.</returns>
    public async Task<(string Match, string Opponent)?> MatchLive(string user, CancellationToken gone)
    {
        var account = await ledger.Execute(tables => tables.GetAccountId(user), gone).ConfigureAwait(false);
        var power = await opponents.UpdateLineUp(account).ConfigureAwait(false);
        if (
            power <= 0
            || await encounters
                .FindOpponent(account, power, OpponentFinder.MaxStrengthDifference, gone)
                .ConfigureAwait(false)
                is not { } other
        )
            return null;
        var (id, opponent) = await opponents.GetPlayer(other).ConfigureAwait(false);
        return (
            await ledger.Execute(tables => CreateMatch(tables, account, id)).ConfigureAwait(false),
            Reply.Serialize(opponent)
        );
    }

    /// <summary>The game asks again for matches whose answer it missed; they count once.</summary>
    public async Task<string> FinishMatch(RequestFields form)
    {
        var user = form.GetText("userId");
        var id = form.GetText("matchId");
        var winner = form.GetNumber("win");
        var date = form.GetTimestamp("date");
        form.CheckSignature(user, id, form.GetText("win"), date);
        var places = await standings.GetPlaces().ConfigureAwait(false);
        return await ledger
            .Execute(tables =>
            {
                var account = tables.GetAccount(user);
                var match = tables.Find<Match>(id);
                if (match?.Account != account.Id)
                    throw new Refusal("no such match");
                if (match.Result != null)
                    return match.Result;
                if (winner != account.ArenaId() && winner != match.Opponent)
                    throw new Refusal("the winner was not there");
                var won = winner == account.ArenaId();
                if (won && !IsPlausibleWin(tables, match))
                    throw new Refusal("nobody wins so soon");
                match.Result = RecordResult(tables, account, won, places);
                tables.Update(match);
                return match.Result;
            })
            .ConfigureAwait(false);
    }

    /// <summary>A clock that was set back in the middle of a fight doesn't tell how long it took.</summary>
    bool IsPlausibleWin(SQLiteConnection tables, Match match) =>
        (settings.Now() < match.Made || settings.Now() - match.Made >= minFightTime)
        && tables.ExecuteScalar<int>(
            "select count(*) from Match where Account = ? and Result is not null and Made > ? and Made < ?",
            match.Account,
            match.Made - minFightTime,
            match.Made + minFightTime
        ) == 0;

    string RecordResult(SQLiteConnection tables, Account account, bool won, ArenaPlaces places)
    {
        var standing = seasons.Enter(tables, account.Id);
        var before = standing.Point;
        standing.Point = won ? before + PointsWon : Math.Max(0, before - PointsLost);
        if (won)
            standing.Win++;
        else
            standing.Lose++;
        var prizes = seasons.ClaimLeaguePrizes(standing);
        tables.InsertOrReplace(standing);
        var league = Leagues.FromPoints(standing.Point);
        return Reply.Serialize(
            new
            {
                status = Reply.Done,
                result = new
                {
                    increaseLeague = league - Leagues.FromPoints(before),
                    currLeague = league,
                    winPoint = standing.Point - before,
                    listbonusItem = prizes,
                },
                pvpUser = Describe(account, standing, places),
            }
        );
    }

    static object Describe(Account account, Standing standing, ArenaPlaces places) =>
        new
        {
            id = account.ArenaId(),
            league = Leagues.FromPoints(standing.Point),
            rank = places.GetPlace(standing.Point),
            win = standing.Win,
            lose = standing.Lose,
            point = standing.Point,
            name = account.Name,
            avatar = account.Avatar,
            locale = "",
        };

    static string GetSignedUser(RequestFields form)
    {
        var user = form.GetText("userId");
        form.CheckSignature(user, form.GetText("version"), form.GetTimestamp("date"));
        return user;
    }
}
