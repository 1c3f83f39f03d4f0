namespace Tolvane.QV.Tests;

/// <summary>Tests for the rounds, prizes, offline progress, shortcuts and prestige of the endless run.</summary>
public sealed class EndlessRunTests : EndlessHost
{
    static void AdvanceClock(double minutes) =>
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Now.AddMinutes(minutes).ToUniversalTime());

    static void SetKilometre(int km)
    {
        SavedRun.numbKm = km;
        SavedRun.lastKmGo = km;
        EndlessSquad.SaveSquad(Owned.listMainCharacter.listCharacters);
        EndlessRun.Save();
    }

    [Theory]
    [InlineData(3)]
    [InlineData(40)]
    public void CampaignRoadPaysTokensOfKilometre(int km)
    {
        var level = new CampaignRoad().CreateLevel(km);
        var paid =
            level.coinsFactor
            * level
                .listWaveLevel.SelectMany(static wave => wave.listEnemy)
                .Sum(static entry => Game.GetEnemyEndlessWithID(entry.enemyID)!.coinsFactor);
        Assert.Equal(DesignAsset.Get<EndlessAssetData>().GetLevelToken(km), paid, 1.0);
    }

    [Theory]
    [InlineData(1.9, false, 0)]
    [InlineData(4.9, true, 0)]
    [InlineData(60, true, 13)]
    [InlineData(120, true, 20)]
    public void OfflineSquadEarnsAfterTwoMinutesAndAdvancesAfterFive(double minutes, bool earns, int kilometres)
    {
        SetKilometre(10);
        AdvanceClock(minutes);
        var progress = EndlessOfflineProgress.FindPending();
        Assert.Equal((earns, kilometres), (progress is not null, progress?.CompletedKilometres ?? 0));
        if (progress is null)
            return;
        Assert.Equal(6756 * minutes / 25, progress.Tokens, 1.0);
        progress.Claim();
        Assert.Equal(
            (10 + progress.CompletedKilometres, 10 + progress.CompletedKilometres),
            (SavedRun.numbKm, SavedRun.lastKmGo)
        );
        Assert.Null(EndlessOfflineProgress.FindPending());
    }

    [Fact]
    public void VipPageNamesFactorForTokensEarnedWhileAway()
    {
        SetKilometre(10);
        AdvanceClock(60);
        var progress = EndlessOfflineProgress.FindPending()!;
        var tokens = progress.Tokens;
        EndlessOfflineProgress.MultiplyTokensBy20();
        MainController.GetInstance().ShowPopupVipPack();
        Assert.Contains(
            PopupManager.Top!.Node.FindAll<StatRow>(),
            row => row.Gain == $"×{Math.Round(progress.Tokens / tokens)}"
        );
    }

    [Fact]
    public void FrequentClaimsDoNotSpeedUpOfflineSquad()
    {
        SetKilometre(10);
        for (var i = 0; i < 20; i++)
        {
            AdvanceClock(6);
            EndlessOfflineProgress.FindPending()!.Claim();
        }
        Assert.InRange(SavedRun.numbKm, 29, 30);
    }

    [Theory]
    [InlineData("endless_go", typeof(RaidLevelController))]
    [InlineData("prestige", typeof(PopupConfirmController))]
    public void SleepWithOpenPageIsPaidBeforeBattleOrPrestige(string button, Type popup)
    {
        SetKilometre(100);
        Scenes.LoadNow(GameDataManager.HomeScene);
        HomeController.instance!.ShowTab(Tabbar.Endless, true);
        Engine.Play(1);
        TimeAway.AddSleepTime(4 * 3600);
        PressButton(button);
        Assert.IsType<OfflineTokenPopup>(PopupManager.Top);
        PressBack();
        Assert.IsType(popup, PopupManager.Top);
    }

    [Fact]
    public void SleepDuringPreparationIsPaidAfterBattle()
    {
        SetKilometre(10);
        Scenes.LoadNow(GameDataManager.HomeScene);
        HomeController.instance!.ShowTab(Tabbar.Endless, true);
        PressButton("endless_go");
        TimeAway.AddSleepTime(4 * 3600);
        StartRun(10);
        Battle.HomeScene();
        Engine.Play(3);
        Assert.Equal(4 * 60, EndlessOfflineProgress.FindPending()!.MinutesAway, 1.0);
    }

    [Fact]
    public void SleepWithOpenOfflineProgressIsPaidByNextClaim()
    {
        SetKilometre(10);
        AdvanceClock(60);
        var shown = EndlessOfflineProgress.FindPending()!;
        TimeAway.AddSleepTime(8 * 3600);
        // After waking up, the computer needs a moment to connect to the network.
        Device.NetworkOverride = false;
        shown.Claim();
        Device.NetworkOverride = true;
        var next = EndlessOfflineProgress.FindPending()!;
        Assert.Equal((60, 480), (shown.MinutesAway, Math.Round(next.MinutesAway)));
        next.Claim();
        Assert.Null(EndlessOfflineProgress.FindPending());
    }

    /// <summary>The game contains the server, so players without a network get the progress, too.</summary>
    [Fact]
    public void SquadContinuesWithoutNetwork()
    {
        GameServer.Register();
        Device.NetworkOverride = false;
        SetKilometre(10);
        AdvanceClock(60);
        Assert.Equal(60, EndlessOfflineProgress.FindPending()?.MinutesAway ?? 0, 1.0);
    }

    [Fact]
    public void AbsenceCanBeClaimedAfterBattlesWithoutNetwork()
    {
        SetKilometre(10);
        AdvanceClock(480);
        // The game server is on another computer.
        Http.EmbeddedServer = null;
        Device.NetworkOverride = false;
        for (var battle = 0; battle < 2; battle++)
        {
            StartRun(10);
            Battle.HomeScene();
            Engine.Play(3);
        }
        Device.NetworkOverride = true;
        Assert.Equal(480, EndlessOfflineProgress.FindPending()?.MinutesAway ?? 0, 1.0);
    }

    /// <summary>The computer connects to the network while the player prepares, and the player leaves for an hour.</summary>
    [Fact]
    public void AbsenceDuringPreparationIsPaidAfterBattle()
    {
        SetKilometre(10);
        AdvanceClock(480);
        // The game server is on another computer.
        Http.EmbeddedServer = null;
        Device.NetworkOverride = false;
        Scenes.LoadNow(GameDataManager.HomeScene);
        HomeController.instance!.ShowTab(Tabbar.Endless, true);
        PressButton("endless_go");
        Device.NetworkOverride = true;
        AdvanceClock(60);
        StartRun(10);
        Battle.HomeScene();
        Engine.Play(3);
        Assert.Equal(540, EndlessOfflineProgress.FindPending()?.MinutesAway ?? 0, 1.0);
    }

    [Fact]
    public void SquadContinuesAfterClockIsCorrected()
    {
        SetKilometre(10);
        AdvanceClock(1440);
        var shown = EndlessOfflineProgress.FindPending()!;
        AdvanceClock(-1380);
        shown.Claim();
        AdvanceClock(60);
        Assert.Equal(60, EndlessOfflineProgress.FindPending()?.MinutesAway ?? 0, 1.0);
    }

    /// <summary>Checks a computer that starts in the year 2001, because its battery is empty.</summary>
    [Fact]
    public void AbsenceIsIgnoredIfItBeganWithWrongClock()
    {
        static void SetClock(DateTime time)
        {
            Device.FixedTime = time;
            AntiCheatManager.GetInstance().OnlineTimeCallback(true, time.ToUniversalTime());
        }
        var correctTime = Now;
        SetClock(new(2001, 1, 1, 0, 0, 0, DateTimeKind.Local));
        SetKilometre(10);
        // The squad also continues while the clock is wrong.
        SetClock(Now.AddHours(1));
        Assert.Equal(60, EndlessOfflineProgress.FindPending()?.MinutesAway ?? 0, 1.0);
        SetClock(correctTime);
        Assert.Null(EndlessOfflineProgress.FindPending());
        AdvanceClock(60);
        Assert.Equal(60, EndlessOfflineProgress.FindPending()?.MinutesAway ?? 0, 1.0);
    }

    [Fact]
    public void SleepDuringBattleCountsUntilRoundEnds()
    {
        StartRun(30);
        AdvanceClock(EndlessRound.SecondsLeft / 60 - 240);
        TimeAway.AddSleepTime(8 * 3600);
        // The battle continues for three hours.
        AdvanceClock(180);
        EndlessRun.Save();
        Assert.Equal(240, EndlessOfflineProgress.FindPending()?.MinutesAway ?? 0, 1.0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OfflineProgressCountsUntilRoundEnds(bool hasNetwork)
    {
        // The game server is on another computer.
        Http.EmbeddedServer = null;
        Device.NetworkOverride = hasNetwork;
        SetKilometre(9);
        AdvanceClock(EndlessRound.SecondsLeft / 60 + 600);
        EndlessRound.StartNextRoundIfDue();
        Assert.True(EndlessRound.HasPrizes);
        var reached = SavedRun.lastKmGo;
        EndlessRound.StartNextRoundIfDue();
        Assert.Equal((reached, null), (SavedRun.lastKmGo, EndlessOfflineProgress.FindPending()));
    }

    [Fact]
    public void OfflineBonusesAreKeptUntilClaimed()
    {
        SetKilometre(10);
        AdvanceClock(25);
        EndlessOfflineProgress.DoubleTokens();
        Assert.Equal(6756 * 2, EndlessOfflineProgress.FindPending()!.Tokens);
        ListIAPManager.GetInstance().GetInAppModelWithPackID(2000)!.Give();
        Assert.Equal(6756 * 40, EndlessOfflineProgress.FindPending()!.Tokens);
        EndlessOfflineProgress.FindPending()!.Claim();
        Assert.Equal(6756 * 40, Tokens);
        Assert.Equal(
            (false, false),
            (EndlessOfflineProgress.AreTokensDoubled, EndlessOfflineProgress.AreTokensMultipliedBy20)
        );
    }

    [Fact]
    public void RoundWithoutPrizeEndsSilently()
    {
        SetKilometre(9);
        // Without this time, the squad makes no progress while the player is away.
        SavedRun.lastTimePlayEndless = "";
        Player.token = 70;
        AdvanceClock(3 * 1440);
        Assert.True(EndlessRound.IsOver);
        EndlessRound.StartNextRoundIfDue();
        Assert.Equal((false, 0, 0, 70), (EndlessRound.IsOver, SavedRun.numbKm, SavedRun.lastKmGo, Tokens));
    }

    [Fact]
    public void FutureRoundIsReplacedByCurrentRound()
    {
        SavedRun.endlessCounter = EndlessRound.CurrentRound + 120;
        SavedRun.lastKmGo = 40;
        EndlessRound.StartNextRoundIfDue();
        Assert.InRange(EndlessRound.SecondsLeft, 1, 3 * 86400);
        Assert.Equal(40, SavedRun.lastKmGo);
    }

    [Fact]
    public void RunContinuesAfterClockWasInPreviousRound()
    {
        SetKilometre(30);
        AdvanceClock(-1440);
        EndlessRound.StartNextRoundIfDue();
        AdvanceClock(1440);
        EndlessRound.StartNextRoundIfDue();
        Assert.Equal((false, 30), (EndlessRound.IsOver, SavedRun.numbKm));
    }

    [Fact]
    public void RoundPaysEachReachedPrizeOnce()
    {
        SetKilometre(30);
        SavedRun.lastTimePlayEndless = "";
        Player.token = 70;
        Owned.listMainHeroesDB[1].enlessLevel = 12;
        var gems = Player.diamond;
        var vipTokens = Player.goldenStar;
        AdvanceClock(3 * 1440);
        EndlessRound.StartNextRoundIfDue();
        Assert.True(EndlessRound.IsOver);
        Assert.Equal(4, EndlessRound.Claim().Count);
        Assert.Equal((gems + 30, vipTokens + 1), (Player.diamond, Player.goldenStar));
        Assert.Equal((0, 0, 0, 1), (SavedRun.numbKm, SavedRun.lastKmGo, Tokens, Owned.listMainHeroesDB[1].enlessLevel));
        Assert.Empty(EndlessRound.Claim());
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("not found", 0)]
    [InlineData("""{"round":3}""", 0)]
    [InlineData("""{"round":3,"list":[]}""", 0)]
    [InlineData("""{"round":3,"list":[null]}""", 0)]
    [InlineData("""{"round":3,"list":[{"id":1,"star":20,"listbonusItem":null}]}""", 0)]
    [InlineData("""{"round":3,"list":[{"id":2,"star":40},{"id":1,"star":20}]}""", 2)]
    [InlineData("""{"list":[{"id":1,"star":20,"listbonusItem":[{"bonusItemTypes":"KindOfNewerServer"}]}]}""", 1)]
    public void UnreadableServerPrizesKeepDefaults(string sent, int readableTiers)
    {
        EndlessPrizeDBAsset.SetEndlessPrize(sent);
        var defaults = DesignAsset.Get<EndlessAssetData>().listEndlessPrizeModel;
        Assert.Equal(
            readableTiers == 0 ? (defaults.Count, defaults[0].star) : (readableTiers, 20),
            (EndlessPrizes.Instance.Tiers.Count, EndlessPrizes.Instance.Tiers[0].star)
        );
    }

    [Fact]
    public void TokensCannotBeBoughtAfterRoundEnds()
    {
        SetKilometre(60);
        Player.token = 1e6;
        Player.diamond = 1000;
        MainController.GetInstance().ShowPopupFreeStuff();
        Engine.Find<FreeStuffControl>()!.SelectCurrency(BonusItems.BonusItemType.EndlessToken);
        MainController.ShowPopupExchangeToken!();
        var timeLeft = Engine.FindAll<TextPill>().Single(static pill => pill.Label.Text == "endless_round_reset");
        Assert.True(timeLeft.Active);
        AdvanceClock(EndlessRound.SecondsLeft / 60 + 1);
        Engine.Play(1.5);
        Assert.False(timeLeft.Active);
        Assert.Null(Engine.Find<FreeStuffControl>());
        Engine.FindAll<MoneyButton>().First().Click();
        ConfirmQuestion();
        Assert.Equal((1e6, 1000), (Player.token, Player.diamond));
        Assert.Empty(
            FreeStuffManager
                .GetInstance()
                .ClaimNext(
                    FreeStuffManager.All.Single(static stuff => stuff.Kind == BonusItems.BonusItemType.EndlessToken)
                )
        );
        EndlessRound.Claim();
        Assert.Equal(0, Player.token);
        Assert.True(CurrencyValue.IsForSale(BonusItems.BonusItemType.EndlessToken));
    }

    const int TwentyfoldPackId = 2000;
    static InAppModel TwentyfoldOffer => ListIAPManager.GetInstance().GetInAppModelWithPackID(TwentyfoldPackId)!;

    static void ClaimProgress() => EndlessOfflineProgress.FindPending()!.Claim();

    static void EndRound()
    {
        AdvanceClock(EndlessRound.SecondsLeft / 60 + 1);
        EndlessRound.StartNextRoundIfDue();
    }

    /// <summary>
    /// The moments at which a payment can arrive, with the expected total as a multiple of the offered tokens. Tokens
    /// that were lost with the end of a round do not count.
    /// </summary>
    public static TheoryData<string, int, Action<Action>> Payments =>
        new()
        {
            {
                "at once",
                20,
                static pay =>
                {
                    pay();
                    ClaimProgress();
                }
            },
            {
                "at once, and a video afterwards",
                40,
                static pay =>
                {
                    pay();
                    EndlessOfflineProgress.DoubleTokens();
                    ClaimProgress();
                }
            },
            {
                "late",
                21,
                static pay =>
                {
                    ClaimProgress();
                    pay();
                }
            },
            {
                "twice, late",
                41,
                static pay =>
                {
                    ClaimProgress();
                    pay();
                    pay();
                }
            },
            {
                "twice, at once",
                40,
                static pay =>
                {
                    pay();
                    pay();
                    ClaimProgress();
                }
            },
            {
                "after a second absence",
                21,
                static pay =>
                {
                    ClaimProgress();
                    AdvanceClock(3);
                    ClaimProgress();
                    pay();
                }
            },
            {
                "between the round and its prizes",
                20,
                static pay =>
                {
                    ClaimProgress();
                    EndRound();
                    pay();
                    EndlessRound.Claim();
                }
            },
            {
                "after the round, which ended while the offer was open",
                20,
                static pay =>
                {
                    EndRound();
                    pay();
                    EndlessRound.Claim();
                }
            },
            {
                "after the prizes",
                20,
                static pay =>
                {
                    ClaimProgress();
                    EndRound();
                    EndlessRound.Claim();
                    pay();
                }
            },
            {
                "after the prizes, without claiming the tokens",
                20,
                static pay =>
                {
                    EndRound();
                    EndlessRound.Claim();
                    pay();
                }
            },
            {
                "at once, but claimed only after the round",
                20,
                static pay =>
                {
                    pay();
                    EndRound();
                    EndlessRound.Claim();
                }
            },
            {
                "at once, and the round ends while the offer is open",
                20,
                static pay =>
                {
                    pay();
                    var away = EndlessOfflineProgress.FindPending()!;
                    EndRound();
                    away.Claim();
                    EndlessRound.Claim();
                }
            },
        };

    [Theory, MemberData(nameof(Payments))]
    public void TwentyfoldPackPaysOfferedTokensWheneverPaid(string timing, int factor, Action<Action> act)
    {
        SetKilometre(40);
        // Leave four minutes until the end of the round.
        AdvanceClock(EndlessRound.SecondsLeft / 60 - 4);
        var progress = EndlessOfflineProgress.FindPending()!;
        var pack = TwentyfoldOffer;
        var offered = progress.Tokens;
        var order = pack.CreateOrderNote(progress.PackOrderText).Text;
        act(() => pack.Give(OrderNote.Parse(pack, order)));
        Assert.True(Math.Abs(Tokens / offered - factor) < 0.1, $"paid {timing}: {Tokens / offered} times the offer");
        // The end of the next round does not pay again.
        var paid = Tokens;
        EndRound();
        Assert.Equal(paid, Tokens);
    }

    [Fact]
    public void PrestigeResetsRunButKeepsBestKilometre()
    {
        SetKilometre(99);
        Assert.Empty(EndlessRun.StartPrestige());
        SetKilometre(100);
        Player.token = 1e9;
        Owned.listMainHeroesDB[1].enlessLevel = 80;
        Assert.Single(EndlessRun.StartPrestige());
        Assert.Equal(
            (0, 100, 0, 1),
            (SavedRun.numbKm, SavedRun.lastKmGo, Tokens, Owned.listMainHeroesDB[1].enlessLevel)
        );
        Assert.True(Player.reSearchPoint > 28_891);
    }

    [Fact]
    public void PrestigePointsGrowWithCampaignAndDistance()
    {
        BecomeLatePlayer();
        double PointsAt(int km)
        {
            SetKilometre(km);
            return EndlessRun.PrestigePoints;
        }
        Assert.Equal(0, PointsAt(99));
        Assert.InRange(
            PointsAt(100) / new Reward(BonusItems.BonusItemType.ResearchPoint, 0).WorthAtLeast(1).Amount,
            10,
            11
        );
        Assert.InRange(PointsAt(200) / PointsAt(100), 2.5, 4);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void MinimumForPrestigeDoesNotChangePoints(int minKilometre)
    {
        BecomeLatePlayer();
        SetKilometre(112);
        var points = EndlessRun.PrestigePoints;
        RemoteSettingSaveGame.GetInstance().endlessLevelPrestige = minKilometre;
        Assert.Equal(points, EndlessRun.PrestigePoints);
        Assert.Single(EndlessRun.StartPrestige());
        Assert.Equal(points, Player.reSearchPoint);
        Assert.Equal(0, EndlessRun.PrestigePoints);
    }

    /// <summary>Moves the player to the end of the campaign, with most of the perks.</summary>
    static void BecomeLatePlayer()
    {
        Player.zoneID = 30;
        Player.stageID = 9;
        for (var perk = 1; perk <= 16; perk++)
            LearnPerk(perk);
    }

    [Theory]
    [InlineData(2, 20)]
    [InlineData(35, 35)]
    public void ShortcutNeverLeadsBack(int from, int to)
    {
        SetKilometre(from);
        EndlessRun.SkipTo(20);
        Assert.Equal((to, DesignAsset.Get<EndlessAssetData>().GetTotalTokenOnKM(20)), (SavedRun.numbKm, Tokens));
    }

    [Fact]
    public void ShortcutIsPaidOnceAndMovesBattle()
    {
        StartRun(5);
        var scene = Scenes.Current;
        PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        Engine.Play(0.5);
        Player.diamond = 49;
        ClickShortcut();
        PressBack();
        Assert.Equal((49, 5), (Player.diamond, SavedRun.numbKm));
        Player.diamond = 55;
        ClickShortcut();
        Input.Tap(Engine.Find<PopupConfirmController>()!.Node.Find<PriceButton>()!);
        Assert.Equal((5, 20), (Player.diamond, SavedRun.numbKm));
        Engine.Play(5);
        Assert.NotEqual(scene, Scenes.Current);
        Assert.Equal(20, SavedRun.numbKm);

        static void ClickShortcut()
        {
            Input.Tap(Engine.FindAll<PriceButton>().First(static button => button.Prices is [{ Amount: "50" }]));
            Engine.Play(0.5);
        }
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(10, false)]
    public void ShortestShortcutIsFreeWhenItLeadsAhead(int from, bool isOffered)
    {
        StartRun(from);
        Player.diamond = 0;
        Engine.FindAll<EntryButton>().First(static entry => entry.Label.Text == "skip_title").Button.Click();
        Engine.Play(0.5);
        var free = Engine.FindAll<Button>().FirstOrDefault(static button => button.Text == "skip_free");
        Assert.Equal(isOffered, free is not null);
        free?.Click();
        Assert.Equal((10, 0), (SavedRun.numbKm, Player.diamond));
    }

    [Fact]
    public void PurchasedShortcutMovesBattleToItsEnd()
    {
        IAPMoneyController.Instance().InitializePurchasing();
        ServicePrompts.AutoAnswer = static _ => "buy";
        StartRun(11);
        PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        Engine.Play(0.5);
        Assert.Equal(0, Time.Scale);
        Engine.Find<PackButton>()!.Click();
        Engine.Play(6);
        Assert.Equal((50, true), (SavedRun.numbKm, EndlessWaves.listEnemy.Count > 0));
        // The upgrade panel opens automatically, so that the player can spend the new tokens on stronger heroes.
        Assert.True(Engine.Find<InGameTabbarControl>()!.Active);
    }

    [Fact]
    public void ShortcutsAreNotSoldAfterRoundEnds()
    {
        StartRun(25);
        var entry = Engine.FindAll<EntryButton>().Single(static entry => entry.Label.Text == "skip_title");
        entry.Button.Click();
        Engine.Play(1);
        var offer = Assert.IsType<PopupSkipLevelControl>(PopupManager.Top);
        AdvanceClock(EndlessRound.SecondsLeft / 60 + 1);
        Engine.Play(1.5);
        Assert.Equal((true, false), (offer.IsDestroyed, entry.Active));
    }

    /// <summary>Checks a shortcut for gems when the round ends while the question is open.</summary>
    [Fact]
    public void ShortcutConfirmedAfterRoundEndsIsNotPaid()
    {
        StartRun(15);
        Player.diamond = 50;
        PopupManager.Open<PopupSkipLevelControl>().CheckLevel();
        Engine.Play(0.5);
        Engine.FindAll<PriceButton>().First(static button => button.Prices is [{ Amount: "50" }]).Click();
        AdvanceClock(EndlessRound.SecondsLeft / 60 + 1);
        ConfirmQuestion();
        Assert.Equal((50, 15), (Player.diamond, SavedRun.numbKm));
    }

    [Fact]
    public void LateShortcutKeepsOfflineProgress()
    {
        SetKilometre(10);
        AdvanceClock(480);
        EndlessRun.SkipTo(20);
        Assert.InRange(EndlessOfflineProgress.FindPending()!.MinutesAway, 479, 481);
    }

    [Fact]
    public void LateShortcutPaysNoTimeBeforeRunStarts()
    {
        SetKilometre(30);
        EndRound();
        EndlessRound.Claim();
        AdvanceClock(480);
        EndlessRun.SkipTo(20);
        Assert.Null(EndlessOfflineProgress.FindPending());
    }

    [Fact]
    public void KilometresAfterRoundEndCountForPrizes()
    {
        StartRun(9);
        AdvanceClock(3 * 1440);
        FinishKilometre();
        Assert.Equal((10, 10), (SavedRun.numbKm, SavedRun.lastKmGo));
    }

    [Theory]
    [InlineData(400, typeof(PopupLuckyLootBoxControl))]
    [InlineData(200, typeof(PopupSkipLevelControl))]
    public void ShortcutIsOfferedOnlyWhenLootBoxIsNotDue(int secondsSince, Type offered)
    {
        Stored.ForPlayer("TimeShowLuckySpin", DateTime.MinValue).Value = Now.AddSeconds(-secondsSince);
        StartRun(9);
        FinishKilometre();
        // The offer waits until a dying boss has fallen.
        Engine.Play(3);
        Assert.Equal(offered, PopupManager.Top!.GetType());
    }

    /// <summary>Checks a squad that is too weak for a kilometre, and then a new run.</summary>
    [Fact]
    public void ShortcutsAreOfferedOncePerKilometreAndRun()
    {
        StartRun(9);
        FinishKilometre();
        Engine.Play(3);
        Assert.IsType<PopupSkipLevelControl>(PopupManager.Top);
        PressBack();
        Engine.Play(2);
        KillHeroes(3);
        Engine.Play(5);
        Assert.Equal(9, SavedRun.numbKm);
        FinishKilometre();
        Engine.Play(3);
        Assert.Equal((10, null), (SavedRun.numbKm, PopupManager.Top));
        StartRun(0);
        Input.MovePointer(new(1, 1));
        FinishKilometre();
        FinishKilometre();
        Engine.Play(3);
        Assert.IsType<PopupSkipLevelControl>(PopupManager.Top);
    }

    /// <summary>Offers pause the game, so they would stop a run that the player has left alone.</summary>
    [Fact]
    public void NoOfferInterruptsInactivePlayer()
    {
        PlayerPreferDefined.AUTO_SAFE_MODE.Value = false;
        Input.MovePointer(new(100, 100));
        StartRun(119);
        Engine.Step(130);
        EndlessWaves.numbKmPass = 20;
        // The end of this kilometre reloads the scene.
        FinishKilometre();
        Engine.Play(3);
        // The system sends this event when a notification above the mouse disappears.
        Input.MovePointer(new(100, 100));
        Stored.ForPlayer("TimeShowLuckySpin", DateTime.MinValue).Value = DateTime.MinValue;
        FinishKilometre();
        Assert.Equal((121, null), (SavedRun.numbKm, PopupManager.Top));
    }

    /// <summary>When a touchpad is tapped, the button may be pressed and released before the next frame.</summary>
    [Fact]
    public void DarkScreenClosesAfterOneTap()
    {
        StartRun();
        Engine.Step(130);
        Engine.Play(1);
        Input.Tap(Engine.Find<PopupSaveBatteryUI>()!.Node);
        Engine.Play(1);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void BattleIsVisibleWhileDarkScreenFadesOut()
    {
        StartRun();
        Engine.Step(130);
        Engine.Play(1);
        Input.Tap(Engine.Find<PopupSaveBatteryUI>()!.Node);
        Engine.Play(0.1);
        Assert.True(Engine.Find<PopupSaveBatteryUI>()!.IsClosing);
        Assert.Equal(1, Camera.Main!.Alpha);
    }

    [Theory, InlineData(true, 60), InlineData(false, 30)]
    public void DarkScreenNeedsOnlyThirtyFramesPerSecond(bool isHighFrameRate, int frameRateAfterwards)
    {
        PlayerPreferDefined.HIGH_FRAME_RATE.Value = isHighFrameRate;
        StartRun();
        Engine.Step(130);
        Engine.Play(1);
        Assert.Equal(30, Time.TargetFrameRate);
        Input.Tap(Engine.Find<PopupSaveBatteryUI>()!.Node);
        Engine.Play(1);
        Assert.Equal(frameRateAfterwards, Time.TargetFrameRate);
    }

    [Fact]
    public void ScreenStaysDarkWhenSceneIsReloaded()
    {
        StartRun(119);
        Engine.Step(130);
        Engine.Play(1);
        EndlessWaves.numbKmPass = 20;
        FinishKilometre();
        Assert.IsType<PopupSaveBatteryUI>(PopupManager.Top);
        Assert.Equal(0, Engine.Find<CoverSceneController>()!.Node.Alpha);
    }

    [Theory, InlineData(Key.Q), InlineData(Key.Space), InlineData(Key.Back)]
    public void KeyClosesDarkScreenWithoutEffectOnBattle(Key key)
    {
        SkillManager.instance.GetSkillItemDBModel(3).numb = 2;
        StartRun();
        Engine.Step(130);
        Engine.Play(1);
        Assert.IsType<PopupSaveBatteryUI>(PopupManager.Top);
        Input.PressKey(key);
        Engine.Play(1);
        Assert.Equal(
            (null, 2, false, GameStatus.Play),
            (
                PopupManager.Top,
                SkillManager.instance.GetSkillItemDBModel(3).numb,
                Engine.Find<BattleHud>()!.Upgrades.Active,
                Battle.gameStatus
            )
        );
    }

    [Fact]
    public void PauseMenuReplacesDarkScreen()
    {
        StartRun();
        Engine.Step(130);
        Engine.Play(1);
        Engine.NotifyPause(true);
        Engine.Play(1);
        Assert.IsType<PopupPauseUI>(PopupManager.Top);
        Engine.NotifyPause(false);
        PressBack();
        Assert.Equal((null, GameStatus.Play), (PopupManager.Top, Battle.gameStatus));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.4, 0)]
    [InlineData(0.55, 3)]
    [InlineData(0.95, 6)]
    [InlineData(0.951, 7)]
    public void LootBoxSlotDependsOnRandomNumber(double random, int slot) =>
        Assert.Equal(slot, PopupLuckyLootBoxControl.GetWinningSlot(random));

    [Fact]
    public void LootBoxPaysBeforeItsAnimationEnds()
    {
        StartRun();
        var box = PopupManager.Open<PopupLuckyLootBoxControl>();
        Engine.Play(0.5);
        var before = GetPossessions();
        // With this seed, the prize is not a hero that the player already has.
        GameRandom.Seed(1);
        box.Node.Find<VideoButton>()!.Watched!();
        Assert.NotEqual(before, GetPossessions());
        PressBack();
        Assert.True(box is { IsDestroyed: false, IsClosing: false });
        Engine.Play(12);
        Assert.True(box.IsDestroyed);

        static (double, double, double, double, int) GetPossessions() =>
            (
                Tokens,
                Player.reSearchPoint,
                Player.money,
                SkillManager.instance.GetSkillItemDBModel(3).numb + SkillManager.instance.GetSkillItemDBModel(4).numb,
                Owned.listAllItemsDB.Count + Owned.listMainHeroesDB.Count
            );
    }
}
