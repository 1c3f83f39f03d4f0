namespace Tolvane.QV.Pvp;

/// <summary>
/// Sends the arena's requests to the game server. Callbacks receive null if there was no answer or it was unusable.
/// </summary>
static class PvpAPIManager
{
    static string User => SaveGameTolvaneManager.UserId;

    /// <summary>
    /// Requests the current season and the player's standing in it. Then calls <paramref name="onResponse"/>, with null
    /// if there was no usable response.
    /// </summary>
    public static void GetSeasonInfo(Action<(SeasonInfoModel Season, PvpUserModel User)?> onResponse) =>
        SendRequest(
            Request.PvpGetSeason,
            (call, isSameUser) =>
                onResponse(
                    isSameUser
                    && ServerReply.Parse(call) is { } reply
                    && reply.GetRecord<SeasonInfoModel>("season") is { id: > 0, maxHeroPVP: > 0 } season
                    && reply.GetRecord<PvpUserModel>("pvpUser") is { id: > 0 } user
                        ? (season, user)
                        : null
                )
        );

    /// <summary>
    /// Sends the request that <paramref name="createRequest"/> returns for the current user's ID. Then calls
    /// <paramref name="onResponse"/> with the response, and with whether the same user is still signed in.
    /// </summary>
    static void SendRequest(Func<string, Request> createRequest, Action<HttpCall, bool> onResponse)
    {
        var userId = User;
        createRequest(userId).Send().Then(call => onResponse(call, userId == User));
    }

    /// <summary>
    /// Searches for an opponent for the player. Then calls <paramref name="onResponse"/> with the opponent, or with
    /// null if none was found.
    /// </summary>
    /// <param name="lineUp">The player's <see cref="PvpTeamManager.LineUp"/>.</param>
    public static void FindOpponent(string lineUp, PvpTeam team, Action<PvpOpponentDataModel?> onResponse)
    {
        // If no other player is searching at the same time, the server chooses an opponent from the saved teams.
        if (Http.UsesEmbeddedServer)
            Ask();
        else
            UDPConnection
                .GetInstance()
                .FindOpponent(message =>
                {
                    if (
                        GetIfUsable(
                            ServerReply.Parse(message?.GetString("1") ?? "")?.GetRecord<PvpOpponentDataModel>(),
                            message?.GetString("8")
                        ) is
                        { } opponent
                    )
                        onResponse(opponent);
                    else
                        Ask();
                });

        void Ask() =>
            Request
                .PvPMatchingRequest(User, lineUp, team.MatchmakingStrength.Damage, team.MatchmakingStrength.Blood)
                .Send()
                .Then(call =>
                {
                    var reply = ServerReply.Parse(call);
                    onResponse(
                        GetIfUsable(reply?.GetRecord<PvpOpponentDataModel>("data"), reply?.GetString("matchId"))
                    );
                });
    }

    static PvpOpponentDataModel? GetIfUsable(PvpOpponentDataModel? opponent, string? matchId)
    {
        opponent?.matchId = matchId ?? "";
        return opponent is { IsUsable: true } ? opponent : null;
    }

    /// <summary>
    /// Sends the result of a match. Then calls <paramref name="onResponse"/> with the server's evaluation, or
    /// <paramref name="onRejected"/> if the server rejects the match for good, for example because it doesn't know the
    /// match. Calls neither if the result must be sent again.
    /// </summary>
    /// <param name="winnerId">The winner's ID in the arena.</param>
    public static void SendEndMatch(string matchId, int winnerId, Action<EndMatchData> onResponse, Action onRejected) =>
        SendRequest(
            user => Request.PvpUpdateMatchResult(user, matchId, winnerId),
            (call, isSameUser) =>
            {
                if (!isSameUser || ServerReply.Parse(call) is not { } reply)
                    return;
                if (
                    reply.GetRecord<EndMatchResultModel>("result") is { listbonusItem: not null } result
                    && reply.GetRecord<PvpUserModel>("pvpUser") is { id: > 0 } user
                )
                    onResponse(new(result, user));
                else if (reply is { Status: > 0, IsServerBusy: false })
                    onRejected();
            }
        );
}
