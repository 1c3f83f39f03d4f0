namespace Tolvane.QV.Pvp;

/// <summary>
/// The player's recent matches. If the game was closed during a match, the match counts as lost. Results that haven't
/// reached the server are sent again when the player next opens the arena.
/// </summary>
public sealed class PvpHistory
{
    const int Started = 0;
    const int Ended = 1;
    const int Sent = 2;
    const int Claimed = 1;
    const int Unknown = -1;
    const int MaxMatches = 100;

    readonly List<PvpHistoryDBModel> rows;

    public PvpHistory() => rows = [.. Store.ds.connection.Table<PvpHistoryDBModel>().OrderBy(static row => row.id)];

    public static PvpHistory GetInstance() => Singletons.Get<PvpHistory>();

    static PlayerManager Store => PlayerManager.GetInstance();

    /// <summary>The saved matches, from the oldest to the newest.</summary>
    public IReadOnlyList<PvpHistoryDBModel> Matches => rows;

    /// <summary>
    /// Records in the match history that a match has started. If the player leaves the match before its end, it later
    /// counts as lost.
    /// </summary>
    public void RecordMatchStart(PvpOpponentDataModel opponent)
    {
        var row = new PvpHistoryDBModel
        {
            id = rows.Count == 0 ? 1 : rows.Max(static row => row.id) + 1,
            matchID = opponent.matchId,
            opponentID = opponent.id,
            opponentName = opponent.name,
            opponentRank = opponent.rank,
            status = Started,
            win = Unknown,
            winPoint = Unknown,
        };
        rows.Add(row);
        Store.SaveRow(row);
        foreach (var old in rows.SkipLast(MaxMatches).Where(static row => row.status == Sent).ToArray())
        {
            rows.Remove(old);
            Store.RemoveRow(old);
        }
    }

    /// <summary>
    /// Saves the result of a match and reports it to the server. <paramref name="winnerId"/> is the ID of the player
    /// who has won. <paramref name="onResponse"/> is called with the server's response and the rewards for a new
    /// league, which the player has then received.
    /// </summary>
    public void ReportResult(
        PvpOpponentDataModel opponent,
        int winnerId,
        Action<EndMatchData, IReadOnlyList<RewardView>> onResponse
    )
    {
        if (rows.Find(row => row.matchID == opponent.matchId) is not { } row)
            return;
        SaveResult(row, winnerId);
        SendResult(row, onResponse);
    }

    static void SaveResult(PvpHistoryDBModel row, int winner)
    {
        row.status = Ended;
        row.win = winner;
        row.winPoint = 0;
        Store.SaveRow(row);
    }

    /// <summary>
    /// Sends the oldest result that the server hasn't confirmed yet. Returns true if the player had left this match
    /// before its end, so that it now counts as lost.
    /// </summary>
    public bool CheckLastMatch(Action<EndMatchData, IReadOnlyList<RewardView>> onResponse)
    {
        if (rows.Find(static row => row.status != Sent) is not { } row)
            return false;
        var hasLeft = row.status == Started;
        if (hasLeft)
            SaveResult(row, row.opponentID);
        SendResult(row, onResponse);
        return hasLeft;
    }

    void SendResult(PvpHistoryDBModel row, Action<EndMatchData, IReadOnlyList<RewardView>> answered) =>
        PvpAPIManager.SendEndMatch(
            row.matchID ?? "",
            row.win,
            data =>
            {
                // The same result may have been sent twice, so ignore the second answer.
                if (row.status == Sent)
                    return;
                row.winPoint = data.endMatchResultModel.winPoint;
                MarkAsSent(row);
                var rewards = GiveLeagueRewards(data.endMatchResultModel);
                PvpManager.GetInstance().SetStanding(data.pvpUserModel);
                answered(data, rewards);
            },
            onRejected: () =>
            {
                MarkAsSent(row);
                if (PvpManager.GetInstance().pvpUserModel is { } user)
                    answered(EndMatchData.CreateRejected(user), []);
            }
        );

    void MarkAsSent(PvpHistoryDBModel row)
    {
        row.status = Sent;
        Store.SaveRow(row);
    }

    /// <summary>
    /// Gives the player the rewards in <paramref name="matchResult"/> for reaching a new league, and returns them for
    /// display. Returns an empty list if there are none, or if the player has already received them.
    /// </summary>
    static IReadOnlyList<RewardView> GiveLeagueRewards(EndMatchResultModel matchResult)
    {
        if (
            matchResult.listbonusItem is not { Count: > 0 } rewards
            || Store.CurrentDatabase.Find<PvpRankPrizeDBModel>(matchResult.currLeague) is { status: Claimed }
        )
            return [];
        Store.SaveRow(new PvpRankPrizeDBModel { rank = matchResult.currLeague, status = Claimed });
        return Reward.Give(rewards.Select(Reward.From), CurrencySource.PVPRankUp);
    }
}
