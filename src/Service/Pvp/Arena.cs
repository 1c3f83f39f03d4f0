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

    /// <summary>
    /// Handles a request about the current arena season, and returns the season and the player's results as JSON.
    /// </summary>
    public async Task<string> GetSeason(RequestFields fields)
    {
        var user = GetSignedUser(fields);
        var ranking = await standings.GetRanking().ConfigureAwait(false);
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
                fields.Disconnected
            )
            .ConfigureAwait(false);
    }

    /// <summary>
    /// Handles a request for an arena match. Creates a match against a team of similar strength, and returns it as
    /// JSON.
    /// </summary>
    public async Task<string> FindMatch(RequestFields fields)
    {
        var user = GetSignedUser(fields);
        var team = new SentTeam(
            fields.GetText("team"),
            Math.Max(1, fields.GetAmount("team_dps")),
            Math.Max(1, fields.GetAmount("team_hp"))
        );
        var standing = await database
            .Execute(
                connection => seasons.GetOrStartStanding(connection, connection.GetAccountId(user)),
                fields.Disconnected
            )
            .ConfigureAwait(false);
        var (id, opponent) = await opponents.FindOpponent(standing, team, fields.Disconnected).ConfigureAwait(false);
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
                fields.Disconnected
            )
            .ConfigureAwait(false);
    }

    string CreateMatch(SQLiteConnection connection, int accountId, int opponentArenaId)
    {
        var match = new Match
        {
            Id = Guid.NewGuid().ToString("N"),
            Account = accountId,
            Opponent = opponentArenaId,
            Made = settings.Now(),
        };
        // If the clock was set back, earlier matches seem to be in the future and would block the next victory.
        connection.Execute(
            "update Match set Made = ? where Account = ? and Made > ?",
            match.Made - minFightTime,
            accountId,
            match.Made
        );
        connection.Insert(match);
        return match.Id;
    }

    /// <summary>
    /// Creates an arena match against another player who is searching at the same time. Returns the ID of the match and
    /// the opponent's last team as JSON, or null if no suitable player was found.
    /// </summary>
    public async Task<(string Match, string Opponent)?> MatchLive(string userId, CancellationToken cancellationToken)
    {
        var account = await database
            .Execute(connection => connection.GetAccountId(userId), cancellationToken)
            .ConfigureAwait(false);
        var power = await opponents.UpdateLineUp(account, cancellationToken).ConfigureAwait(false);
        if (power <= 0)
            return null;
        var maxDifference = await database
            .Execute(
                connection => OpponentFinder.GetMaxStrengthDifference(connection, account, power),
                cancellationToken
            )
            .ConfigureAwait(false);
        if (
            await matchmaker.FindOpponent(account, power, maxDifference, cancellationToken).ConfigureAwait(false)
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
    /// Handles a request that reports the result of an arena match, and returns the player's new results as JSON. If
    /// the client repeats the request because it missed the reply, the match counts only once.
    /// </summary>
    public async Task<string> FinishMatch(RequestFields fields)
    {
        var user = fields.GetText("userId");
        var id = fields.GetText("matchId");
        var winner = fields.GetNumber("win");
        var date = fields.GetTimestamp("date");
        fields.CheckSignature(user, id, fields.GetText("win"), date);
        var ranking = await standings.GetRanking().ConfigureAwait(false);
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
    /// Returns whether the player can have won a match by now. This requires a minimum time since its start, and
    /// between the starts of all finished matches.
    /// </summary>
    bool IsPlausibleWin(SQLiteConnection connection, Match match) =>
        // If the clock was set back during the match, its duration is unknown.
        (settings.Now() < match.Made || settings.Now() - match.Made >= minFightTime)
        && connection.ExecuteScalar<int>(
            "select count(*) from Match where Account = ? and Result is not null and Made > ? and Made < ?",
            match.Account,
            match.Made - minFightTime,
            match.Made + minFightTime
        ) == 0;

    /// <summary>Updates the player's points after a victory or defeat, and returns the new results as JSON.</summary>
    string RecordResult(SQLiteConnection connection, Account account, bool hasWon, ArenaRanking ranking)
    {
        var standing = seasons.GetOrStartStanding(connection, account.Id);
        var oldPoints = standing.Point;
        standing.Point = hasWon ? oldPoints + PointsWon : Math.Max(0, oldPoints - PointsLost);
        if (hasWon)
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

    /// <summary>
    /// Returns the player's results in the current season, as an object with the property names of the game's JSON
    /// format.
    /// </summary>
    static object Describe(Account account, Standing standing, ArenaRanking ranking) =>
        new
        {
            id = account.GetArenaId(),
            league = Leagues.FromPoints(standing.Point),
            rank = ranking.GetRank(standing.Point),
            win = standing.Win,
            lose = standing.Lose,
            point = standing.Point,
            name = account.Name,
            avatar = account.Avatar,
            locale = "",
        };

    /// <summary>
    /// Returns the secret user ID from a request. If the signature is invalid, the request is refused.
    /// </summary>
    static string GetSignedUser(RequestFields fields)
    {
        var user = fields.GetText("userId");
        fields.CheckSignature(user, fields.GetText("version"), fields.GetTimestamp("date"));
        return user;
    }
}
