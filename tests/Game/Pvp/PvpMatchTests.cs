namespace Tolvane.QV.Tests;

public sealed class PvpMatchTests : OnlineHost
{
    static PvpTeamManager Team => PvpTeamManager.GetInstance();
    static PvpHistory History => PvpHistory.GetInstance();
    static PvpManager Arena => PvpManager.GetInstance();

    static CharacterModel UnlockHero(int hero)
    {
        GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        return Owned.GetMainHeroWithId(hero)!;
    }

    /// <summary>Opens the arena for a player with two heroes in the team.</summary>
    static void EnterArena(int energy = 5)
    {
        Ringwall.Register();
        foreach (var hero in (int[])[1, 2])
            UnlockHero(hero);
        Squad.SetHero(0, 1);
        Squad.SetHero(2, 2);
        Player.pvpEnergy = energy;
        Player.pvpPoint = 1;
        Player.diamond = 60;
        PvpHomeEntry.Enter();
        FinishRequests();
        Engine.Play(3);
        Assert.Equal(GameDataManager.PVPScene, Scenes.CurrentName);
    }

    static void SearchMatch()
    {
        PvpGamePlayControl.instance!.StartBattle();
        // Without energy, a match costs gems, and a popup asks first.
        if (PopupManager.Top is PopupConfirmController)
            ConfirmQuestion();
        for (var i = 0; i < 4; i++)
        {
            Engine.Play(1);
            FinishRequests();
        }
    }

    /// <summary>
    /// Replaces the embedded server with one that answers only when the returned reply is set. Without a reply, its
    /// requests fail after some seconds. Otherwise, a test that fails before the reply would never end.
    /// </summary>
    static TaskCompletionSource<string> UseSlowServer()
    {
        var reply = new TaskCompletionSource<string>();
        Http.EmbeddedServer = (_, _) => reply.Task.WaitAsync(TimeSpan.FromSeconds(20));
        return reply;
    }

    [Fact]
    public void CastleHeroesFormFirstPvpTeam()
    {
        UnlockHero(3);
        UnlockHero(8);
        Squad.SetHero(0, 3);
        Squad.SetHero(2, 8);
        Assert.Equal(("1_3#9_8", 10), (Team.LineUp, Player.pvpEnergy));
        RestartGame();
        PlayerManager
            .GetInstance()
            .ds.connection.Save(new PvpTeamDBModel { id = 1, heroSlot = "x#99_3#12_8#4_77#2_3" });
        Assert.Equal(
            [(2, 3), (12, 8)],
            Team.Team.OrderBy(static one => one.Key).Select(static one => (one.Key, one.Value.charID))
        );
    }

    [Theory]
    [InlineData(1, 1, true, "1_1#5_2")] // the hero's own cell
    [InlineData(1, 5, true, "1_2#5_1")] // two heroes swap their cells
    [InlineData(1, 7, true, "5_2#7_1")]
    [InlineData(3, 5, true, "1_1#5_3")] // the new hero replaces the old one
    [InlineData(3, 7, false, "1_1#5_2")] // the team is full
    public void HeroCanBePlacedOrSwappedInPvpTeam(int hero, int cell, bool placed, string team)
    {
        PlayerManager.GetInstance().ds.connection.Save(new PvpTeamDBModel { id = 1, heroSlot = "1_1#5_2" });
        for (var id = 1; id <= 3; id++)
            UnlockHero(id);
        Arena.SetSeason(new() { id = 1, maxHeroPVP = 2 }, new() { id = 1001 });
        Assert.Equal(placed, Team.TryPlace(Owned.GetMainHeroWithId(hero)!, cell));
        Assert.Equal(team, string.Join('#', Team.LineUp.Split('#').Order()));
    }

    /// <summary>
    /// Checks drops in the narrow gaps around a cell. The distances are fractions of the way to the next column and to
    /// the next row.
    /// </summary>
    [Theory, InlineData(0.5f, 0), InlineData(0, 0.13f), InlineData(0.25f, 0.133f), InlineData(0.5f, 0.13f)]
    public void HeroCanBeDroppedBetweenTwoCells(float columns, float rows)
    {
        PlayerManager.GetInstance().ds.connection.Save(new PvpTeamDBModel { id = 1, heroSlot = "1_1#2_2#5_3" });
        foreach (var hero in (int[])[3, 4])
            UnlockHero(hero);
        EnterArena();
        Vector2 GetFeet(int hero) =>
            Engine.FindAll<Node>().Single(node => node.Name == Owned.GetMainHeroWithId(hero)!.name).WorldPosition;
        var start = GetFeet(1);
        var target = start + columns * (GetFeet(2) - start) + rows * (GetFeet(3) - start);
        var tile = Engine.FindAll<FigureTile>().Last();
        ((Canvas)tile.Space!).UpdateLayout();
        Input.Press(tile.PointToScreen(tile.Size / 2));
        Input.Move(Vector2.Transform(target, Camera.Main!.ScreenTransform));
        Input.Release(Vector2.Transform(target, Camera.Main!.ScreenTransform));
        Assert.NotNull(Team.FindCell(Owned.GetMainHeroWithId(4)!));
    }

    [Fact]
    public void HeroIsNotDroppedAfterPlayerHasLeftArena()
    {
        PlayerManager.GetInstance().ds.connection.Save(new PvpTeamDBModel { id = 1, heroSlot = "1_1" });
        EnterArena();
        var tile = Engine.FindAll<FigureTile>().Last();
        ((Canvas)tile.Space!).UpdateLayout();
        var start = tile.PointToScreen(tile.Size / 2);
        Input.Press(start);
        Input.Move(start - new Vector2(0, 200));
        PressBack();
        Engine.Play(3);
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
        Input.Release(start);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void TwoFingersOnSameHeroLeaveNoFigureBehind()
    {
        PlayerManager.GetInstance().ds.connection.Save(new PvpTeamDBModel { id = 1, heroSlot = "1_1" });
        EnterArena();
        var figureCount = Engine.FindAll<FigureView>().Length;
        var tile = Engine.FindAll<FigureTile>().Last();
        ((Canvas)tile.Space!).UpdateLayout();
        var start = tile.PointToScreen(tile.Size / 2);
        foreach (var finger in (int[])[1, 2])
            Input.Press(start, finger);
        foreach (var finger in (int[])[1, 2])
            Input.Move(start - new Vector2(0, 200), finger);
        foreach (var finger in (int[])[1, 2])
            Input.Release(start, finger);
        Engine.Play(0.1);
        Assert.Equal(figureCount, Engine.FindAll<FigureView>().Length);
    }

    /// <summary>Checks a hero won on the secret board, which opens above the arena.</summary>
    [Fact]
    public void HeroWonInArenaJoinsBench()
    {
        static bool HasBench() => Engine.FindAll<Label>().Any(static label => label.Text == "pvp_drag");
        EnterArena();
        Assert.False(HasBench());
        Reward.Give([new(BonusItems.BonusItemType.MainHero, 3, Id: 4)], CurrencySource.Other);
        Engine.Play(2);
        Assert.True(HasBench());
    }

    [Fact]
    public void PowerOfTeamIsShownWhileOthersAreOnBench()
    {
        PlayerManager.GetInstance().ds.connection.Save(new PvpTeamDBModel { id = 1, heroSlot = "1_1" });
        EnterArena();
        var power = Engine.FindAll<Label>().Single(static label => label.Text == "item_power");
        Assert.Equal([MPHelper.FormatGameMoney(CombatPower.Calculate(Owned.GetMainHeroWithId(1)!))], power.Values);
    }

    /// <summary>Checks the result of an earlier match that arrives while the player is in the arena.</summary>
    [Fact]
    public void LateResultUpdatesPointsInArena()
    {
        EnterArena();
        Arena.SetStanding(
            new()
            {
                id = 1001,
                league = 2,
                point = 115,
            }
        );
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "115 / 200");
    }

    [Theory]
    [InlineData(5, 3, 60)]
    [InlineData(1, 1, 10)]
    public void PvpMatchIsPaidAtStartAndSavesResult(int energy, int left, int gems)
    {
        EnterArena(energy);
        SearchMatch();
        Engine.Play(3);
        Assert.Equal((left, gems), (Player.pvpEnergy, Player.diamond));
        Assert.Equal(0, History.Matches.Single().status);
        // The match pauses while the window is in the background.
        Engine.NotifyPause(true);
        var before = Time.GameSeconds;
        Engine.Play(2);
        Assert.Equal(before, Time.GameSeconds);
        Engine.NotifyPause(false);
        for (var i = 0; i < 300 && PopupManager.Top is not PopupWinPVPUI; i++)
        {
            Engine.Play(1);
            FinishRequests();
        }
        var won = PvpGamePlayControl.instance!.gameStatus == GameStatus.Win;
        var match = History.Matches.Single();
        Assert.Equal(
            (2, won ? 30 : 0, won ? Arena.pvpUserModel!.id : match.opponentID),
            (match.status, match.winPoint, match.win)
        );
        Assert.Equal((won ? 30 : 0, 1 + (won ? 20 : 5)), (Arena.pvpUserModel!.point, Player.pvpPoint));
        // The bars below the field show that no hero of one team is left.
        Assert.Contains(
            Engine.FindAll<Grid>().Select(static team => team.FindAll<ProgressBar>().Where(static bar => bar.Active)),
            static bars => bars.Any() && bars.All(static bar => bar.Value == 0)
        );
        PressBack();
        Engine.Play(3);
        Assert.Equal(GameStatus.Idle, PvpGamePlayControl.instance!.gameStatus);
        Assert.Empty(Log.Errors);
    }

    /// <summary>The player presses the back key at the moment in which the fight ends.</summary>
    [Fact]
    public void BackKeyDoesNotSkipNewPvpResult()
    {
        EnterArena();
        SearchMatch();
        for (var i = 0; i < 3000 && PopupManager.Top is not PopupWinPVPUI; i++)
        {
            Engine.Play(0.1);
            FinishRequests();
        }
        PressBack();
        Engine.Play(1);
        Assert.IsType<PopupWinPVPUI>(PopupManager.Top);
        PressBack();
        Engine.Play(3);
        Assert.Equal(GameStatus.Idle, PvpGamePlayControl.instance!.gameStatus);
    }

    [Fact]
    public void WeakHitsInArenaAddUpToOneDamage()
    {
        EnterArena();
        // Hits are scaled by the damage of both teams, so those of a much weaker rival are far below 1.
        foreach (var hero in Owned.listMainCharacter.listCharacters)
            hero.evolutionList =
            [
                .. Enumerable.Repeat(
                    new EvolutionLevel
                    {
                        damage = 1e9f,
                        blood = 1000,
                        atkRate = 1,
                    },
                    hero.evolutionList.Count
                ),
            ];
        SearchMatch();
        var numbers = new HashSet<string>();
        for (var i = 0; i < 200; i++)
        {
            Engine.Play(0.1);
            numbers.UnionWith(Engine.FindAll<TextDamage>().Select(static text => ((FieldText)text.Node).Text));
        }
        Assert.NotEmpty(numbers);
        Assert.DoesNotContain("0", numbers);
    }

    /// <summary>The host of the server can reduce the size of teams for a new season.</summary>
    [Fact]
    public void TeamThatIsTooLargeForSeasonCannotFight()
    {
        EnterArena();
        Arena.SetSeason(new() { id = 2, maxHeroPVP = 1 }, new() { id = 1001 });
        SearchMatch();
        Assert.Empty(History.Matches);
        Team.Remove(Owned.GetMainHeroWithId(2)!);
        SearchMatch();
        Assert.Single(History.Matches);
    }

    [Fact]
    public void ArenaSaysThatSeasonPrizeNeedsMatch()
    {
        EnterArena();
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "pvp_season_join");
        Arena.SetStanding(new() { id = 1001, lose = 1 });
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "pvp_season_end");
    }

    /// <summary>Checks a player who uses another window while the game searches for an opponent.</summary>
    [Fact]
    public void MatchWaitsUntilPlayerReturns()
    {
        EnterArena();
        PvpGamePlayControl.instance!.StartBattle();
        Engine.NotifyPause(true);
        for (var i = 0; i < 8; i++)
        {
            Engine.Play(1);
            FinishRequests();
        }
        Assert.Single(History.Matches);
        Assert.Equal(GameStatus.Pause, PvpGamePlayControl.instance!.gameStatus);
        Engine.NotifyPause(false);
        Engine.Play(2);
        Assert.Equal(GameStatus.Play, PvpGamePlayControl.instance!.gameStatus);
    }

    /// <summary>
    /// Checks a player who presses the button again, and then Back, while the server is slow to send the next season.
    /// </summary>
    [Fact]
    public void SlowSeasonStartsOnlyOneSearch()
    {
        EnterArena();
        Arena.SetSeason(new() { id = 1, endDate = "20240101" }, new() { id = 1001 });
        var reply = UseSlowServer();
        PressButton("pvp_fight");
        PressButton("pvp_fight");
        PressBack();
        reply.SetResult("""{"season":{"id":2,"maxHeroPVP":4,"left":600},"pvpUser":{"id":1001}}""");
        FinishRequests();
        Assert.Single(Engine.FindAll<PvpFindOpponentUI>());
        Assert.Equal(GameDataManager.PVPScene, Scenes.CurrentName);
    }

    [Theory]
    [InlineData("", 1)] // old servers do not send the skill level
    [InlineData(""","skill1Level":7""", 7)]
    [InlineData(""","skill1Level":99""", 20)]
    public void RivalUsesSkillLevelFromServer(string sent, int level)
    {
        var rival = ServerReply
            .Parse(
                $$$"""{"matchId":"m","listHeroPlace":[{"place":1,"heroId":3}],"listHeroModel":[{"heroId":3,"level":9{{{sent}}}}],"listItemModel":[{"itemID":8}]}"""
            )!
            .GetRecord<PvpOpponentDataModel>()!;
        Assert.Equal(level, rival.Team.Fighters.Single().Loadout.Hero.skillList[0].level);
    }

    [Fact]
    public void ServerMayMixUpNumbersAndText()
    {
        var season = ServerReply
            .Parse("""{"season":{"id":"5","name":12,"endDate":20270131}}""")!
            .GetRecord<SeasonInfoModel>("season")!;
        Assert.Equal((5, "12", new DateTime(2027, 1, 31)), (season.id, season.name, season.End));
    }

    [Theory]
    [InlineData("""{"matchId":"m","status":0,"data":null}""")]
    [InlineData(
        """{"matchId":"m","status":0,"data":{"id":7,"listHeroPlace":[{"place":1,"heroId":99}],"listHeroModel":[{"heroId":99,"level":1}],"listItemModel":[{"itemID":8}]}}"""
    )]
    [InlineData(
        """{"matchId":"m","status":0,"data":{"id":7,"listHeroPlace":[{"place":1,"heroId":3}],"listHeroModel":null,"listItemModel":[{"itemID":8}]}}"""
    )]
    [InlineData(
        """{"matchId":"m","status":0,"data":{"id":7,"listHeroPlace":[null],"listHeroModel":[{"heroId":3,"level":1}],"listItemModel":[{"itemID":8}]}}"""
    )]
    [InlineData("garbage")]
    public void FailedRivalSearchCostsNothing(string reply)
    {
        EnterArena();
        UseFakeServer(_ => reply);
        SearchMatch();
        Engine.Play(10);
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "pvp_none");
        Assert.Equal((5, 0), (Player.pvpEnergy, History.Matches.Count));
        PressBack();
        Assert.Null(PopupManager.Top);
    }

    /// <summary>Checks a server that answers only after the player could already cancel the search.</summary>
    [Fact]
    public void LateFailureEndsRivalSearch()
    {
        EnterArena();
        var reply = UseSlowServer();
        PvpGamePlayControl.instance!.StartBattle();
        Engine.Play(13);
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "pvp_searching");
        reply.SetResult("garbage");
        FinishRequests();
        Assert.Contains(Engine.FindAll<Label>(), static label => label.Text == "pvp_none");
    }

    /// <summary>Checks the energy of a player who has cancelled a search and then stays in the arena.</summary>
    [Fact]
    public void EnergyRefillsWhilePlayerWaitsInArena()
    {
        static void SkipTime(double hours)
        {
            AntiCheatManager.GetInstance().OnlineTimeCallback(true, Now.AddHours(hours).ToUniversalTime());
            Engine.Play(1.5);
        }
        SplashController.CheckDailyLogin(Device.Now);
        EnterArena(energy: 2);
        UseFakeServer(static _ => "");
        SearchMatch();
        Engine.Play(10);
        PressBack();
        var offer = PopupManager.Open<PvpPopupEnergyUI>();
        SkipTime(0.4);
        Assert.Equal(3, Player.pvpEnergy);
        Assert.InRange(offer.Node.Find<CountDown>()!.SecondsLeft, 1190, 1200);
        SkipTime(24);
        Assert.Equal(10, Player.pvpEnergy);
    }

    /// <summary>
    /// Checks a victory that reaches the next league while the server doesn't answer. The player's league is then still
    /// the old one.
    /// </summary>
    [Fact]
    public void LateResultPromisesNoNegativePoints()
    {
        EnterArena();
        foreach (var hero in Squad.OwnedHeroes)
            hero.level = 60;
        Arena.SetStanding(
            new()
            {
                id = 1001,
                league = 1,
                point = 85,
            }
        );
        UseFakeServer(static request =>
            request == "PvpOpponentMatching"
                ? """{"matchId":"m","data":{"id":7,"listHeroPlace":[{"place":3,"heroId":3}],"listHeroModel":[{"heroId":3,"level":1}],"listItemModel":[{"itemID":8}]}}"""
                : ""
        );
        SearchMatch();
        for (var i = 0; i < 100 && PopupManager.Top is not PopupWinPVPUI; i++)
            Engine.Play(1);
        Engine.Play(5);
        Assert.Equal(GameStatus.Win, PvpGamePlayControl.instance!.gameStatus);
        Assert.DoesNotContain(PopupManager.Top!.Node.FindAll<Label>(), static label => label.Text == "pvp_next_league");
    }

    /// <summary>
    /// Checks a player who closes the game during the fight, or during the countdown after seeing the opponent.
    /// </summary>
    [Theory, InlineData(3, GameStatus.Play), InlineData(0, GameStatus.Idle)]
    public void InterruptedPvpMatchCountsAsLost(double seconds, GameStatus status)
    {
        EnterArena();
        SearchMatch();
        Engine.Play(seconds);
        Assert.Equal((status, 3), (PvpGamePlayControl.instance!.gameStatus, Player.pvpEnergy));
        var rival = History.Matches.Single().opponentID;
        Http.WaitForResponses();
        RestartGame();
        // Without a reply from the server, the result stays unsent.
        UseFakeServer(static _ => "");
        Assert.True(History.CheckLastMatch(static (_, _) => { }));
        FinishRequests();
        Assert.NotEqual(2, History.Matches.Single().status);
        GameServer.Register();
        var reports = 0;
        // Returns false, because the match already counts as lost since the first call.
        Assert.False(History.CheckLastMatch((_, _) => reports++));
        FinishRequests();
        Assert.Equal((1, 2, rival), (reports, History.Matches.Single().status, History.Matches.Single().win));
        Assert.Equal(1, Arena.pvpUserModel!.lose);
    }

    [Fact]
    public void RefusedPvpResultIsNoVictory()
    {
        Arena.SetSeason(
            new() { id = 1, maxHeroPVP = 4 },
            new()
            {
                id = 1001,
                league = 1,
                point = 20,
            }
        );
        UseFakeServer(static _ => """{"status":1}""");
        var rival = new PvpOpponentDataModel { matchId = "m", id = 7 };
        History.RecordMatchStart(rival);
        var answer = WaitForAnswer<EndMatchData>(done => History.ReportResult(rival, 1001, (data, _) => done(data)))!;
        Assert.Equal(
            (false, 0, 20, 2),
            (
                answer.Counts,
                answer.endMatchResultModel.winPoint,
                answer.pvpUserModel.point,
                History.Matches.Single().status
            )
        );
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"id":2,"bonusItemTypes":"KindOfNewerServer","bonusValue":5,"numbBonus":1},""")]
    public void LeagueRewardIsPaidOnce(string otherReward)
    {
        Arena.SetSeason(new() { id = 1, maxHeroPVP = 4 }, new() { id = 1001, league = 1 });
        UseFakeServer(_ =>
            $$$"""{"status":0,"result":{"increaseLeague":1,"currLeague":2,"winPoint":30,"listbonusItem":[{{{otherReward}}}{"id":1,"bonusItemTypes":"PVPBot","bonusValue":3,"numbBonus":1}]},"pvpUser":{"id":1001,"league":2,"point":110}}"""
        );
        for (var match = 1; match <= 2; match++)
        {
            var rival = new PvpOpponentDataModel { matchId = $"m{match}", id = 7 };
            History.RecordMatchStart(rival);
            History.ReportResult(rival, 1001, static (_, _) => { });
            FinishRequests();
        }
        Assert.Equal((1, 2), (PvpPetManager.GetInstance().GetItemWithID(3)!.level, Arena.pvpUserModel!.league));
    }
}
