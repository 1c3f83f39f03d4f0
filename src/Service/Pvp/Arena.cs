using SQLite;

namespace Tolvane.QV.Service;

/// <summary>
/// The arena, in which players fight against the teams of others. Finds opponents and records the results.
/// </summary>
sealed class Arena(
    ServiceDatabase database,
    ServiceSettings settings,
    Seasons seasons,
    Standings standings,
    OpponentFinder opponents
)
{
    const int PointsWon = 30;
    const int PointsLost = 10;

    /// <summary>
    /// The shortest possible duration of a match, including its countdown. Earlier victories are refused.
    /// </summary>
    static readonly TimeSpan minFightTime = TimeSpan.FromSeconds(20);

    readonly LiveMatchmaker matchmaker = new();

    /// <summary>Returns the current season and the player's results in it.</summary>
    public async Task<string> GetSeason(RequestFields form)
    {
        var user = GetSignedUser(form);
        var ranking = await standings.GetPlaces().ConfigureAwait(false);
        return await database
            .Execute(
                connection =>
                {
                    var account = connection.GetAccount(user);
                    return Reply.Serialize(
                        new
                        {
                            status = Reply.Done,
                            season = seasons.Describe(),
                            pvpUser = Describe(account, seasons.GetOrStartStanding(connection, account.Id), ranking),
                        }
                    );
                },
                form.Disconnected
            )
            .ConfigureAwait(false);
    }

    /// <summary>Creates a match against a team of similar strength and returns it.</summary>
    public async Task<string> FindMatch(RequestFields form)
    {
        var user = GetSignedUser(form);
        var team = new SentTeam(
            form.GetText("team"),
            Math.Max(1, form.GetAmount("team_dps")),
            Math.Max(1, form.GetAmount("team_hp"))
        );
        var standing = await database
            .Execute(
                connection => seasons.GetOrStartStanding(connection, connection.GetAccountId(user)),
                form.Disconnected
            )
            .ConfigureAwait(false);
        var (id, opponent) = await opponents.FindOpponent(standing, team).ConfigureAwait(false);
        return await database
            .Execute(
                connection =>
                    Reply.Serialize(
                        new
                        {
                            status = Reply.Done,
                            res = "",
                            matchId = CreateMatch(connection, standing.Account, id),
                            data = opponent,
                        }
                    ),
                form.Disconnected
            )
            .ConfigureAwait(false);
    }

    string CreateMatch(SQLiteConnection connection, int account, int opponent)
    {
        var match = new Match
        {
            Id = Guid.NewGuid().ToString("N"),
            Account = account,
            Opponent = opponent,
            Made = settings.Now(),
        };
        // If the clock was set back, earlier matches seem to be in the future and would block the next victory.
        connection.Execute(
            "update Match set Made = ? where Account = ? and Made > ?",
            match.Made - minFightTime,
            account,
            match.Made
        );
        connection.Insert(match);
        return match.Id;
    }

    /// <summary>
    /// Creates a match against another player who is searching at the same time. Each player fights against the other's
    /// last team.
    /// </summary>
    /// <returns>
    /// The ID of the match and the opponent's team as JSON. Null if no suitable player was found, or if the player has
    /// no team yet.
    /// </returns>
    public async Task<(string Match, string Opponent)?> MatchLive(string user, CancellationToken disconnected)
    {
        var account = await database
            .Execute(connection => connection.GetAccountId(user), disconnected)
            .ConfigureAwait(false);
        var power = await opponents.UpdateLineUp(account).ConfigureAwait(false);
        if (
            power <= 0
            || await matchmaker
                .FindOpponent(account, power, OpponentFinder.MaxStrengthDifference, disconnected)
                .ConfigureAwait(false)
                is not { } opponentAccount
        )
            return null;
        var (id, opponent) = await opponents.GetPlayer(opponentAccount).ConfigureAwait(false);
        return (
            await database.Execute(connection => CreateMatch(connection, account, id)).ConfigureAwait(false),
            Reply.Serialize(opponent)
        );
    }

    /// <summary>
    /// Records the result of a match. If the client reports it again because it missed the reply, the result counts
    /// only once.
    /// </summary>
    public async Task<string> FinishMatch(RequestFields form)
    {
        var user = form.GetText("userId");
        var id = form.GetText("matchId");
        var winner = form.GetNumber("win");
        var date = form.GetTimestamp("date");
        form.CheckSignature(user, id, form.GetText("win"), date);
        var ranking = await standings.GetPlaces().ConfigureAwait(false);
        return await database
            .Execute(connection =>
            {
                var account = connection.GetAccount(user);
                var match = connection.Find<Match>(id);
                if (match?.Account != account.Id)
                    throw new RefusedRequestException("the player has no such match");
                if (match.Result != null)
                    return match.Result;
                if (winner != account.GetArenaId() && winner != match.Opponent)
                    throw new RefusedRequestException("the winner did not take part in the match");
                var won = winner == account.GetArenaId();
                if (won && !IsPlausibleWin(connection, match))
                    throw new RefusedRequestException("the match was too short for a victory");
                match.Result = RecordResult(connection, account, won, ranking);
                connection.Update(match);
                return match.Result;
            })
            .ConfigureAwait(false);
    }

    /// <summary>
    /// Returns whether enough time has passed for a victory, since the start of this match and between it and others.
    /// If the clock was set back during the match, its duration is unknown and accepted.
    /// </summary>
    bool IsPlausibleWin(SQLiteConnection connection, Match match) =>
        (settings.Now() < match.Made || settings.Now() - match.Made >= minFightTime)
        && connection.ExecuteScalar<int>(
            "select count(*) from Match where Account = ? and Result is not null and Made > ? and Made < ?",
            match.Account,
            match.Made - minFightTime,
            match.Made + minFightTime
        ) == 0;

    /// <summary>Updates the player's points and returns the reply.</summary>
    string RecordResult(SQLiteConnection connection, Account account, bool won, ArenaPlaces ranking)
    {
        var standing = seasons.GetOrStartStanding(connection, account.Id);
        var oldPoints = standing.Point;
        standing.Point = won ? oldPoints + PointsWon : Math.Max(0, oldPoints - PointsLost);
        if (won)
            standing.Win++;
        else
            standing.Lose++;
        var prizes = seasons.ClaimLeaguePrizes(standing);
        connection.InsertOrReplace(standing);
        var league = Leagues.FromPoints(standing.Point);
        return Reply.Serialize(
            new
            {
                status = Reply.Done,
                result = new
                {
                    increaseLeague = league - Leagues.FromPoints(oldPoints),
                    currLeague = league,
                    winPoint = standing.Point - oldPoints,
                    listbonusItem = prizes,
                },
                pvpUser = Describe(account, standing, ranking),
            }
        );
    }

    /// <summary>Returns the player's results in the format of the game.</summary>
    static object Describe(Account account, Standing standing, ArenaPlaces ranking) =>
        new
        {
            id = account.GetArenaId(),
            league = Leagues.FromPoints(standing.Point),
            rank = ranking.GetPlace(standing.Point),
            win = standing.Win,
            lose = standing.Lose,
            point = standing.Point,
            name = account.Name,
            avatar = account.Avatar,
            locale = "",
        };

    /// <summary>Returns the user ID after checking the signature.</summary>
    static string GetSignedUser(RequestFields form)
    {
        var user = form.GetText("userId");
        form.CheckSignature(user, form.GetText("version"), form.GetTimestamp("date"));
        return user;
    }
}
