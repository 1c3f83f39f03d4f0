namespace Tolvane.QV.Tests;

public sealed class BossEventTabTests : BattleHost
{
    readonly BossEventServerModel round = new()
    {
        round = 3,
        startDate = "202403110000",
        endDate = "202403180000",
    };

    public BossEventTabTests()
    {
        Player.zoneID = 7;
        Player.stageID = 1;
        Player.Tutorial = 9;
        Scenes.LoadNow("TrialScene");
    }

    BossTabUI OpenTab(bool known = true)
    {
        if (known)
            BossEventServerAssetData.SetBossEventServerData(Json.SerializeCompact(round), Now);
        return PopupManager.Open<BossTabUI>();
    }

    static PriceButton GetFightButton(BasePopup popup) =>
        popup.Node.FindAll<PriceButton>().Single(static button => button.Text == "boss_fight");

    [Fact]
    public void FightButtonIsHiddenWithoutRound()
    {
        Device.NetworkOverride = false;
        Http.EmbeddedServer = null;
        var tab = OpenTab(known: false);
        Engine.Play(0.5);
        Assert.False(GetFightButton(tab).Active);
    }

    [Theory]
    [InlineData(false, false, "no_internet")]
    [InlineData(false, true, "rank_failed")]
    [InlineData(true, false, "no_internet")]
    public void TabExplainsMissingRound(bool knowsLastRound, bool hasNetwork, string expectedNote)
    {
        round.endDate = "202403150000";
        Device.NetworkOverride = hasNetwork;
        Http.EmbeddedServer = null;
        var tab = OpenTab(knowsLastRound);
        Engine.Play(0.5);
        Assert.False(GetFightButton(tab).Active);
        var texts = tab
            .Node.FindAll<Label>()
            .Where(static label => label.ActiveInHierarchy)
            .Select(static label => label.Text);
        Assert.Contains(expectedNote, texts);
        Assert.DoesNotContain("event_end", texts);
        Assert.Equal("", HomeEntries.Find(Feature.BossEvent)!.GetTimeText());
    }

    [Fact]
    public void FightButtonAppearsWhenRoundStarts()
    {
        round.startDate = "202403151406";
        round.endDate = "202403151407";
        var server = Http.EmbeddedServer!;
        Http.EmbeddedServer = (path, fields) =>
            BossEventServerControl.GetInstance().CurrentPhase.Phase == BossEventPhase.Over
                ? server(path, fields)
                : Task.FromResult(Json.SerializeCompact(round));
        var tab = OpenTab();
        List<bool> isShown = [];
        foreach (var seconds in (double[])[40, 20, 30, 40])
        {
            Engine.Play(seconds);
            isShown.Add(GetFightButton(tab).Active);
        }
        Assert.Equal([false, true, true, true], isShown);
        Assert.NotEqual(round.round, BossEventServerControl.GetInstance().bossEventServerModel!.round);
    }

    [Fact]
    public void NewDayGivesTicketsWhileTabIsOpen()
    {
        var midnight = Device.Now.Date.AddDays(1);
        SplashController.CheckDailyLogin(Device.Now);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, midnight.AddSeconds(-2).ToUniversalTime());
        BossTicketDBAssetData.SetBossTicket(0);
        var tab = OpenTab();
        Engine.Play(1);
        Assert.Equal(0, BossTicketDBAssetData.GetBossTicket());
        Engine.Play(3);
        GetFightButton(tab).Click();
        Assert.IsType<PopupSelectBossUI>(PopupManager.Top);
    }

    [Fact]
    public void TicketsRefillWithoutNetwork()
    {
        GameServer.Register();
        Device.NetworkOverride = false;
        BossTicketDBAssetData.SetBossTicket(0);
        OpenTab();
        Engine.Play(1);
        AntiCheatManager.AddSleepTime(RemoteSettingSaveGame.timeCounterTicket);
        Engine.Play(2);
        Assert.Equal(1, BossTicketDBAssetData.GetBossTicket());
    }

    [Theory, InlineData(0), InlineData(1)]
    public void FightIsGreyWithoutTickets(int tickets)
    {
        BossTicketDBAssetData.SetBossTicket(tickets);
        var tab = OpenTab();
        Engine.Play(0.1);
        Assert.Equal(tickets > 0, GetFightButton(tab).IsAffordable);
    }

    [Fact]
    public void FightAsksForConfirmationWhenRoundEndsSoon()
    {
        round.startDate = "202403151400";
        round.endDate = "202403151407";
        BossTicketDBAssetData.SetBossTicket(3);
        GetFightButton(OpenTab()).Click();
        GetFightButton(PopupManager.Top!).Click();
        Assert.Equal(3, BossTicketDBAssetData.GetBossTicket());
        ConfirmQuestion();
        Assert.Equal(2, BossTicketDBAssetData.GetBossTicket());
    }

    [Fact]
    public void DoubleClickOnFightCostsOneTicket()
    {
        BossTicketDBAssetData.SetBossTicket(3);
        GetFightButton(OpenTab()).Click();
        var start = Assert.IsType<PopupSelectBossUI>(PopupManager.Top);
        GetFightButton(start).Click();
        GetFightButton(start).Click();
        Assert.Equal(2, BossTicketDBAssetData.GetBossTicket());
        Engine.Play(3);
        Assert.IsType<BossEventMode>(BattleMode.Current);
    }

    [Theory]
    [InlineData(49, 49, 0)]
    [InlineData(50, 0, 1)]
    public void BoughtTicketOpensFightPopup(int gems, int left, int tickets)
    {
        Player.diamond = gems;
        Player.Tutorial = 9;
        BossTicketDBAssetData.SetBossTicket(0);
        GetFightButton(OpenTab()).Click();
        var shop = Assert.IsType<PopupOutTicketUI>(PopupManager.Top);
        shop.Node.FindAll<PriceButton>().First().Click();
        if (left < gems)
            ConfirmQuestion();
        Assert.Equal((left, tickets), (Player.diamond, BossTicketDBAssetData.GetBossTicket()));
        Assert.Equal(tickets > 0, PopupManager.Top is PopupSelectBossUI);
    }

    [Fact]
    public void FightPopupDoesNotCoverContentsOfTicketPack()
    {
        IAPMoneyController.Instance().InitializePurchasing();
        BossTicketDBAssetData.SetBossTicket(0);
        GetFightButton(OpenTab()).Click();
        Engine.Play(0.1);
        PopupManager.Top!.Node.Find<PackButton>()!.Click();
        Engine.Play(1);
        Assert.IsType<ClaimBonusItemUI>(PopupManager.Top).Close();
        Assert.IsType<PopupSelectBossUI>(PopupManager.Top);
        Assert.Equal(10, BossTicketDBAssetData.GetBossTicket());
    }

    [Fact]
    public void FirstExchangeCostsHalf()
    {
        var prize = new StarRewardModel
        {
            bossPoint = 100,
            listbonusItem = [new() { bonusItemTypes = BonusItems.BonusItemType.Gem, bonusValue = 10 }],
        };
        var gems = Player.diamond;
        BossPointDBAssetData.SetBossPoint(600);
        Assert.True(BossExchange.Buy(prize, 4));
        Assert.True(BossExchange.Buy(prize, 4));
        Assert.Equal((0, 80), (BossPointDBAssetData.GetBossPoint(), Player.diamond - gems));
        Assert.False(BossExchange.Buy(prize, 1));
        Assert.Equal(2, BossEventServerAssetData.GetBossPointNumbEx());
    }

    [Theory, InlineData(99, false), InlineData(100, true)]
    public void PrizeIsInReachOnlyForFullPrice(int points, bool reached)
    {
        BossPointDBAssetData.SetBossPoint(points);
        Assert.Equal(
            (true, reached),
            (BossExchange.IsFirstExchange, BossExchange.CanAffordFullPrice(new() { bossPoint = 100 }))
        );
    }

    [Fact]
    public void BossTabReopensAfterEventBattle()
    {
        OpenTab().Close();
        BattleMode.Current = new BossEventMode(1);
        Scenes.LoadNow(GameDataManager.HomeScene);
        Engine.Play(2);
        Assert.IsType<BossTabUI>(PopupManager.Top);
        Assert.Null(Game.Battle);
    }
}
