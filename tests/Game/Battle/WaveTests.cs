namespace Tolvane.QV.Tests;

public sealed class WaveTests : BattleHost
{
    static LevelModel PrepareLevel(int zone, int stage, params float[] delays)
    {
        var level = MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(zone, stage))!;
        level.levelWaveDelay = 0;
        level.levelBloodFactor = 1;
        level.listWaveLevel =
        [
            .. delays.Select(static delay => new WaveModel
            {
                delayTime = delay,
                listEnemy = [CreateEnemy(8), CreateEnemy(12)],
            }),
        ];
        return level;
    }

    static EnemyWaveModel CreateEnemy(int column) =>
        new()
        {
            enemyID = 1,
            posX = column,
            blood = 1000,
        };

    /// <summary>Returns the start time of each wave, in seconds after the first wave.</summary>
    static List<double> MeasureArrivals(int waves)
    {
        var times = new List<double>();
        for (var seconds = 0; seconds < 3000 && times.Count < waves; seconds++)
        {
            Engine.Play(0.05);
            if (Waves.curWave > times.Count)
                times.Add(Time.GameSeconds);
        }
        return times.ConvertAll(time => Math.Round(time - times[0]));
    }

    [Theory]
    [InlineData(0, 8, 16)]
    [InlineData(4, 4, 8)]
    public void WavesStartAfterTheirDelays(float levelDelay, double second, double third)
    {
        PrepareLevel(1, 5, 5, 8, 8).levelWaveDelay = levelDelay;
        Player.Tutorial = 9;
        BattleMode.Current = new CampaignMode(new StageId(1, 5));
        Scenes.LoadNow("GamePlay_City1");
        Engine.Play(2.5);
        foreach (var hero in Castle.listMainHero)
            hero.Node.Active = false;
        Castle.curBlood = Castle.blood = Castle.maxCastleBlood = 1e12;
        Assert.Equal([0, second, third], MeasureArrivals(3));
    }

    [Fact]
    public void NextWaveStartsAtOnceWhenFieldIsEmpty()
    {
        PrepareLevel(1, 5, 5, 30, 30);
        StartStage(1, 5);
        Assert.Equal(1, Waves.curWave);
        KillAllEnemies();
        Assert.Equal(2, Waves.curWave);
        Assert.Equal(2, Waves.listEnemy.Count);
    }

    [Theory]
    [InlineData(3, 5, 525, 1.2f)]
    [InlineData(4, 1, 615, 1)]
    public void EnemyStatsGrowWithStage(int zone, int stage, double blood, float speed)
    {
        var level = PrepareLevel(zone, stage, 5);
        level.listWaveLevel[0].bloodFactor = 1.5f;
        var design = Game.GetEnemyWithID(1)!;
        design.trueBlood = 100;
        design.bloodUpgrade = 10;
        StartStage(zone, stage);
        var enemy = Waves.listEnemy[0]._curEnemy!;
        Assert.Equal(blood, enemy.enemyBlood);
        // The speed of each enemy varies by up to 5 percent.
        Assert.InRange(enemy.speed / (design.originalSpeed * speed), 0.95f, 1.05f);
    }

    [Theory]
    [InlineData(2.5, 1, 2)]
    [InlineData(3.5, 1, 4)]
    [InlineData(5, 2, 2)]
    [InlineData(0, 1, 1)]
    public void EnemyCoinsAreRoundedToEvenButNeverZero(double factor, float replay, double coins)
    {
        PrepareLevel(1, 1, 5);
        StartStage(1, 1);
        Waves.currentLevel!.coinsFactor = factor;
        var enemy = Waves.listEnemy[0];
        enemy._curEnemy!.coinsFactor = 1;
        enemy._curEnemy.replayValue = replay;
        Assert.Equal(coins, Waves.CalculateCoins(enemy));
    }

    [Fact]
    public void CoinsCountOnlyWhenTheyReachCounter()
    {
        PrepareLevel(1, 1, 5);
        StartStage(1, 1);
        KillAllEnemies();
        Assert.Equal(0, Waves.curMoney);
        Engine.Play(4);
        Assert.Equal(2 * Math.Round(Waves.currentLevel!.coinsFactor), Waves.curMoney, 1.0);
    }

    [Fact]
    public void QuestCountsKillsOnceWhenBattleRestarts()
    {
        StartStage(1, 1);
        var kills = Waves.listEnemy.Count;
        KillAllEnemies();
        Assert.Equal(kills, PlayerManager.GetInstance().GetCurrentKillQuest(QuestSequenceType.Complete, 0));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Assert.Equal(kills, PlayerManager.GetInstance().GetCurrentKillQuest(QuestSequenceType.Complete, 0));
    }

    /// <summary>
    /// Taps with a high level have coins that are worth more than the limit. They must not earn less than others.
    /// </summary>
    [Theory, InlineData(0.02), InlineData(5)]
    public void TapCoinsEarnFifthOfEnemyCoins(double coinFraction)
    {
        StartStage(1, 1);
        Waves.DropTapCoin(default, 1);
        Assert.Equal(0, Waves.EarnedMoney);
        KillAllEnemies();
        var paid = Waves.EarnedMoney;
        for (var taps = 0; taps < 100; taps++)
            Waves.DropTapCoin(default, paid * coinFraction);
        Assert.Equal(paid * 1.2, Waves.EarnedMoney, 1.0);
    }

    [Fact]
    public void BattleCannotBeWonAfterCastleFalls()
    {
        PrepareLevel(1, 1, 5);
        StartStage(1, 1);
        Castle.EnemyAttack(1e9, 0, null);
        KillAllEnemies();
        Engine.Play(3);
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
        Assert.DoesNotContain(SoundManager.YouWin, Audio.RequestedCues);
    }

    [
        Theory,
        InlineData(0, 0, 1),
        InlineData(0, 1, 0.9f),
        InlineData(0, 4, 0.35f),
        InlineData(0, 99, 0.01f),
        InlineData(1, 4, 1)
    ]
    public void EnemiesWeakenWithEachLostAttempt(int stars, int plays, float healthFactor)
    {
        GameStageManager
            .GetInstance()
            .SaveGameStage(
                new()
                {
                    zoneID = 2,
                    stageID = 3,
                    numbStar = stars,
                    totalPlay = plays,
                }
            );
        StartStage(2, 3);
        var design = MapManager.GetInstance().GetLevel(Game.curLevelSelect)!;
        Assert.Equal(healthFactor, Waves.currentLevel!.levelBloodFactor / design.levelBloodFactor, 0.001f);
    }
}
