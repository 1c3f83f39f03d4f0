namespace Tolvane.QV.Campaign;

/// <summary>The result of one campaign battle, which runs in the constructor in the real battle scene.</summary>
sealed class Fight
{
    const float frame = 1 / 60f;
    const double MaxSeconds = 600;

    public bool Won { get; }
    public int Stars { get; }
    public double Seconds { get; }

    /// <summary>The share of the time in which enemies were visible, from 0 to 1.</summary>
    public double VisibleEnemyTimeFraction { get; }

    /// <summary>The share of its life that the castle had left, from 0 to 1.</summary>
    public double CastleLifeFraction { get; }

    /// <summary>The damage per second, counting only the time in which enemies were in range.</summary>
    public double DamagePerSecond { get; private set; }

    /// <summary>The damage that the castle can take, including the effect of its armour.</summary>
    public double CastleEndurance { get; }

    /// <summary>
    /// The share of the enemies' life that was lost to allies, cannons and other helpers, from 0 to 1.
    /// </summary>
    public double HelperKillFraction { get; private set; }
    public double Coins { get; }
    public EnemyStatistics EnemyStatistics { get; } = new();

    public Fight(LevelSaveModel stage, PlayerSkill skilled)
    {
        var before = Player.money;
        BattleMode.Current = new CampaignMode(stage);
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Step(frame);
        var battle = GamePlayController.instance!;
        var castle = CastleIngameController.GetInstance()!;
        var hand = new SimulatedPlayer(skilled);
        var killed = 0.0;
        var busy = 0;
        var shooting = 0;
        void Count(int hero, Enemy enemy)
        {
            killed += enemy.startBlood;
            if (hero <= 0)
                HelperKillFraction += enemy.startBlood;
            EnemyStatistics.AddKill(enemy);
        }
        var latest = Time.RealSeconds + MaxSeconds;
        for (var watching = false; battle.gameStatus is not (GameStatus.Win or GameStatus.GameOver); Engine.Step(frame))
        {
            if (!watching && EnemyWaveManager.Instance is { } waves)
            {
                waves.OnEnemyKill += Count;
                watching = true;
            }
            if (Time.RealSeconds > latest)
                throw new InvalidOperationException(
                    $"Stage {stage.zoneID}-{stage.id} did not end in time: {battle.gameStatus}, enemies {string.Join(", ", EnemyWaveManager.Instance?.listEnemy.Select(static enemy => $"{enemy.enemyID} at {enemy.Node.Position} {enemy.enemyStatus} with {enemy.blood:0}") ?? [])}, wave {EnemyWaveManager.Instance?.curWave}, {PopupManager.Top} at speed {Time.Scale}."
                );
            if (EnemyWaveManager.Instance is { listEnemy: var enemies })
            {
                EnemyStatistics.CountVisible(enemies);
                if (enemies.Exists(static enemy => enemy._isShowOnScene))
                    busy++;
            }
            if (ListEnemyOnRange.instance is { listEnemy.Count: > 0 })
                shooting++;
            hand.Act();
        }
        killed +=
            EnemyWaveManager.Instance?.listEnemy.Sum(static enemy => enemy.startBlood - Math.Max(0, enemy.blood)) ?? 0;
        Won = battle.gameStatus == GameStatus.Win;
        Seconds = battle.timePlay;
        CastleLifeFraction = castle.curBlood / castle.blood;
        VisibleEnemyTimeFraction = busy * frame / Seconds;
        DamagePerSecond = killed / (shooting * frame);
        CastleEndurance = castle.blood * (1 + castle.castleArmor * 0.005);
        if (killed > 0)
            HelperKillFraction /= killed;
        Stars = Won ? StageWin.GetStarCount((float)CastleLifeFraction * 100) : 0;
        Engine.Play(1);
        Coins = Player.money - before;
    }
}
