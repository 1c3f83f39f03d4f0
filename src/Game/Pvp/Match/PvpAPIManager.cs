namespace Tolvane.QV.Pvp;

/// <summary>What the arena asks the game server. Whoever asks hears null when no answer came or it can't be used.</summary>
static class PvpAPIManager
{
    static string User => SaveGameTolvaneManager.UserId;

    public static void GetSeasonInfo(Action<(SeasonInfoModel Season, PvpUserModel User)?> answered) =>
        SendRequest(
            Request.PvpGetSeason,
            (call, mine) =>
                answered(
                    mine
                    && ServerReply.Parse(call) is { } reply
                    && reply.GetRecord<SeasonInfoModel>("season") is { id: > 0, maxHeroPVP: > 0 } season
                    && reply.GetRecord<PvpUserModel>("pvpUser") is { id: > 0 } user
                        ? (season, user)
                        : null
                )
        );

    /// <param name="answered">Also hears whether the player is still the one who asked.</param>
    static void SendRequest(Func<string, Request> question, Action<HttpCall, bool> answered)
    {
        var user = User;
        question(user).Send().Then(call => answered(call, user == User));
    }

    /// <summary>Best somebody who searches at this moment too; else one of all those who ever fought.</summary>
    public static void FindOpponent(string lineUp, PvpTeam team, Action<PvpOpponentDataModel?> answered)
    {
        if (Http.UsesEmbeddedServer)
            Ask();
        else
            UDPConnection
                .GetInstance()
                .Match(message =>
                {
                    if (
                        GetIfUsable(
                            ServerReply.Parse(message?.GetString("1") ?? "")?.GetRecord<PvpOpponentDataModel>(),
                            message?.GetString("8")
                        ) is
                        { } present
                    )
                        answered(present);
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
                    answered(GetIfUsable(reply?.GetRecord<PvpOpponentDataModel>("data"), reply?.GetString("matchId")));
                });
    }

    static PvpOpponentDataModel? GetIfUsable(PvpOpponentDataModel? opponent, string? match)
    {
        opponent?.matchId = match ?? "";
        return opponent is { IsUsable: true } ? opponent : null;
    }

    /// <param name="refused">The server knows nothing of this match and never will.</param>
    public static void SendEndMatch(string matchId, int winner, Action<EndMatchData> answered, Action refused) =>
        SendRequest(
            user => Request.PvpUpdateMatchResult(user, matchId, winner),
            (call, mine) =>
            {
                if (!mine || ServerReply.Parse(call) is not { } reply)
                    return;
                if (
                    reply.GetRecord<EndMatchResultModel>("result") is { listbonusItem: not null } result
                    && reply.GetRecord<PvpUserModel>("pvpUser") is { id: > 0 } user
                )
                    answered(new(result, user));
                else if (reply is { Status: > 0, IsServerBusy: false })
                    refused();
            }
        );
}
