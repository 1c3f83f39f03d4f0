namespace Tolvane.QV.Tests;

public sealed class BossHunterTests : BattleHost
{
    public BossHunterTests()
    {
        Player.zoneID = 12;
        Player.stageID = 1;
        Player.Tutorial = 9;
    }

    static BossHunterManager Manager => BossHunterManager.GetInstance();
    static BossHunterModel FirstBoss => Manager.Bosses[0];
    static EndlessWaveManager HuntWaves => EndlessWaveManager.Instance!;
    static BossSceneControl BossScene => BossSceneControl.instance!;

    /// <summary>Starts a boss hunt and runs it until the castle is ready.</summary>
    static void StartHunt(int level = 1)
    {
        FirstBoss.curLevel = level;
        BattleMode.Current = new BossHunterMode(FirstBoss);
        Scenes.LoadNow(BossHunterMode.HuntScene);
        for (
            var frames = 0;
            frames < 900 && CastleIngameController.GetInstance() is not { isFinishLoad: true };
            frames++
        )
            Engine.Step(1 / 60f);
        ProtectCastle();
    }

    static void ProtectCastle()
    {
        Castle.blood = 1e15;
        Castle.maxCastleBlood = 1e15;
        Castle.curBlood = 1e15;
    }

    /// <summary>Plays until the boss prepares a skill. Returns the bar that shows its progress.</summary>
    static BossChannelsControl WaitForBossSkill()
    {
        BossChannelsControl? bar = null;
        for (var frames = 0; frames < 3600 && bar is not { isProgressing: true }; frames++)
        {
            Engine.Step(1 / 60f);
            bar = Engine.Find<BossChannelsControl>();
        }
        Assert.NotNull(bar);
        return bar;
    }

    static void SaveAndWait()
    {
        PlayerManager.GetInstance().FlushRows();
        Engine.Play(6);
    }

    [Fact]
    public void MissingBossRowIsCreated()
    {
        Assert.Equal(
            Manager.Bosses.Select(static boss => (boss.bossID, 1)),
            Manager.listBossHunterDetailModel.Select(static row => (row.bossId, row.star))
        );
        PlayerManager.GetInstance().FlushRows();
        PlayerManager.GetInstance().ds.connection.Execute("delete from BossHunterDetailModel where bossId = 29");
        Singletons.Remove<BossHunterManager>();
        Assert.Equal(1, Manager.GetBossDetailWithID(29)?.star);
    }

    [Fact]
    public void LastHuntLevelUnlocksNoFurtherLevel()
    {
        Manager.GetBossDetailWithID(FirstBoss.bossID)!.star = 9;
        FirstBoss.curLevel = 9;
        Assert.Equal(0, BossHuntResult.RecordWin(FirstBoss).UnlockedLevel);
        Assert.Equal(
            (10, 9),
            (Manager.GetBossDetailWithID(FirstBoss.bossID)!.star, Manager.GetHighestUnlockedLevel(FirstBoss))
        );
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        Assert.Equal(9, BossScene.SelectedBoss.curLevel);
    }

    /// <summary>Checks a player who can choose the levels 1 to 3.</summary>
    [Theory]
    [InlineData(2, false, 2)]
    [InlineData(2, true, 2)]
    [InlineData(3, false, 3)]
    [InlineData(3, true, 4)]
    public void SelectedHuntLevelOnlyChangesWhenNextIsUnlocked(int level, bool wins, int nextLevel)
    {
        Manager.GetBossDetailWithID(FirstBoss.bossID)!.star = 3;
        StartHunt(level);
        if (wins)
            BattleMode.Current.OnWin();
        else
            BattleMode.Current.OnLose();
        // The player returns from the hunt, and later from the home screen.
        for (var visit = 0; visit < 2; visit++)
        {
            Scenes.LoadNow(BossSceneControl.Scene);
            Engine.Play(1);
            Assert.Equal(nextLevel, BossScene.SelectedBoss.curLevel);
        }
    }

    [Fact]
    public void BossIntroductionPlaysAtNormalSpeed()
    {
        StartHunt();
        Battle.X2SpeedAction();
        List<float> speeds = [];
        for (var frames = 0; frames < 900; frames++)
        {
            Engine.Step(1 / 60f);
            if (speeds.Count == 0 || speeds[^1] != Time.Scale)
                speeds.Add(Time.Scale);
        }
        Assert.Equal([1.2f, 1, 1.2f], speeds);
    }

    [Fact]
    public void BossAppearsWithSecondHuntWave()
    {
        StartHunt();
        List<(double, int, bool)> seen = [];
        var start = Time.GameSeconds;
        foreach (var second in (double[])[1.5, 2.5, 16.5, 17.5, 31.5, 32.5, 46.5, 47.5])
        {
            Engine.Play(start + second - Time.GameSeconds);
            seen.Add((second, HuntWaves.numbWave, HuntWaves.enemyBoss is not null));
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
        Assert.Equal(
            EnemyTemplates.FindFigureName(FirstBoss.bossID),
            HuntWaves.enemyBoss!.GetEnemyRenderer().DrawingKey
        );
        Assert.InRange(HuntWaves.numbWave, 4, 5);
    }

    [Fact]
    public void BossShieldProtectsMinionsForLimitedTime()
    {
        StartHunt();
        Engine.Play(18);
        var minion = HuntWaves.listEnemy.First(static enemy => enemy != HuntWaves.enemyBoss);
        double MeasureDamage(Enemy enemy)
        {
            var before = enemy.blood = 1e6;
            enemy.OnHitDamage(100, 0, 0);
            return before - enemy.blood;
        }
        HuntWaves.Run(HuntWaves.BuildShield(new() { damagePercentIncrease = 60, duaration = 2 }));
        Assert.Equal(
            (40, 100),
            (MeasureDamage(minion), MeasureDamage(HuntWaves.enemyBoss!)),
            static (a, b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < 0.01
        );
        Engine.Play(2.1);
        Assert.Equal(100, MeasureDamage(minion), 2);
        minion.shield = 0.6f;
        minion.ResetFromPool();
        Assert.Equal(100, MeasureDamage(minion), 2);
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void HuntBossStrengthensOrSummonsMinionsWithEachSkill(int skill)
    {
        static double Measure(Enemy enemy) => enemy.blood + enemy._curEnemy!.damage + enemy.shield;
        StartHunt();
        FirstBoss.skillList = [Manager.skillList[skill - 1]];
        foreach (var hero in Engine.FindAll<MainHeroAuto>())
            hero.Enabled = false;
        Engine.Play(27);
        var boss = HuntWaves.enemyBoss!;
        var minions = HuntWaves.listEnemy.Where(enemy => enemy != boss).ToList();
        foreach (var minion in minions)
            minion.blood /= 2;
        var before = minions.ConvertAll(Measure);
        Engine.Play(8);
        // The enemies of the next wave are still behind the boss.
        var summoned = HuntWaves.listEnemy.Except(minions).Count(one => one.Node.Position.Y < boss.Node.Position.Y);
        Assert.True(summoned >= 5 || minions.Zip(before).All(static pair => Measure(pair.First) > pair.Second));
    }

    [Fact]
    public void EggsDisappearWhenBossDies()
    {
        StartHunt();
        Engine.Play(18);
        HuntWaves.Run(HuntWaves.BossSkillSummonMiniBoss());
        Engine.Play(1);
        static int CountEggs() => Pools.Get("IngameItems").Rented.Count(static item => item.Name == "Egg");
        Assert.Equal(5, CountEggs());
        HuntWaves.enemyBoss!.EnemyDie(default, 1);
        Engine.Play(2);
        Assert.Equal(0, CountEggs());
    }

    [Fact]
    public void EnemiesHatchOnRoad()
    {
        StartHunt();
        Engine.Play(18);
        var before = HuntWaves.listEnemy.ToHashSet();
        HuntWaves.Run(HuntWaves.BossSkillSummonEnemy());
        Engine.Play(5);
        var hatched = HuntWaves.listEnemy.Except(before).Select(static enemy => enemy.Node.Position.X).ToList();
        Assert.Equal((-4f, 4f), (hatched.Min(), hatched.Max()));
    }

    /// <summary>
    /// Checks that the player must concentrate on the boss to interrupt its skill. The few shots that hit it while the
    /// heroes fight other enemies aren't enough.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(4, false)]
    public void BossSkillFailsOnlyUnderHeavyFire(double percentPerSecond, bool succeeds)
    {
        StartHunt();
        foreach (var hero in Engine.FindAll<MainHeroIngameController>())
            hero.Node.Active = false;
        var bar = WaitForBossSkill();
        var boss = HuntWaves.enemyBoss!;
        var minion = HuntWaves.listEnemy.First(enemy => enemy != boss);
        minion.blood = minion.startBlood / 2;
        // No nurse may heal it.
        minion.isGetBuffFromSkill = true;
        while (bar.isProgressing)
        {
            boss.OnHitDamage(boss.startBlood * percentPerSecond / 1000, 0, 0);
            Engine.Play(0.1);
        }
        Engine.Play(0.5);
        // This boss heals the other enemies.
        Assert.Equal(succeeds, minion.HealthFraction > 0.5f);
    }

    [Fact]
    public void BossStartsNoSkillOutOfReach()
    {
        StartHunt();
        Engine.Play(25);
        var boss = HuntWaves.enemyBoss!;
        boss.Node.Position = new(0, 8);
        WaitForBossSkill();
        Assert.True(boss.CanBeHit);
    }

    [Fact]
    public void BossSkillPausesWhileBossIsOutOfReach()
    {
        StartHunt();
        foreach (var hero in Engine.FindAll<MainHeroIngameController>())
            hero.Node.Active = false;
        var bar = WaitForBossSkill();
        var boss = HuntWaves.enemyBoss!;
        boss.Node.Position = new(0, 9);
        Engine.Play(4.5);
        Assert.Equal((true, false), (bar.isProgressing, boss.CanBeHit));
        Engine.Play(5);
        Assert.Equal((false, true), (bar.isProgressing, boss.CanBeHit));
    }

    [Fact]
    public void RepeatedBossRageStrengthensMinionsOnce()
    {
        StartHunt();
        Engine.Play(18);
        var minion = HuntWaves.listEnemy.First(static enemy => enemy != HuntWaves.enemyBoss);
        var speed = minion._moveObj!.UnitsPerSecond;
        var damage = minion._curEnemy!.damage;
        for (var use = 0; use < 10; use++)
            minion.BulfAll(50);
        Assert.Equal(1.5f * speed, minion._moveObj.UnitsPerSecond, 1e-4f);
        Assert.Equal(2 * damage, minion._curEnemy.damage);
    }

    [Fact]
    public void BossGetsAngryAfterFiveWaves()
    {
        StartHunt();
        Engine.Play(18);
        for (var seconds = 0; seconds < 150 && !HuntWaves.bossAngry; seconds++)
        {
            Engine.Play(1);
            ProtectCastle();
            Assert.InRange(HuntWaves.numbWave, 2, 7);
        }
        Assert.Equal((2f, 7), (HuntWaves.angryPower, HuntWaves.numbWave));
        Assert.Contains(HuntWaves.listEnemy, static enemy => enemy._curEnemy!.speed == 16);
        Engine.Play(20.5);
        Assert.Equal((1f, false), (HuntWaves.angryPower, HuntWaves.bossAngry));
        // Otherwise, the next wave would make the boss angry again.
        Assert.InRange(HuntWaves.curAngryProgress, 0, 0.2f);
    }

    [Fact]
    public void HuntVictoriesStrengthenBossAndUnlockNextLevel()
    {
        Manager.GetBossHunterDBModel(FirstBoss.bossID, 1).win = 3;
        StartHunt();
        Engine.Play(18);
        Assert.Equal(FirstBoss.listBossModel[0].damage * 1.3, HuntWaves.enemyBoss!._curEnemy!.damage, 1e-3);
        HuntWaves.enemyBoss.EnemyDie(default, 1);
        Castle.EnemyAttack(1e18, 0, null);
        SaveAndWait();
        Assert.IsType<PopupWinBossHunterUI>(PopupManager.Top);
        Assert.Equal(
            (4, 0, 2),
            (
                Manager.GetBossHunterDBModel(FirstBoss.bossID, 1).win,
                Manager.GetBossHunterDBModel(FirstBoss.bossID, 1).lose,
                Manager.GetHighestUnlockedLevel(FirstBoss)
            )
        );
    }

    [Theory]
    [InlineData(5, null)]
    [InlineData(18, "13%")]
    public void LostHuntShowsRemainingHealthOfBoss(double seconds, string? percent)
    {
        StartHunt();
        Engine.Play(seconds);
        HuntWaves.enemyBoss?.blood = HuntWaves.enemyBoss.startBlood * 0.123;
        Castle.EnemyAttack(1e18, 0, null);
        SaveAndWait();
        var popup = Assert.IsType<PopupLoseBossController>(PopupManager.Top);
        var bar = popup.Node.FindAll<ProgressBar>().SingleOrDefault(static bar => bar.Active);
        Assert.Equal(percent, bar?.Label.Text.Split(' ')[^1]);
    }

    [Fact]
    public void DoubledHuntCoinsSoundLikeReward()
    {
        StartHunt();
        Engine.Play(18);
        HuntWaves.enemyBoss!.EnemyDie(default, 1);
        SaveAndWait();
        Audio.RequestedCues.Clear();
        ((PopupWinBossHunterUI)PopupManager.Top!).X2GoldAction();
        Assert.Equal([SoundManager.CollectReward], Audio.RequestedCues);
    }

    [Fact]
    public void MinionsFallWithBossWithoutPayingCoins()
    {
        StartHunt();
        Engine.Play(18);
        var kills = HuntWaves.numbEnemyKill;
        HuntWaves.enemyBoss!.EnemyDie(default, 1);
        var won = Player.money;
        Engine.Play(1);
        Assert.NotEmpty(HuntWaves.listEnemy);
        Engine.Play(1.8);
        Assert.Equal((null, 0, kills + 1), (PopupManager.Top, HuntWaves.listEnemy.Count, HuntWaves.numbEnemyKill));
        SaveAndWait();
        Assert.Equal((true, won), (PopupManager.Top is PopupWinBossHunterUI, Player.money));
    }

    [Fact]
    public void BossSkillIsInterruptedByEnoughDamage()
    {
        var bar = new BossChannelsControl();
        var results = new List<bool>();
        Engine.Root.Add(new Canvas("Test") { Children = [bar] });
        void StartSkill() => bar.SetChannelsData(Manager.skillList[0], 100, results.Add);
        StartSkill();
        bar.OnHitDamage(60);
        bar.OnHitDamage(60);
        Assert.Equal([false], results);
        StartSkill();
        Engine.Play(Manager.skillList[0].timeProgress / 2 + 0.3);
        Assert.Equal([false, true], results);
    }

    [Fact]
    public void BossSkillIsAsFastAtLowFrameRate()
    {
        var bar = new BossChannelsControl();
        var results = new List<bool>();
        Engine.Root.Add(new Canvas("Test") { Children = [bar] });
        bar.SetChannelsData(Manager.skillList[0], 100, results.Add);
        PlayAt(MainController.GetInstance(), Manager.skillList[0].timeProgress / 2 + 0.3, 1 / 30f, 2);
        Assert.Equal([true], results);
    }

    [Theory]
    [InlineData(1, 1001)]
    [InlineData(2, 1501)]
    public void VipEarnsHalfMoreHuntCoins(int vip, double coins)
    {
        Player.vipLevel = vip;
        Player.zoneID = 1;
        FirstBoss.CurrentStats.coinRefund = 1001;
        var before = Player.money;
        Assert.Equal(coins, BossHuntResult.RecordWin(FirstBoss).Coins);
        Assert.Equal(before + coins, Player.money);
    }

    [Theory, InlineData(3, 1), InlineData(9, 1), InlineData(16, 1), InlineData(33, 9)]
    public void HarderHuntLevelsPayMoreCoins(int zone, int stage)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        foreach (var boss in Manager.Bosses.Where(BossHunterManager.IsUnlocked))
        {
            var coins = Enumerable
                .Range(1, BossHunterManager.MaxLevel)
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
            Assert.InRange(coins[0], CurrencyValue.GetCoinsForWins(0, 0.4), CurrencyValue.GetCoinsForWins(0, 3));
        }
    }

    [Theory, InlineData(11, 1), InlineData(22, 1), InlineData(33, 9)]
    public void HarderBossesPayMoreCoins(int zone, int stage)
    {
        Player.zoneID = zone;
        Player.stageID = stage;
        for (var level = 1; level <= BossHunterManager.MaxLevel; level++)
        {
            foreach (var boss in Manager.Bosses)
                boss.curLevel = level;
            var coins = Manager.Bosses.Select(static boss => BossHuntResult.CalculateCoins(boss).Amount).ToList();
            Assert.Equal(coins.Distinct().Order(), coins);
        }
    }

    [Theory]
    [InlineData(24, 7, 96)]
    [InlineData(22, 6, 40)]
    [InlineData(25, 1, 5)]
    public void HuntScoreDependsOnBossAndLevel(int boss, int level, double score) =>
        Assert.Equal(
            score,
            BossHuntResult
                .RecordWin(
                    new()
                    {
                        bossID = boss,
                        curLevel = level,
                        listBossModel = FirstBoss.listBossModel,
                    }
                )
                .Score
        );

    [Theory]
    [InlineData(1, 2, true)]
    [InlineData(1, 3, false)]
    [InlineData(2, 3, true)]
    public void DailyHuntLimitDependsOnVipLevel(int vip, int played, bool canPlay)
    {
        Player.vipLevel = vip;
        Player.bossHunterDaily = played;
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        BossScene.PlayHunterBossAction();
        BossScene.PlayHunterBossAction();
        Assert.Equal(canPlay ? played + 1 : played, Player.bossHunterDaily);
        Assert.Equal(!canPlay, PopupManager.Top is PopupBossHunterMaxDailyUI);
    }

    [Theory]
    [InlineData(99, 99, 3)]
    [InlineData(100, 0, 1)]
    public void GemsResetDailyHuntLimit(int gems, int left, int played)
    {
        Player.vipLevel = 1;
        Player.bossHunterDaily = 3;
        Player.diamond = gems;
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        // The popup must also work while the next boss is still moving into view.
        BossScene.NextAction();
        var popup = PopupManager.Open<PopupBossHunterMaxDailyUI>();
        popup.ResetDailyPlay();
        if (left < gems)
            ConfirmQuestion();
        popup.ResetDailyPlay();
        Assert.Equal((left, played, left < gems), (Player.diamond, Player.bossHunterDaily, popup.IsClosing));
    }

    /// <summary>With 0 hunts per day, the player would pay for another 0 hunts.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void HuntsAreSoldUnlessHostHasSwitchedThemOff(int huntsPerDay, bool isSold)
    {
        RemoteSettingSaveGame.GetInstance().bossHunterDaily = huntsPerDay;
        Player.bossHunterDaily = 1;
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        BossScene.PlayHunterBossAction();
        Assert.Equal(isSold, PopupManager.Top!.Node.Find<MoneyButton>() is { Active: true });
    }

    /// <summary>The player returns to the selection of bosses after each hunt, so midnight can pass there.</summary>
    [Fact]
    public void NewDayRenewsHuntsDuringBossSelection()
    {
        SplashController.CheckDailyLogin(Device.Now);
        Player.bossHunterDaily = 3;
        Scenes.LoadNow(BossSceneControl.Scene);
        Engine.Play(0.5);
        BossScene.PlayHunterBossAction();
        Assert.IsType<PopupBossHunterMaxDailyUI>(PopupManager.Top);
        AntiCheatManager.GetInstance().OnlineTimeCallback(true, Device.Now.AddDays(1).ToUniversalTime());
        Engine.Play(1.5);
        Assert.Null(PopupManager.Top);
        BossScene.PlayHunterBossAction();
        Assert.Equal((1, null), (Player.bossHunterDaily, PopupManager.Top));
    }

    [Fact]
    public void HuntAfterEndlessRunUsesCampaignRules()
    {
        BattleMode.Current = new EndlessMode();
        Scenes.LoadNow(BossHunterMode.HuntScene);
        Assert.Equal(GamePlayType.Campain, Game.gamePlayType);
        Assert.False(BattleMode.Current.HeroesHaveHealth);
    }

    /// <summary>Checks a window that has been open for a week.</summary>
    [Fact]
    public void DefeatedBossSwaysSmoothlyForDays()
    {
        const float Week = 7 * 24 * 3600;
        StartHunt();
        Engine.Play(18);
        HuntWaves.enemyBoss!.EnemyDie(default, 1);
        SaveAndWait();
        var boss = PopupManager.Top!.Node.Find<Figure>()!;
        Engine.Step(Week);
        HashSet<float> rotations = [];
        for (var frame = 0; frame < 10; frame++)
        {
            Engine.Step(1 / 60f);
            rotations.Add(boss.Rotation);
        }
        Assert.Equal(10, rotations.Count);
    }
}
