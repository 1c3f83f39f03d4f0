namespace Tolvane.QV.Pvp;

/// <summary>What the arena asks the game server. Whoever asks hears null when no answer came or it can't be used.</summary>
static class PvpAPIManager
{
    static string User => SaveGameTolvaneManager.UserId;

    public static void GetSeasonInfo(Action<(SeasonInfoModel Season, PvpUserModel User)?> answered) =>
        Ask(
            Request.PvpGetSeason,
            (call, mine) =>
                answered(
                    mine
                    && ServerReply.Read(call) is { } reply
                    && reply.Record<SeasonInfoModel>("season") is { id: > 0, maxHeroPVP: > 0 } season
                    && reply.Record<PvpUserModel>("pvpUser") is { id: > 0 } user
                        ? (season, user)
                        : null
                )
        );

    /// <param name="answered">Also hears whether the player is still the one who asked.</param>
    static void Ask(Func<string, Request> question, Action<HttpCall, bool> answered)
    {
        var user = User;
        question(user).Send().Then(call => answered(call, user == User));
    }

    /// <summary>Best somebody who searches at this moment too; else one of all those who ever fought.</summary>
    public static void FindOpponent(string lineUp, PvpTeam team, Action<PvpOpponentDataModel?> answered)
    {
        if (Http.IsInside)
            Ask();
        else
            UDPConnection
                .GetInstance()
                .Match(message =>
                {
                    if (
                        Usable(
                            ServerReply.Read(message?.Text("1") ?? "")?.Record<PvpOpponentDataModel>(),
                            message?.Text("8")
                        ) is
                        { } present
                    )
                        answered(present);
                    else
                        Ask();
                });

        void Ask() =>
            Request
                .PvPMatchingRequest(User, lineUp, team.Worth.Damage, team.Worth.Blood)
                .Send()
                .Then(call =>
                {
                    var reply = ServerReply.Read(call);
                    answered(Usable(reply?.Record<PvpOpponentDataModel>("data"), reply?.Text("matchId")));
                });
    }

    static PvpOpponentDataModel? Usable(PvpOpponentDataModel? opponent, string? match)
    {
        opponent?.matchId = match ?? "";
        return opponent is { IsUsable: true } ? opponent : null;
    }

    /// <param name="refused">The server knows nothing of this match and never will.</param>
    public static void SendEndMatch(string matchId, int winner, Action<EndMatchData> answered, Action refused) =>
        Ask(
            user => Request.PvpUpdateMatchResult(user, matchId, winner),
            (call, mine) =>
            {
                if (!mine || ServerReply.Read(call) is not { } reply)
                    return;
                if (
                    reply.Record<EndMatchResultModel>("result") is { listbonusItem: not null } result
                    && reply.Record<PvpUserModel>("pvpUser") is { id: > 0 } user
                )
                    answered(new(result, user));
                else if (reply is { Status: > 0, IsPutOff: false })
                    refused();
            }
        );
}
