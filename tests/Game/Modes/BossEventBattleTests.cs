namespace Tolvane.QV.Tests;

public sealed class BossEventBattleTests : BattleHost
{
    const double LeadIn = 5;

    static BossWaveManager BossWaves => BossWaveManager.Instance!;
    static Enemy Boss => BossWaves.listEnemy.Single();
    static BossTierModel Tier => BossWaveManager.Tiers[0];

    /// <summary>
    /// Starts a boss event and stops <see cref="LeadIn"/> seconds before the first boss appears. The heroes do not
    /// shoot and cannot be defeated.
    /// </summary>
    static void StartEvent()
    {
        BattleMode.Current = new BossEventMode(1);
        Scenes.LoadNow(BossEventMode.EventScene);
        for (var frames = 0; frames < 900 && BossWaveManager.Instance is null; frames++)
            Engine.Step(1 / 60f);
        foreach (var hero in Castle.listMainHero)
        {
            hero.mainHeroController!.startBlood = 1e15;
            hero.mainHeroController.curBlood = 1e15;
        }
        foreach (var hero in Engine.FindAll<MainHeroAuto>())
            hero.Enabled = false;
    }

    static void DefeatBoss()
    {
        Boss.EnemyDie(default, 1);
        Engine.Play(2.1);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 10)]
    [InlineData(11, 1)]
    public void EveryTenthBossIsTenTimesStronger(int number, int factor)
    {
        var tier = new BossTierModel
        {
            baseBlood = 100,
            bloodFactor = 2,
            bossDamage = 10,
            bossDmgFactor = 3,
        };
        Assert.Equal(
            (factor * 100 * Math.Pow(2, number), factor * 10 * Math.Pow(3, number)),
            tier.GetBossStats(number)
        );
    }

    /// <summary>A longer fight would earn more points. The frame rate is that of a slow computer.</summary>
    [Fact]
    public void FightLastsAsLongAtLowFrameRate()
    {
        StartEvent();
        Castle.ScaleTime(2);
        var start = Time.GameSeconds;
        while (!BossWaves.IsTimeUp)
            Engine.Step(0.09f);
        Assert.Equal(BossWaveManager.MaxFightSeconds, Time.GameSeconds - start, 1.0);
    }

    [Fact]
    public void BossAttacksAtSameRateAtLowFrameRate()
    {
        StartEvent();
        Engine.Play(LeadIn + 1);
        Boss._curEnemy!.damage = 1e9;
        double MeasureDamage(float frame, float speed)
        {
            var before = Castle.listMainHero.Sum(static hero => hero.mainHeroController!.curBlood);
            PlayAt(Castle, 30, frame, speed);
            return before - Castle.listMainHero.Sum(static hero => hero.mainHeroController!.curBlood);
        }
        var expected = MeasureDamage(1 / 60f, 1);
        Assert.True(expected > 0);
        Assert.InRange(MeasureDamage(0.1f, 2), expected * 0.9, expected * 1.1);
    }

    [Fact]
    public void TenthBossIsAnnounced()
    {
        StartEvent();
        Engine.Play(LeadIn + 0.1);
        var warning = Texts.Localize("boss_siege_champion", 10);
        for (var number = 1; number < 9; number++)
            DefeatBoss();
        Assert.DoesNotContain(Engine.FindAll<Label>(), label => label.Text == warning && label.ActiveInHierarchy);
        Boss.EnemyDie(default, 1);
        Engine.Play(1);
        Assert.Contains(Engine.FindAll<Label>(), label => label.Text == warning && label.ActiveInHierarchy);
    }

    [Fact]
    public void NextBossAppearsTwoSecondsAfterDefeat()
    {
        StartEvent();
        Engine.Play(LeadIn - 0.1);
        Assert.Empty(BossWaves.listEnemy);
        Engine.Play(0.2);
        List<(int Kind, double Blood)> seen = [];
        for (var number = 1; number <= 7; number++)
        {
            seen.Add((Boss.enemyID, Boss.startBlood));
            DefeatBoss();
        }
        Assert.Equal(
            ((int[])[5, 10, 15, 20, 30, 35, 5]).Select(static (kind, i) => (kind, Tier.GetBossStats(i + 1).Blood)),
            seen
        );
        Assert.Equal((7, 7 * Tier.bossPoint), (BossWaves.bossNumb, BossWaves.curMoney));
    }

    [Fact]
    public void AllGunsReachBossFromAllHeroSlots()
    {
        StartEvent();
        Engine.Play(LeadIn + 0.1);
        var farthest = Field.HeroPositions.Max(static place => Vector2.Distance(place, Boss.Node.WorldPosition));
        var hero = new HeroData();
        foreach (var gun in Game.lisItemWeaponModel.listItemModel)
        {
            hero.SetLoadout(new(Game.GetMainHeroWithId(1)!, [gun], new([])));
            Assert.True(
                hero.GetHeroAtkRange() > farthest,
                $"gun {gun.itemID} reaches only {hero.GetHeroAtkRange()} of {farthest} units"
            );
        }
    }

    [Fact]
    public void LeavingBossEventAsksForConfirmation()
    {
        StartEvent();
        PressBack();
        PressButton("battle_home");
        PressButton("quit_no");
        Assert.Equal(BossEventMode.EventScene, Scenes.CurrentName);
        PressButton("battle_home");
        PressButton("quit_yes");
        Assert.Equal(GameDataManager.HomeScene, Scenes.CurrentName);
    }

    [Fact]
    public void LastBossCountsByLostHealthWhenTimeIsUp()
    {
        BossDamageDBAssetData.SetBossDamage(1e12, 1);
        StartEvent();
        Engine.Play(LeadIn + 0.1);
        DefeatBoss();
        Boss.blood = 0.4 * Boss.startBlood;
        Engine.Play(GameConstant.bossPlayTime);
        Assert.IsType<BossEventEndUI>(PopupManager.Top);
        var damage = Tier.GetBossStats(1).Blood + 0.6 * Tier.GetBossStats(2).Blood;
        Assert.Equal(Math.Floor(Tier.bossPoint * 1.6 + 1e-6) + 500, BossPointDBAssetData.GetBossPoint(), 1.0);
        Assert.Equal(
            (damage, damage),
            (BossDamageDBAssetData.GetBossDamage(1), BossEventServerAssetData.GetBossEventTotalDMG())
        );
        Engine.Play(5);
        Assert.Equal(damage, BossEventServerAssetData.GetBossEventTotalDMG());
    }

    /// <summary>Without a difference, the page would show "−-0".</summary>
    [Theory]
    [InlineData(7_000_000, "+2M")]
    [InlineData(3_000_000, "−2M")]
    [InlineData(5_000_000, null)]
    public void ResultShowsDifferenceToPreviousFight(double damage, string? difference)
    {
        PopupManager
            .Open<BossEventEndUI>()
            .ShowBossEventEnd(
                new(
                    Tier: 1,
                    BossesKilled: 3,
                    Points: 150,
                    damage,
                    PreviousDamage: 5_000_000,
                    BossSurvived: false,
                    EndedByTime: true
                )
            );
        Assert.Equal(
            difference,
            Engine
                .FindAll<Label>()
                .Select(static label => label.DisplayedText)
                .SingleOrDefault(static text => text.StartsWith('+') || text.StartsWith('−'))
        );
    }

    [Fact]
    public void SquadEarnsNothingWhenItFallsBeforeFirstBoss()
    {
        StartEvent();
        foreach (var hero in Castle.listMainHero)
            hero.mainHeroController!.EnemyAttack(1e18, 0, null);
        Engine.Play(1);
        Assert.IsType<BossEventEndUI>(PopupManager.Top);
        Assert.Equal(
            (0, 0, GameStatus.GameOver),
            (BossPointDBAssetData.GetBossPoint(), BossEventServerAssetData.GetBossEventTotalDMG(), Battle.gameStatus)
        );
    }

    [Fact]
    public void BossEventEndsWhenAllHeroesFall()
    {
        StartEvent();
        Engine.Play(LeadIn + 0.1);
        Boss._curEnemy!.damage = 1e18;
        Engine.Play(4);
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
        Assert.Equal(500, BossPointDBAssetData.GetBossPoint());
    }
}
