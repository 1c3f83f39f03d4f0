namespace Tolvane.QV.Campaign;

/// <summary>One battle on the real scene, and what came of it.</summary>
sealed class Fight
{
    const float frame = 1 / 60f;
    const double Longest = 600;

    public bool Won { get; }
    public int Stars { get; }
    public double Seconds { get; }

    /// <summary>Part of the time in which enemies were to be seen.</summary>
    public double Busy { get; }
    public double CastleLeft { get; }

    /// <summary>Damage a second that arrived while there were targets, and the hits that the castle stands.</summary>
    public double Strength { get; private set; }
    public double Castle { get; }

    /// <summary>The part of the enemies' life that fell to allies, cannons and others who are no heroes.</summary>
    public double Others { get; private set; }
    public double Coins { get; }
    public Road Road { get; } = new();

    public Fight(LevelSaveModel stage, Skilled skilled)
    {
        var before = Player.money;
        BattleMode.Current = new CampaignMode(stage);
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Step(frame);
        var battle = GamePlayController.instance!;
        var castle = CastleIngameController.GetInstance()!;
        var hand = new Hand(skilled);
        var killed = 0.0;
        var busy = 0;
        var shooting = 0;
        void Count(int hero, Enemy enemy)
        {
            killed += enemy.startBlood;
            if (hero <= 0)
                Others += enemy.startBlood;
            Road.Fall(enemy);
        }
        var latest = Time.RealNow + Longest;
        for (var watching = false; battle.gameStatus is not (GameStatus.Win or GameStatus.GameOver); Engine.Step(frame))
        {
            if (!watching && EnemyWaveManager.Instance is { } waves)
            {
                waves.OnEnemyKill += Count;
                watching = true;
            }
            if (Time.RealNow > latest)
                throw new InvalidOperationException(
                    $"Stage {stage.zoneID}-{stage.id} does not end: {battle.gameStatus}, enemies {string.Join(", ", EnemyWaveManager.Instance?.listEnemy.Select(static enemy => $"{enemy.enemyID} at {enemy.Node.Position} {enemy.enemyStatus} with {enemy.blood:0}") ?? [])}, wave {EnemyWaveManager.Instance?.curWave}, {PopupManager.Top} at speed {Time.Scale}."
                );
            if (EnemyWaveManager.Instance is { listEnemy: var enemies })
            {
                Road.Look(enemies);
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
        CastleLeft = castle.curBlood / castle.blood;
        Busy = busy * frame / Seconds;
        Strength = killed / (shooting * frame);
        Castle = castle.blood * (1 + castle.castleArmor * 0.005);
        if (killed > 0)
            Others /= killed;
        Stars = Won ? StageWin.GetStars((float)CastleLeft * 100) : 0;
        Engine.Play(1);
        Coins = Player.money - before;
    }
}
