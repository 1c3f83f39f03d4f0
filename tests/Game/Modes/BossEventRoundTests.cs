using Record = Tolvane.QV.Modes.BossEventServerAssetData;

namespace Tolvane.QV.Tests;

public sealed class BossEventRoundTests : OnlineHost
{
    static BossEventServerControl Round => BossEventServerControl.GetInstance();

    static string CreateState(int round, int rank = 7) =>
        $$"""{"round":{{round}},"rank":{{rank}},"status":0,"startDate":"202403110000","endDate":"202403180000","somethingNew":1,"topList":null}""";

    static void SignIn()
    {
        PlayerManager.GetInstance().playerSaveLoginDBModel.login = 1;
        PlayerManager.GetInstance().playerSaveLoginDBModel.userId = "u1";
    }

    /// <summary>Simulates a server. Returns a list to which each damage value that the game sends is added.</summary>
    static List<string> SimulateServer(Func<string> state, Func<string> upload)
    {
        var sent = new List<string>();
        Http.EmbeddedServer = (path, fields) =>
        {
            if (!path.Contains("BossEventUp"))
                return Task.FromResult(state());
            sent.Add(fields["damage"]);
            return Task.FromResult(upload());
        };
        return sent;
    }

    [Fact]
    public void DamageIsResentUntilServerAcceptsIt()
    {
        SignIn();
        var status = 1;
        var sent = SimulateServer(static () => CreateState(3), () => $$"""{"status":{{status}}}""");
        Round.ReloadDataFromServer();
        FinishRequests();
        Record.SetBossEventDamage(1500.9);
        Round.SendBossDMGToServer();
        FinishRequests();
        Assert.Equal(("0 1500", -1), (string.Join(" ", sent), Record.GetBossEventLastSendTotalDMG()));
        status = 0;
        Round.SendBossDMGToServer();
        Record.SetBossEventDamage(2000);
        FinishRequests();
        Assert.Equal(("0 1500 1500 2000", 2000), (string.Join(" ", sent), Record.GetBossEventLastSendTotalDMG()));
        Round.ReloadDataFromServer();
        FinishRequests();
        Assert.Equal(4, sent.Count);
    }

    [Fact]
    public void NewRoundStartsWithZeroDamage()
    {
        SignIn();
        var round = 3;
        var sent = SimulateServer(() => CreateState(round), static () => """{"status":0}""");
        Round.ReloadDataFromServer();
        FinishRequests();
        Record.SetBossEventDamage(900);
        round = 4;
        Round.ReloadDataFromServer();
        FinishRequests();
        Assert.Equal(
            ("0 0", 4, 0, 0),
            (
                string.Join(" ", sent),
                Record.GetBossEventRound(),
                Record.GetBossEventTotalDMG(),
                Record.GetBossEventLastSendTotalDMG()
            )
        );
    }

    [Fact]
    public void DamageReturnsWithEarlierRoundWhenClockIsCorrected()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Online.SignIn.RequestSignIn("", static _ => { });
        FinishRequests();
        Round.ReloadDataFromServer();
        FinishRequests();
        var damage = Math.Floor(Owned.GetTotalDPS());
        Record.SetBossEventDamage(damage);
        Round.SendBossDMGToServer();
        FinishRequests();
        foreach (var (daysAhead, expected) in ((int, double)[])[(7, 0), (0, damage)])
        {
            AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddDays(daysAhead).ToUniversalTime());
            Round.ReloadDataFromServer();
            FinishRequests();
            Assert.Equal(expected, Record.GetBossEventTotalDMG());
        }
    }

    [Fact]
    public void HomeCardLoadsNextRoundWhenLastOneIsOver()
    {
        Ringwall.Register();
        Round.ReloadDataFromServer();
        FinishRequests();
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddDays(7).ToUniversalTime());
        Assert.Equal(BossEventPhase.Over, Round.CurrentPhase.Phase);
        _ = new HomeCard(HomeEntries.Find(Feature.BossEvent)!);
        FinishRequests();
        Assert.Equal(BossEventPhase.Running, Round.CurrentPhase.Phase);
    }

    [Theory, InlineData("""{"status":99}"""), InlineData("""{"message":"Internal server error"}""")]
    public void DamageIsKeptWhenServerIsBusy(string busyReply)
    {
        SignIn();
        var reply = CreateState(3);
        SimulateServer(() => reply, static () => """{"status":0}""");
        Round.ReloadDataFromServer();
        FinishRequests();
        Record.SetBossEventDamage(900);
        reply = busyReply;
        Round.ReloadDataFromServer();
        FinishRequests();
        Assert.Equal(
            (900, 3, BossEventPhase.Running),
            (Record.GetBossEventTotalDMG(), Record.GetBossEventRound(), Round.CurrentPhase.Phase)
        );
    }

    [Fact]
    public void GuestSeesRoundButSendsNoDamage()
    {
        var sent = SimulateServer(static () => CreateState(3), static () => """{"status":0}""");
        Record.SetBossEventDamage(900);
        Round.ReloadDataFromServer();
        FinishRequests();
        Assert.Equal(
            (3, 0, 0),
            (Round.bossEventServerModel!.round, Round.bossEventServerModel.topList.Count, sent.Count)
        );
        // An unreadable reply changes nothing, and the next start of the game uses the last valid one.
        SimulateServer(static () => "<html>", static () => "");
        Round.ReloadDataFromServer();
        FinishRequests();
        PlayerManager.GetInstance().FlushRows();
        SaveFolder.SaveNow();
        RestartGame();
        Assert.Equal((7, BossEventPhase.Running), (Round.bossEventServerModel!.rank, Round.CurrentPhase.Phase));
    }

    [Fact]
    public void RoundEndsAtSameMomentAfterJourney()
    {
        Round.ReloadDataFromServer();
        FinishRequests();
        var secondsLeft = Round.CurrentPhase.SecondsLeft;
        // In the new time zone, it is eight hours earlier.
        Stored.ForPlayer("zone.minutes", 0).Value += 480;
        Device.FixedTime = Device.Now.AddHours(-8);
        RestartGame();
        Assert.Equal(secondsLeft, Round.CurrentPhase.SecondsLeft, 60.0);
    }

    [Fact]
    public void GuestIsRankedAfterSigningInOnEventPage()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        Round.ReloadDataFromServer();
        FinishRequests();
        Record.SetBossEventDamage(Owned.GetTotalDPS());
        PopupManager.Open<BossTabUI>();
        Engine.Play(1);
        PressButton("card_sign_in");
        FinishRequests();
        Assert.InRange(Round.bossEventServerModel!.rank, 1, 1000);
    }

    /// <summary>Friends fight while the player stays on the home screen.</summary>
    [Fact]
    public void EventPageRequestsCurrentRanking()
    {
        GameItemManager.GetInstance().UnlockMainHero(2, 1, 0);
        var rank = 1;
        SimulateServer(() => CreateState(3, rank), static () => "");
        Round.ReloadDataFromServer();
        FinishRequests();
        rank = 2;
        PopupManager.Open<BossTabUI>();
        FinishRequests();
        Assert.Equal(2, Round.bossEventServerModel!.rank);
    }

    [Fact]
    public void RankingLeavesOutMissingPlayers()
    {
        SimulateServer(static () => """{"round":3,"topList":[null,{"rank":2}]}""", static () => "");
        Round.ReloadDataFromServer();
        FinishRequests();
        Assert.Equal(2, Round.bossEventServerModel!.topList.Single().rank);
    }

    [Fact]
    public void DamageIsResentWhenServerHasLostIt()
    {
        SignIn();
        var knownDamage = 900;
        // The server's clock is eight hours behind the player's, and the round ends in half an hour.
        var sent = SimulateServer(
            () =>
                $$"""{"round":3,"startDate":"202403080800","endDate":"202403150630","left":1800,"yourDamage":{{knownDamage}}}""",
            static () => """{"status":0}"""
        );
        Record.SetBossEventRound(3);
        Record.SetBossEventDamage(900.5);
        Record.SetBossEventLastDamage(900.5);
        Round.ReloadDataFromServer();
        FinishRequests();
        Assert.Empty(sent);
        Assert.Equal(BossEventPhase.Running, Round.CurrentPhase.Phase);
        Assert.InRange(Round.CurrentPhase.SecondsLeft, 1740, 1830);
        knownDamage = 0;
        Round.ReloadDataFromServer();
        knownDamage = 900;
        FinishRequests();
        Assert.Equal(["900"], sent);
    }

    [Theory]
    [InlineData("202403160000", "202403180000", BossEventPhase.Coming)]
    [InlineData("202403110000", "202403180000", BossEventPhase.Running)]
    [InlineData("202403010000", "202403080000", BossEventPhase.Over)]
    [InlineData("202403110000", "soon", BossEventPhase.Over)]
    public void RoundPhaseDependsOnDates(string start, string end, BossEventPhase phase) =>
        Assert.Equal(
            phase,
            new BossEventServerModel { startDate = start, endDate = end }
                .GetPhase(Device.Now)
                .Phase
        );
}
