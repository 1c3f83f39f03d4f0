using System.Globalization;
using SQLite;

namespace Tolvane.QV.Service;

/// <summary>The leaderboards for stars, levels and combat power.</summary>
sealed class Scores
{
    const int Star = 1;
    const int Level = 2;
    const int CombatPower = 3;

    /// <summary>The additional levels of the best simulated player, see <see cref="Rival.GetPoints"/>.</summary>
    const int RivalHeadStart = 40;

    /// <summary>The medians on which simulated players are based while there are no real players.</summary>
    const double DefaultMedianLevel = 30,
        DefaultMedianStars = 70,
        DefaultMedianPower = 1.5e8;
    const string Unranked = "UnRank";

    readonly ServiceDatabase database;
    readonly Func<DateTime> now;
    readonly Rivals rivals;
    readonly StoredSaves saves;
    readonly Dictionary<int, CachedResult<Ranking>> boards;

    public Scores(ServiceDatabase database, Func<DateTime> now, Rivals rivals, StoredSaves saves)
    {
        this.database = database;
        this.now = now;
        this.rivals = rivals;
        this.saves = saves;
        boards = new[] { Star, Level, CombatPower }.ToDictionary(
            static type => type,
            _ => new CachedResult<Ranking>(
                now,
                type => database.ReadInParallel(connection => Ranking.Read(connection, "Score", "Point", "Type", type))
            )
        );
    }

    /// <summary>
    /// Handles a request that reports a player's result for a leaderboard. It is stored if it is better than before,
    /// and refused if it isn't possible with the player's uploaded save. Returns a JSON reply with the status.
    /// </summary>
    public async Task<string> PostScore(RequestFields fields)
    {
        var user = fields.GetText("userId");
        var reference = fields.GetTimestamp("sessionKey");
        var type = GetBoardType(fields);
        var point = fields.GetNumber("point");
        fields.CheckSignature(fields.GetText("type"), fields.GetText("point"), user, reference);
        var account = await database
            .Execute(connection => connection.GetAccountId(user), fields.Disconnected)
            .ConfigureAwait(false);
        if (point < 0 || point > await GetMaxScore(type, account, fields.Disconnected).ConfigureAwait(false))
            throw new RefusedRequestException("the result is not possible with the uploaded save");
        return await database
            .Execute(connection =>
            {
                if (FindPlayer(connection, user, type) is not { } best || best.Point < point)
                    connection.InsertOrReplace(
                        new Score
                        {
                            Account = account,
                            Type = type,
                            Point = point,
                            Reached = now(),
                        }
                    );
                return Reply.FormatStatus(Reply.Done);
            })
            .ConfigureAwait(false);
    }

    /// <summary>
    /// Handles a request for a leaderboard, and returns its best players and the player's own rank as JSON.
    /// </summary>
    public async Task<string> GetTop(RequestFields fields)
    {
        var user = fields.GetText("userId");
        var reference = fields.GetTimestamp("sessionKey");
        var type = GetBoardType(fields);
        fields.CheckSignature(fields.GetText("type"), reference);
        var board = await boards[type].Get(type).ConfigureAwait(false);
        var levels = await boards[Level].Get(Level).ConfigureAwait(false);
        var playerEntry = await database
            .Execute(connection => FindPlayer(connection, user, type), fields.Disconnected)
            .ConfigureAwait(false);
        var (list, rank) = board.GetBoard(playerEntry, GetRivals(type, board, levels));
        return Reply.Serialize(
            new
            {
                status = Reply.Done,
                list = list.Select(
                    static (entry, i) =>
                        new
                        {
                            rank = i + 1,
                            point = (long)entry.Point,
                            userName = entry.Name,
                            fbToken = entry.Avatar,
                            date = entry.Reached.ToString("MM/dd/yyyy", CultureInfo.InvariantCulture),
                            country = entry.Country,
                        }
                ),
                yourRank = rank > 0 ? rank.ToString(CultureInfo.InvariantCulture) : Unranked,
                // If this is less than the client has sent, the server was restored from a backup. The client then
                // sends it again.
                yourPoint = (long)(playerEntry?.Point ?? 0),
            }
        );
    }

    static BoardEntry? FindPlayer(SQLiteConnection connection, string userId, int boardType) =>
        connection.FindWithQuery<BoardEntry>(
            "select Account, Name, Avatar, Point, Reached from Account join Score on Id = Account where User = ? and Type = ?",
            Identity.HashUserId(userId),
            boardType
        );

    /// <summary>
    /// Returns the simulated players of a leaderboard, or an empty array if there are enough real ones. Their skill is
    /// the same on all leaderboards, and is derived from <paramref name="levelRanking"/>, the leaderboard for levels.
    /// </summary>
    BoardEntry[] GetRivals(int boardType, Ranking ranking, Ranking levelRanking)
    {
        var simulatedPlayers = rivals.GetNeeded(ranking.PlayerCount);
        if (simulatedPlayers.Length == 0)
            return [];
        var level = GetOrDefault(levelRanking.MedianPoints, DefaultMedianLevel);
        var median = GetOrDefault(
            ranking.MedianPoints,
            boardType switch
            {
                Star => DefaultMedianStars,
                CombatPower => DefaultMedianPower,
                _ => DefaultMedianLevel,
            }
        );
        var maxPoints = boardType switch
        {
            Star => DesignLimits.StarsPerLevel * CampaignSize.LevelCount,
            Level => CampaignSize.LevelCount,
            _ => double.MaxValue,
        };
        return
        [
            .. simulatedPlayers.Select(rival =>
                rival.ToBoardEntry(
                    Math.Min(median * rival.GetPoints(level, RivalHeadStart) / level, maxPoints),
                    now().Date
                )
            ),
        ];

        static double GetOrDefault(double value, double defaultValue) => value > 0 ? value : defaultValue;
    }

    /// <summary>Returns the highest result on a leaderboard that is possible with the player's uploaded save.</summary>
    async Task<double> GetMaxScore(int boardType, int accountId, CancellationToken cancellationToken) =>
        boardType == CombatPower
            ? DesignLimits.GetMaxCombatPower(
                await saves.GetHeroTotals(accountId, cancellationToken).ConfigureAwait(false)
            )
            : DesignLimits.GetMaxLevel(await saves.GetStage(accountId).ConfigureAwait(false))
                * (boardType == Star ? DesignLimits.StarsPerLevel : 1);

    static int GetBoardType(RequestFields fields) =>
        fields.GetNumber("type") is >= Star and <= CombatPower and var type
            ? (int)type
            : throw new RefusedRequestException("there is no such leaderboard");
}
