using System.Globalization;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>The boss event. In each round of seven days, the players compete for the most damage.</summary>
sealed class BossEvent
{
    const int DaysPerRound = 7;
    const string TimeFormat = "yyyyMMddHHmm";

    /// <summary>
    /// The damage that a skilled new player does in a round. It is the minimum on which simulated players are based.
    /// </summary>
    const double NewcomerDamage = 1.5e9;

    /// <summary>Selects the median of all players' best results in past rounds.</summary>
    const string SelectMedianBest = """
        with Best as (select max(Damage) as Most from BossDamage where Round < ? group by Account)
        select Most from Best order by Most desc limit 1 offset (select count(*) / 2 from Best)
        """;

    /// <summary>The start of the first round, a Monday.</summary>
    static readonly DateTime firstRoundStart = new(2024, 1, 1);

    readonly ServiceDatabase database;
    readonly Func<DateTime> now;
    readonly Rivals rivals;
    readonly StoredSaves saves;
    readonly CachedResult<(Ranking Ranking, double MiddleBest)> cachedRanking;

    public BossEvent(ServiceDatabase database, Func<DateTime> now, Rivals rivals, StoredSaves saves)
    {
        this.database = database;
        this.now = now;
        this.rivals = rivals;
        this.saves = saves;
        cachedRanking = new(
            now,
            round =>
                database.ReadInParallel(connection =>
                    (
                        Ranking.Read(connection, "BossDamage", "Damage", "Round", round),
                        connection.ExecuteScalar<double>(SelectMedianBest, round)
                    )
                )
        );
    }

    /// <summary>The number of the current round, starting at 1, and its start time.</summary>
    (int Round, DateTime Start) CurrentRound
    {
        get
        {
            var round = Math.Max(0, (int)Math.Floor((now() - firstRoundStart).TotalDays / DaysPerRound));
            return (round + 1, firstRoundStart.AddDays(round * DaysPerRound));
        }
    }

    /// <summary>The number of the current round, starting at 1.</summary>
    public int Round => CurrentRound.Round;

    /// <summary>
    /// Handles a request for the state of the boss event. Returns the leaderboard and the remaining time of the current
    /// round as JSON.
    /// </summary>
    public async Task<string> GetState(RequestFields fields)
    {
        var (user, (round, start)) = (fields.GetText("userId"), CurrentRound);
        var (ranking, median) = await cachedRanking.Get(round).ConfigureAwait(false);
        var playerEntry = await database
            .Execute(connection => FindPlayer(connection, user, round), fields.Disconnected)
            .ConfigureAwait(false);
        var (list, rank) = ranking.GetBoard(
            playerEntry is { Point: > 0 } ? playerEntry : null,
            GetRivals(ranking.PlayerCount, median, start)
        );
        return Reply.Serialize(
            new
            {
                round,
                eventStatus = 1,
                status = 1,
                rank,
                startDate = start.ToString(TimeFormat, CultureInfo.InvariantCulture),
                endDate = start.AddDays(DaysPerRound).ToString(TimeFormat, CultureInfo.InvariantCulture),
                left = (int)(start.AddDays(DaysPerRound) - now()).TotalSeconds,
                // If this is less than the client has sent, the server was restored from a backup. The client then
                // sends it again.
                yourDamage = playerEntry?.Point ?? 0,
                name = "",
                topList = list.Select(
                    static (entry, i) =>
                        new
                        {
                            damage = entry.Point,
                            rank = i + 1,
                            fbToken = entry.Avatar,
                            locale = entry.Country,
                            userName = entry.Name,
                        }
                ),
            }
        );
    }

    /// <summary>
    /// Handles a request that reports the player's total damage in the current round. It is stored only if it is higher
    /// than before, because a player can use several devices. Returns a JSON reply with the status.
    /// </summary>
    public async Task<string> PostDamage(RequestFields fields)
    {
        var reference = fields.GetTimestamp("txRef");
        var user = fields.GetText("userId");
        var round = fields.GetNumber("eventId");
        var damage = fields.GetAmount("damage");
        var dps = fields.GetAmount("totalDPS");
        fields.CheckSignature(user, fields.GetText("eventId"), fields.GetText("damage"), reference);
        var account = await database
            .Execute(connection => connection.GetAccountId(user), fields.Disconnected)
            .ConfigureAwait(false);
        var heroes = await saves.GetHeroTotals(account, fields.Disconnected).ConfigureAwait(false);
        return await database
            .Execute(connection =>
            {
                if (round != CurrentRound.Round)
                    throw new RefusedRequestException("this is not the current round");
                if (damage > DesignLimits.GetMaxDamage(heroes, dps, now() - CurrentRound.Start))
                    throw new RefusedRequestException("the damage is not possible with the uploaded save");
                if (FindPlayer(connection, user, (int)round) is not { } previous || previous.Point < damage)
                    connection.InsertOrReplace(
                        new BossDamage
                        {
                            Round = (int)round,
                            Account = account,
                            Damage = damage,
                            TotalDps = dps,
                        }
                    );
                return Reply.FormatStatus(Reply.Done);
            })
            .ConfigureAwait(false);
    }

    static BoardEntry? FindPlayer(SQLiteConnection connection, string userId, int round) =>
        connection.FindWithQuery<BoardEntry>(
            "select Account, Name, Avatar, Damage as Point from Account join BossDamage on Id = Account where User = ? and Round = ?",
            Identity.HashUserId(userId),
            round
        );

    /// <summary>
    /// Returns the simulated players of the leaderboard, or an empty array if there are enough real ones. Their damage
    /// is based on <paramref name="medianDamage"/>, the median of the real players, and increases during the round.
    /// </summary>
    BoardEntry[] GetRivals(int realPlayerCount, double medianDamage, DateTime roundStart)
    {
        medianDamage = Math.Max(NewcomerDamage, medianDamage);
        var elapsedPart = Math.Clamp((now() - roundStart).TotalDays / DaysPerRound, 0.02, 1);
        return
        [
            .. rivals
                .GetNeeded(realPlayerCount)
                .Select(rival =>
                    rival.ToBoardEntry(elapsedPart * rival.GetPoints(medianDamage, medianDamage / 4), roundStart)
                ),
        ];
    }
}
