using System.Text.Json;

namespace Tolvane.QV.Campaign;

/// <summary>Arena matches of the player's team against the rivals that the game server chooses.</summary>
static class Rivals
{
    const int MatchCount = 300;
    const int DuelCount = 2000;
    const int TypicalSeconds = 40;

    static string User => SaveGameTolvaneManager.UserId;

    /// <summary>
    /// Records matches with the given results and claims the arena's rewards for them, without battles.
    /// </summary>
    public static void RecordMatches(IEnumerable<bool> won)
    {
        SignIn();
        var arena = PvpManager.GetInstance();
        var history = PvpHistory.GetInstance();
        var team = PvpTeamManager.GetInstance();
        foreach (var win in won)
        {
            var (match, rival) = FindRival(User, team.LineUp, team.CreateTeam().MatchmakingStrength);
            rival.matchId = match;
            history.RecordMatchStart(rival);
            AntiCheatManager.AddSleepTime(TypicalSeconds);
            history.ReportResult(rival, win ? arena.pvpUserModel!.id : rival.id, static (_, _) => { });
            WaitForReply();
            Reward.Give(
                [
                    new(
                        BonusItems.BonusItemType.PVPPoint,
                        win ? arena.seasonInfoModel!.pvpPunchWin : arena.seasonInfoModel!.pvpPunchLose
                    ),
                ],
                CurrencySource.PVPWin
            );
        }
    }

    /// <summary>Signs in and uploads the save, from which the server calculates the strength of a team.</summary>
    static void SignIn()
    {
        var cloud = SaveGameTolvaneManager.Instance;
        var team = PvpTeamManager.GetInstance();
        if (User.Length == 0)
            cloud.ChallengeServer(static _ => { });
        else
            cloud.forceSynData();
        do WaitForReply();
        while (cloud.IsTransferring);
        PvpManager.GetInstance().GetSessionData();
        WaitForReply();
        foreach (var hero in BalanceWatcher.Team.Where(hero => team.FindCell(hero) is null))
            team.TryPlace(hero, Enumerable.Range(0, PvpArena.Cells).First(cell => !team.Team.ContainsKey(cell)));
    }

    /// <summary>Prints the chances of the player's team against rivals and against itself.</summary>
    /// <param name="stage">The number of the player's next stage, for the output.</param>
    public static void Measure(int stage)
    {
        SignIn();
        var me = PvpManager.GetInstance().pvpUserModel!.id;
        var team = PvpTeamManager.GetInstance().CreateTeam();
        var lineUp = PvpTeamManager.GetInstance().LineUp;
        var random = new Random(1);
        var fights = new List<Duel>();
        for (var i = 0; i < MatchCount; i++)
        {
            var (match, rival) = FindRival(User, lineUp, team.MatchmakingStrength);
            var fight = new Duel(ShufflePositions(team, random), rival.Team, i);
            fights.Add(fight);
            // The server doesn't count a win that is reported too early, so let the duration of the battle pass.
            AntiCheatManager.AddSleepTime(fight.Seconds);
            Request.PvpUpdateMatchResult(User, match, fight.Won ? me : rival.id).Send();
            WaitForReply();
        }
        var twin = FindOwnTeam(me, lineUp, team) with { Pets = team.Pets };
        Console.WriteLine($"Stage {stage}, {team.Fighters.Count} heroes, put anywhere");
        Console.WriteLine($"against those whom the server finds: {Duel.Summarize(fights)}");
        Console.WriteLine(
            $"against themselves as others meet them: {Duel.Summarize([.. Enumerable.Range(0, DuelCount).Select(i => new Duel(ShufflePositions(team, random), ShufflePositions(twin, random), i))])}"
        );
    }

    static PvpTeam ShufflePositions(PvpTeam team, Random random)
    {
        int[] cells = [.. Enumerable.Range(0, PvpArena.Cells)];
        random.Shuffle(cells);
        return team with { Fighters = [.. team.Fighters.Select((one, n) => (cells[n], one.Loadout))] };
    }

    /// <summary>Returns the player's team as the server shows it to other players.</summary>
    static PvpTeam FindOwnTeam(int me, string lineUp, PvpTeam team)
    {
        const string Device = "somebody else";
        var server = EmbeddedServer.Instance;
        var account = server
            .Answer(
                "/GameService2/ChallengeDevice?",
                new Dictionary<string, string> { ["deviceToken"] = Device, ["mac"] = server.Keys.Sign(Device) }
            )
            .Result;
        var user = JsonDocument.Parse(account).RootElement.GetProperty("userId").GetString()!;
        // The server calculates a team's strength differently from the client, so search with increasing strength.
        for (var share = 0.2; ; share *= 1.05)
        for (var i = 0; i < 8; i++)
        {
            var (damage, blood) = team.MatchmakingStrength;
            var rival = FindRival(user, lineUp, (damage * share, blood)).Rival;
            if (rival.id == me)
                return rival.Team;
        }
    }

    static (string Match, PvpOpponentDataModel Rival) FindRival(
        string user,
        string lineUp,
        (double Damage, double Blood) worth
    )
    {
        (string, PvpOpponentDataModel)? found = null;
        Request
            .PvPMatchingRequest(user, lineUp, worth.Damage, worth.Blood)
            .Send()
            .Then(call =>
                found = ServerReply.Parse(call) is { } reply
                    ? (reply.GetString("matchId")!, reply.GetRecord<PvpOpponentDataModel>("data")!)
                    : null
            );
        WaitForReply();
        return found!.Value;
    }

    /// <summary>Waits until the server has replied and the game has processed the reply.</summary>
    static void WaitForReply()
    {
        Http.WaitForResponses();
        Engine.Step(0.02f);
        Engine.Step(0.02f);
    }
}
