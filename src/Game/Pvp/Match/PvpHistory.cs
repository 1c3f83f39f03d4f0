namespace Tolvane.QV.Pvp;

/// <summary>
/// The last matches. One that the game was closed in counts as lost, and a result that the server hasn't heard is sent again at
/// the next visit.
/// </summary>
public sealed class PvpHistory
{
    const int Started = 0;
    const int Ended = 1;
    const int Sent = 2;
    const int Claimed = 1;
    const int Unknown = -1;
    const int Remembered = 100;

    readonly List<PvpHistoryDBModel> rows;

    public PvpHistory() => rows = [.. Store.ds.connection.Table<PvpHistoryDBModel>().OrderBy(static row => row.id)];

    public static PvpHistory GetInstance() => Singletons.Get<PvpHistory>();

    static PlayerManager Store => PlayerManager.GetInstance();

    public IReadOnlyList<PvpHistoryDBModel> All => rows;

    public void StartMatch(PvpOpponentDataModel rival)
    {
        var row = new PvpHistoryDBModel
        {
            id = rows.Count == 0 ? 1 : rows.Max(static row => row.id) + 1,
            matchID = rival.matchId,
            opponentID = rival.id,
            opponentName = rival.name,
            opponentRank = rival.rank,
            status = Started,
            win = Unknown,
            winPoint = Unknown,
        };
        rows.Add(row);
        Store.SaveRow(row);
        foreach (var old in rows.SkipLast(Remembered).Where(static row => row.status == Sent).ToArray())
        {
            rows.Remove(old);
            Store.RemoveRow(old);
        }
    }

    /// <summary>Keeps who won and tells the server.</summary>
    /// <param name="answered">Hears what the server made of it, and what the player was given for a new league.</param>
    public void EndMatch(
        PvpOpponentDataModel rival,
        int winner,
        Action<EndMatchData, IReadOnlyList<RewardView>> answered
    )
    {
        if (rows.Find(row => row.matchID == rival.matchId) is not { } row)
            return;
        SaveResult(row, winner);
        SendResult(row, answered);
    }

    static void SaveResult(PvpHistoryDBModel row, int winner)
    {
        row.status = Ended;
        row.win = winner;
        row.winPoint = 0;
        Store.SaveRow(row);
    }

    /// <summary>Sends the first result that the server hasn't heard.</summary>
    /// <returns>Whether the player had left that match, which counts as lost from now on.</returns>
    public bool CheckLastMatch(Action<EndMatchData, IReadOnlyList<RewardView>> answered)
    {
        if (rows.Find(static row => row.status != Sent) is not { } row)
            return false;
        var left = row.status == Started;
        if (left)
            SaveResult(row, row.opponentID);
        SendResult(row, answered);
        return left;
    }

    void SendResult(PvpHistoryDBModel row, Action<EndMatchData, IReadOnlyList<RewardView>> answered) =>
        PvpAPIManager.SendEndMatch(
            row.matchID ?? "",
            row.win,
            data =>
            {
                // The answer to a question that was asked twice.
                if (row.status == Sent)
                    return;
                row.winPoint = data.endMatchResultModel.winPoint;
                MarkAsSent(row);
                var prize = GivePrize(data.endMatchResultModel);
                PvpManager.GetInstance().SetStanding(data.pvpUserModel);
                answered(data, prize);
            },
            refused: () =>
            {
                MarkAsSent(row);
                if (PvpManager.GetInstance().pvpUserModel is { } user)
                    answered(EndMatchData.Refused(user), []);
            }
        );

    void MarkAsSent(PvpHistoryDBModel row)
    {
        row.status = Sent;
        Store.SaveRow(row);
    }

    /// <summary>What a league pays once, whoever asks for it again.</summary>
    static IReadOnlyList<RewardView> GivePrize(EndMatchResultModel result)
    {
        if (
            result.listbonusItem is not { Count: > 0 } prize
            || Store.CurrentDatabase.Find<PvpRankPrizeDBModel>(result.currLeague) is { status: Claimed }
        )
            return [];
        Store.SaveRow(new PvpRankPrizeDBModel { rank = result.currLeague, status = Claimed });
        return Reward.Give(prize.Select(Reward.From), CurrencySource.PVPRankUp);
    }
}
