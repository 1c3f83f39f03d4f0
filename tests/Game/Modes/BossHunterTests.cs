namespace Tolvane.QV.Tests;

public sealed class BossHunterTests : BattleHost
{
    public BossHunterTests()
    {
        Player.zoneID = 12;
        Player.stageID = 1;
        Player.Tutorial = 9;
    }

    static BossHunterManager Hunter => BossHunterManager.GetInstance();
    static BossHunterModel First => Hunter.Bosses[0];
    static EndlessWaveManager Hunt => EndlessWaveManager.Instance!;
    static BossSceneControl Choice => BossSceneControl.instance!;

    /// <summary>Starts a boss hunt and runs it until the castle is ready.</summary>
    static void Begin(int level = 1)
    {
        First.curLevel = level;
        BattleMode.Current = new BossHunterMode(First);
        Scenes.LoadNow(BossHunterMode.HuntScene);
        for (
            var frames = 0;
            frames < 900 && CastleIngameController.GetInstance() is not { isFinishLoad: true };
            frames++
        )
            Engine.Step(1 / 60f);
        Protect();
    }

    static void Protect()
    {
        Castle.blood = 1e15;
        Castle.maxCastleBlood = 1e15;
        Castle.curBlood = 1e15;
    }

    static void Settle()
    {
        PlayerManager.GetInstance().FlushRows();
        Engine.Play(6);
    }

    [Fact]
    public void WhoJoinsTheHuntLaterGetsHisRowToo()
    {
        Assert.Equal(
            Hunter.Bosses.Select(static boss => (boss.bossID, 1)),
            Hunter.listBossHunterDetailModel.Select(static row => (row.bossId, row.star))
        );
        PlayerManager.GetInstance().FlushRows();
        PlayerManager.GetInstance().ds.connection.Execute("delete from BossHunterDetailModel where bossId = 29");
        Singletons.Remove<BossHunterManager>();
        Assert.Equal(1, Hunter.GetBossDetailWithID(29)?.star);
    }

    [Fact]
    public void TheLastLevelCanBeWonAndNothingComesAfterIt()
    {
        Hunter.GetBossDetailWithID(First.bossID)!.star = 9;
        First.curLevel = 9;
        Assert.Equal(0, BossHuntResult.RecordWin(First).UnlockedLevel);
        Assert.Equal((10, 9), (Hunter.GetBossDetailWithID(First.bossID)!.star, Hunter.GetTopLevel(First)));
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        Assert.Equal(9, Choice.SelectedBoss.curLevel);
    }

    [Fact]
    public void WhileTheBossIsPresentedTheHuntIsNeitherFastNorSlow()
    {
        Begin();
        Battle.X2SpeedAction();
        List<float> seen = [];
        for (var frames = 0; frames < 900; frames++)
        {
            Engine.Step(1 / 60f);
            if (seen.Count == 0 || seen[^1] != Time.Scale)
                seen.Add(Time.Scale);
        }
        Assert.Equal([1.2f, 1, 1.2f], seen);
    }

    [Fact]
    public void WavesComeInTimeAndTheBossWithTheSecond()
    {
        Begin();
        List<(double, int, bool)> seen = [];
        var start = Time.Now;
        foreach (var second in (double[])[1.5, 2.5, 16.5, 17.5, 31.5, 32.5, 46.5, 47.5])
        {
            Engine.Play(start + second - Time.Now);
            seen.Add((second, Hunt.numbWave, Hunt.enemyBoss is not null));
        }
        // The waves after the boss start 30 seconds after its arrival.
        Assert.Equal(
            [
                (1.5, 0, false),
                (2.5, 1, false),
                (16.5, 1, false),
                (17.5, 2, true),
                (31.5, 2, true),
                (32.5, 3, true),
                (46.5, 3, true),
            ],
            seen[..7]
        );
        Assert.InRange(Hunt.numbWave, 4, 5);
    }

    [Fact]
    public void HisShieldIsForHisPeopleAndEnds()
    {
        Begin();
        Engine.Play(18);
        var servant = Hunt.listEnemy.First(static enemy => enemy != Hunt.enemyBoss);
        double Hit(Enemy enemy)
        {
            var before = enemy.blood = 1e6;
            enemy.OnHitDamage(100, 0, 0);
            return before - enemy.blood;
        }
        Hunt.Run(Hunt.BuildShield(new() { damagePercentIncrease = 60, duaration = 2 }));
        Assert.Equal(
            (40, 100),
            (Hit(servant), Hit(Hunt.enemyBoss!)),
            static (a, b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 0.01
        );
        Engine.Play(2.1);
        Assert.Equal(100, Hit(servant), 2);
        servant.shield = 0.6f;
        servant.ResetFromPool();
        Assert.Equal(100, Hit(servant), 2);
    }

    [Fact]
    public void HisRageMakesHisPeopleFasterAndTwiceAsStrongHoweverOftenHeUsesIt()
    {
        Begin();
        Engine.Play(18);
        var servant = Hunt.listEnemy.First(static enemy => enemy != Hunt.enemyBoss);
        var pace = servant._moveObj!.UnitsPerSecond;
        var damage = servant._curEnemy!.damage;
        for (var use = 0; use < 10; use++)
            servant.BulfAll(50);
        Assert.Equal((1.5f * pace, 2 * damage), (servant._moveObj.UnitsPerSecond, servant._curEnemy.damage));
    }

    [Fact]
    public void FiveWavesMakeHimAngryAndNewEnemiesTwiceAsFast()
    {
        Begin();
        Engine.Play(18);
        for (var seconds = 0; seconds < 150 && !Hunt.bossAngry; seconds++)
        {
            Engine.Play(1);
            Protect();
            Assert.InRange(Hunt.numbWave, 2, 7);
        }
        Assert.Equal((2f, 7), (Hunt.angryPower, Hunt.numbWave));
        Assert.Contains(Hunt.listEnemy, static enemy => enemy._curEnemy!.speed == 16);
        Engine.Play(20.5);
        Assert.False(Hunt.bossAngry);
    }

    [Fact]
    public void VictoriesMakeHimStrongerAndOpenTheNextLevel()
    {
        Hunter.GetBossHunterDBModel(First.bossID, 1).win = 3;
        Begin();
        Engine.Play(18);
        Assert.Equal(First.listBossModel[0].damage * 1.3, Hunt.enemyBoss!._curEnemy!.damage, 1e-3);
        Hunt.enemyBoss.EnemyDie(default, 1);
        Castle.EnemyAttack(1e18, 0, null);
        Settle();
        Assert.IsType<PopupWinBossHunterUI>(PopupManager.Top);
        Assert.Equal(
            (4, 0, 2),
            (
                Hunter.GetBossHunterDBModel(First.bossID, 1).win,
                Hunter.GetBossHunterDBModel(First.bossID, 1).lose,
                Hunter.GetTopLevel(First)
            )
        );
    }

    [Fact]
    public void HeIsSeenToFallAndTakesHisPeopleAlongWhoBringNothing()
    {
        Begin();
        Engine.Play(18);
        var kills = Hunt.numbEnemyKill;
        Hunt.enemyBoss!.EnemyDie(default, 1);
        var won = Player.money;
        Engine.Play(1);
        Assert.NotEmpty(Hunt.listEnemy);
        Engine.Play(1.8);
        Assert.Equal((null, 0, kills + 1), (PopupManager.Top, Hunt.listEnemy.Count, Hunt.numbEnemyKill));
        Settle();
        Assert.Equal((true, won), (PopupManager.Top is PopupWinBossHunterUI, Player.money));
    }

    [Fact]
    public void WhatHePreparesFailsWhenHeIsHitHardEnough()
    {
        var bar = new BossChannelsControl();
        var ends = new List<bool>();
        Engine.Root.Add(new Canvas("Test") { Children = [bar] });
        void Prepare() => bar.SetChannelsData(Hunter.skillList[0], 100, ends.Add);
        Prepare();
        bar.OnHitDamage(60);
        bar.OnHitDamage(60);
        Assert.Equal([false], ends);
        Prepare();
        Engine.Play(Hunter.skillList[0].timeProgress / 2 + 0.3);
        Assert.Equal([false, true], ends);
    }

    [Theory]
    [InlineData(1, 1001)]
    [InlineData(2, 1501)]
    public void VipsAreGivenHalfAsMuchAgain(int vip, double coins)
    {
        Player.vipLevel = vip;
        Player.zoneID = 1;
        First.CurrentStats.coinRefund = 1001;
        var before = Player.money;
        Assert.Equal(coins, BossHuntResult.RecordWin(First).Coins);
        Assert.Equal(before + coins, Player.money);
    }

    [Theory, InlineData(3, 1), InlineData(9, 1), InlineData(16, 1), InlineData(33, 9)]
    public void EachHarderLevelPaysMoreWhereverThePlayerIs(int zone, int stage)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        foreach (var boss in Hunter.Bosses.Where(BossHunterManager.IsUnlocked))
        {
            var coins = Enumerable
                .Range(1, BossHunterManager.Levels)
                .Select(level =>
                    BossHuntResult
                        .CalculateCoins(
                            new()
                            {
                                bossID = boss.bossID,
                                curLevel = level,
                                listBossModel = boss.listBossModel,
                            }
                        )
                        .Amount
                )
                .ToList();
            Assert.Equal(coins.Distinct().Order(), coins);
            Assert.InRange(coins[0], CurrencyValue.Coins(0, 0.4), CurrencyValue.Coins(0, 3));
        }
    }

    [Theory]
    [InlineData(24, 7, 96)]
    [InlineData(22, 6, 40)]
    [InlineData(25, 1, 5)]
    public void FamousBossesAndHighLevelsAreWorthMore(int boss, int level, double score) =>
        Assert.Equal(
            score,
            BossHuntResult
                .RecordWin(
                    new()
                    {
                        bossID = boss,
                        curLevel = level,
                        listBossModel = First.listBossModel,
                    }
                )
                .Score
        );

    [Theory]
    [InlineData(1, 2, true)]
    [InlineData(1, 3, false)]
    [InlineData(2, 3, true)]
    public void TheDayHasThreeFightsAndATapCostsOne(int vip, int played, bool plays)
    {
        Player.vipLevel = vip;
        Player.bossHunterDaily = played;
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        Choice.PlayHunterBossAction();
        Choice.PlayHunterBossAction();
        Assert.Equal(plays ? played + 1 : played, Player.bossHunterDaily);
        Assert.Equal(!plays, PopupManager.Top is PopupBossHunterMaxDailyUI);
    }

    [Theory]
    [InlineData(99, 99, 3)]
    [InlineData(100, 0, 1)]
    public void GemsBeginTheDayAnew(int gems, int left, int played)
    {
        Player.vipLevel = 1;
        Player.bossHunterDaily = 3;
        Player.diamond = gems;
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        // The popup must also work while the next boss is still moving into view.
        Choice.NextAction();
        var popup = PopupManager.Open<PopupBossHunterMaxDailyUI>();
        popup.ResetDailyPlay();
        if (left < gems)
            ConfirmQuestion();
        popup.ResetDailyPlay();
        Assert.Equal((left, played, left < gems), (Player.diamond, Player.bossHunterDaily, popup.IsClosing));
    }

    [Fact]
    public void AHuntAfterAnEndlessRunGoesByTheRulesOfTheCampaign()
    {
        BattleMode.Current = new EndlessMode();
        Scenes.LoadNow(BossHunterMode.HuntScene);
        Assert.Equal(GamePlayType.Campain, Game.gamePlayType);
        Assert.False(BattleMode.Current.HeroesHaveHealth);
    }
}
