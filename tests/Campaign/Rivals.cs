namespace Tolvane.QV.Campaign;

/// <summary>Lets a player's own team fight those whom the game server finds for him, and tells it who won.</summary>
static class Rivals
{
    const int Matches = 300;

    static string User => SaveGameTolvaneManager.UserId;

    public static void Measure(int stage)
    {
        SaveGameTolvaneManager.Instance.ChallengeServer(static _ => { });
        Wait();
        PvpManager.GetInstance().GetSessionData();
        Wait();
        var (me, team, lineUp) = (PvpManager.GetInstance().pvpUserModel!.id, PvpTeamManager.GetInstance().Ready(), PvpTeamManager.GetInstance().LineUp);
        var (random, won, seconds) = (new Random(1), 0, 0);
        for (var i = 0; i < Matches; i++)
        {
            var (match, rival) = Find(lineUp, team);
            int[] cells = [.. Enumerable.Range(0, PvpArena.Cells)];
            random.Shuffle(cells);
            var fight = new PvpFight(team with { Fighters = [.. team.Fighters.Select((one, n) => (cells[n], one.Loadout))] }, rival.Team, i).Finish();
            seconds += fight.Seconds;
            // The server counts no victory that comes sooner than a fight lasts.
            AntiCheatManager.Awake(fight.Seconds);
            if (fight.gameStatus == GameStatus.Win) won++;
            Request.PvpUpdateMatchResult(User, match, fight.gameStatus == GameStatus.Win ? me : rival.id).Send();
            Wait();
        }
        Console.WriteLine($"Stage {stage}: {team.Fighters.Count} heroes, put anywhere, win {100 * won / Matches} % of their matches, in {seconds / Matches} s");
    }

    static (string Match, PvpOpponentDataModel Rival) Find(string lineUp, PvpTeam team)
    {
        (string, PvpOpponentDataModel)? found = null;
        Request.PvPMatchingRequest(User, lineUp, team.Worth.Damage, team.Worth.Blood).Send()
            .Then(call => found = ServerReply.Read(call) is { } reply ? (reply.Text("matchId")!, reply.Record<PvpOpponentDataModel>("data")!) : null);
        Wait();
        return found!.Value;
    }

    /// <summary>Until the server has answered and the game has heard it.</summary>
    static void Wait()
    {
        Http.Finish();
        Stage.Step(0.02f);
        Stage.Step(0.02f);
    }
}
