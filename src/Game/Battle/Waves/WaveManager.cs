namespace Tolvane.QV.Battle;

/// <summary>
/// Sends the enemies of a battle, knows who of them still stands, and pays for the fallen. Each mode has one of its own;
/// it begins when its object is switched on: the heroes stand then.
/// </summary>
public abstract partial class WaveManager : Component
{
    /// <summary>A boss is seen to fall, and his coins to spring out.</summary>
    const double BossFall = 3;
    const double TapShare = 0.2;

    /// <summary>The manager of the running battle, once its heroes stand.</summary>
    public static WaveManager? Current
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>A hero's id (−1 for none) and the enemy that died.</summary>
    public event Action<int, Enemy>? OnEnemyKill;

    /// <summary>Whom the player still has to beat.</summary>
    public readonly List<Enemy> listEnemy = [];

    /// <summary>The one who has come first.</summary>
    public Enemy? Boss =>
        listEnemy.Find(static enemy => enemy._curEnemy is { enemyType: EnemyType.Boss } && enemy.IsStanding);

    /// <summary>Deaths of this battle.</summary>
    public int numbEnemyKill;

    /// <summary>Coins earned in this battle, or what this mode pays instead.</summary>
    public double curMoney;

    /// <summary>With the coins that haven't reached the counter yet.</summary>
    public double EarnedCoins => curMoney + EnemyCoin.ValueInFlight;

    protected static GamePlayController? Battle => GamePlayController.instance;
    static Pool _spawnPool => Pools.Get("Enemies");

    /// <summary>What enemies have paid in this battle, and what taps have added.</summary>
    double paidByEnemies,
        earnedByTaps;
    CoinGroup? coinCounter;

    /// <summary>Until then everybody looks at a boss who falls.</summary>
    public double BossDeathEnd { get; private set; }

    /// <summary>By the enemy's id, since the field was last empty.</summary>
    readonly Dictionary<int, int> kills = [];

    protected override void OnCreate()
    {
        Current = this;
        AddCleanup(SaveKills);
    }

    /// <summary>Bosses and skills call helpers in the middle of a wave; they too must be beaten, so nobody comes once the battle is decided.</summary>
    public abstract void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID);

    /// <summary>A coin has reached the counter.</summary>
    public virtual void CollectMoney(double value) => curMoney += value;

    protected Enemy AddEnemy(Template template, Vector2 at, EnemyModel model)
    {
        var enemy = _spawnPool.Rent(template, at, 0, Battle?.Ground).GetRequired<Enemy>();
        Track(enemy, model);
        enemy.SetEnemy(model);
        return enemy;
    }

    protected void Track(Enemy enemy, EnemyModel model)
    {
        enemy.Enabled = true;
        enemy.OnEnemyDieing += OnEnemyDieing;
        enemy._curEnemy = model;
        listEnemy.Add(enemy);
    }

    /// <summary>Not all of one kind walk in step.</summary>
    protected static IEnumerator<Wait> DesyncAnimation(Enemy enemy)
    {
        enemy.SetAnimationSpeed(GameRandom.Range(0.5f, 3f));
        yield return Wait.Seconds(GameRandom.Range(0.1f, 0.5f));
        enemy.SetAnimationSpeed(1);
    }

    void OnEnemyDieing(Enemy enemy)
    {
        enemy.OnEnemyDieing -= OnEnemyDieing;
        numbEnemyKill++;
        OnEnemyKill.NotifyAll(heard => heard(enemy.heroIdKill, enemy));
        listEnemy.Remove(enemy);
        if (enemy._curEnemy is { enemyType: EnemyType.Boss })
            BossDeathEnd = Time.Now + BossFall;
        HandleKill(enemy);
        if (listEnemy.Count == 0)
        {
            SaveKills();
            OnFieldCleared();
        }
        _spawnPool.Return(enemy.Node, enemy.DeathSeconds);
    }

    /// <summary>The fight is over before its end: nobody comes any more, and those on the road are gone.</summary>
    public void Clear()
    {
        StopAllRoutines();
        ResetEnemy();
    }

    /// <summary>All go, and nobody is paid for them.</summary>
    protected void ResetEnemy()
    {
        foreach (var enemy in listEnemy)
        {
            enemy.OnEnemyDieing -= OnEnemyDieing;
            enemy.Enabled = true;
            enemy.EnemyDieImmediately();
            _spawnPool.Return(enemy.Node, enemy.DeathSeconds);
        }
        listEnemy.Clear();
    }

    protected abstract void HandleKill(Enemy enemy);

    /// <summary>What a fallen enemy brings flies to the counter.</summary>
    protected void DropCoins(Enemy enemy, double coins, CoinGroup counter)
    {
        coinCounter = counter;
        paidByEnemies = paidByEnemies + coins;
        EnemyCoin.Send(enemy.Node.WorldPosition, coins, counter);
    }

    /// <summary>A tap shakes a coin loose, as long as taps bring no more than their part of what enemies have paid. Where those pay nothing, there is none.</summary>
    public void DropTapCoins(Vector2 at, double coins)
    {
        if (coinCounter is null || earnedByTaps + coins > paidByEnemies * TapShare)
            return;
        earnedByTaps += coins;
        EnemyCoin.Send(at, coins, coinCounter);
    }

    protected abstract void OnFieldCleared();

    /// <summary>What an enemy is worth on a level.</summary>
    protected static double Coins(Enemy enemy, LevelModel level)
    {
        var model = enemy._curEnemy!;
        var coins = Round(
            Round(level.coinsFactor * model.coinsFactor) * RemoteSettingSaveGame.GetInstance().levelCoinsMultiplication
        );
        return (model.replayValue > 1 ? Round(coins / model.replayValue) : coins) * enemy.CoinShare;
    }

    static double Round(double coins) => Math.Round(coins, MidpointRounding.ToEven);

    /// <summary>Counts a kill for the player's statistics and quests.</summary>
    protected void CountKill(EnemyModel enemy)
    {
        kills[enemy.charID] = kills.GetValueOrDefault(enemy.charID) + 1;
        var stats = PlayerManager.GetInstance().gameStatsDBModel;
        stats.enemyKill++;
        stats.todayenemyKill++;
        if (enemy.enemyType != EnemyType.Boss)
            return;
        stats.bossKill++;
        stats.todayBossKill++;
    }

    /// <summary>Quests know of them after each wave, so that whoever closes the game loses no more than one.</summary>
    void SaveKills()
    {
        PlayerManager.GetInstance().SaveKillQuestData(kills);
        kills.Clear();
    }

    /// <summary>The battle is lost: everybody freezes.</summary>
    public virtual void OnGameOver()
    {
        StopAllRoutines();
        foreach (var enemy in listEnemy)
        {
            enemy.Enabled = false;
            enemy._moveObj?.Enabled = false;
            enemy.SetAnimationSpeed(0);
        }
    }
}
