namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of the components that spawn the enemies of a battle. It tracks the living enemies and pays for the
/// dead ones. Each mode has its own subclass, which starts when all heroes are in place.
/// </summary>
public abstract partial class WaveManager : Component
{
    /// <summary>The time in seconds that a boss needs to fall and to scatter its coins.</summary>
    const double BossDeathSeconds = 3;

    /// <summary>The maximum money earned by taps, as a share of the money that enemies have paid.</summary>
    const double MaxTapFraction = 0.2;

    /// <summary>The minimum value of a coin from a tap, as a share of the money that enemies have paid.</summary>
    const double MinTapFraction = 0.001;

    /// <summary>The wave manager of the current battle, or null before all heroes are in place.</summary>
    public static WaveManager? Current
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>
    /// Raised when an enemy has died. The arguments are the ID of the hero who killed the enemy, or −1 if it was no
    /// hero, and the enemy.
    /// </summary>
    public event Action<int, Enemy>? OnEnemyKill;

    /// <summary>The living enemies of the battle, including those that aren't visible yet.</summary>
    public readonly List<Enemy> listEnemy = [];

    /// <summary>The boss on the field, or null if there is none. The oldest one if there are several.</summary>
    public Enemy? Boss =>
        listEnemy.Find(static enemy => enemy._curEnemy is { enemyType: EnemyType.Boss } && enemy.IsAliveAndNotHidden);

    /// <summary>The number of enemies killed in this battle.</summary>
    public int numbEnemyKill;

    /// <summary>
    /// The money that has reached the counter in this battle, in coins or in the currency of the mode.
    /// </summary>
    public double curMoney;

    /// <summary>The money earned in this battle, including coins that are still flying to the counter.</summary>
    public double EarnedMoney => curMoney + EnemyCoin.ValueInFlight;

    protected static GamePlayController? Battle => GamePlayController.instance;
    static Pool _spawnPool => Pools.Get("Enemies");

    /// <summary>The money that enemies have paid in this battle, and the money that taps have added.</summary>
    double paidByEnemies,
        earnedByTaps;
    CoinGroup? coinCounter;

    /// <summary>
    /// The game time in seconds at which the death animation of the latest boss ends, or 0 if no boss has died.
    /// </summary>
    public double BossDeathEndTime { get; private set; }

    /// <summary>The number of kills by enemy ID since they were last saved.</summary>
    readonly Dictionary<int, int> kills = [];

    protected override void OnCreate()
    {
        Current = this;
        AddCleanup(SaveKills);
    }

    /// <summary>
    /// Spawns an enemy that a boss or a skill has summoned. Don't call it after the battle is decided, because the
    /// player would have to defeat this enemy, too.
    /// </summary>
    public abstract void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID);

    /// <summary>The amount on the counter. The default is the money earned in this battle.</summary>
    public virtual double ShownMoney => curMoney;

    /// <summary>Called when a coin has reached the counter. Adds its value to <see cref="curMoney"/>.</summary>
    public void CollectMoney(double value) => curMoney += value;

    /// <summary>Spawns an enemy and adds it to <see cref="listEnemy"/>.</summary>
    protected Enemy AddEnemy(Template template, Vector2 position, EnemyModel model)
    {
        var enemy = _spawnPool.Rent(template, position, 0, Battle?.FieldObjectsParent).GetRequired<Enemy>();
        ActivateEnemy(enemy, model);
        enemy.SetEnemy(model);
        return enemy;
    }

    /// <summary>
    /// Activates an enemy that is already on the field, assigns the values in <paramref name="model"/> to it and adds
    /// it to the living enemies in <see cref="listEnemy"/>. To create an enemy, call <see cref="AddEnemy"/>.
    /// </summary>
    protected void ActivateEnemy(Enemy enemy, EnemyModel model)
    {
        enemy.Enabled = true;
        enemy.OnEnemyDieing += OnEnemyDieing;
        enemy._curEnemy = model;
        listEnemy.Add(enemy);
    }

    /// <summary>
    /// Changes the speed of an enemy's animation at random for up to half a second, so that enemies of one kind don't
    /// walk in step.
    /// </summary>
    protected static IEnumerator<Wait> VaryAnimationSpeed(Enemy enemy)
    {
        enemy.SetAnimationSpeed(GameRandom.Range(0.5f, 3f));
        yield return Wait.Seconds(GameRandom.Range(0.1f, 0.5f));
        enemy.SetAnimationSpeed(1);
    }

    void OnEnemyDieing(Enemy enemy)
    {
        enemy.OnEnemyDieing -= OnEnemyDieing;
        numbEnemyKill++;
        OnEnemyKill.NotifyAll(handler => handler(enemy.heroIdKill, enemy));
        listEnemy.Remove(enemy);
        if (enemy._curEnemy is { enemyType: EnemyType.Boss })
            BossDeathEndTime = Time.GameSeconds + BossDeathSeconds;
        HandleKill(enemy);
        if (listEnemy.Count == 0)
        {
            SaveKills();
            OnFieldCleared();
        }
        _spawnPool.Return(enemy.Node, enemy.BodyRemovalDelay);
    }

    /// <summary>Stops spawning and kills all enemies, without paying the player for them.</summary>
    public void StopAndKillAllEnemies()
    {
        StopAllRoutines();
        ResetEnemy();
    }

    /// <summary>Kills all enemies without counting the kills or paying for them.</summary>
    protected void ResetEnemy()
    {
        foreach (var enemy in listEnemy)
        {
            enemy.OnEnemyDieing -= OnEnemyDieing;
            enemy.Enabled = true;
            enemy.EnemyDieImmediately();
            _spawnPool.Return(enemy.Node, enemy.BodyRemovalDelay);
        }
        listEnemy.Clear();
    }

    /// <summary>Called when an enemy has died. Implementations pay the player.</summary>
    protected abstract void HandleKill(Enemy enemy);

    /// <summary>
    /// Pays the player for a dead enemy. A coin flies from the enemy to a counter, and <paramref name="coinValue"/> is
    /// added to the money earned in this battle.
    /// </summary>
    protected void DropCoin(Enemy enemy, double coinValue, CoinGroup counter)
    {
        coinCounter = counter;
        paidByEnemies += coinValue;
        EnemyCoin.Send(enemy.Node.WorldPosition, coinValue, counter);
    }

    /// <summary>
    /// Rewards a tap on the field with a coin that flies to the coin counter. All taps together earn at most a fifth of
    /// what the enemies have paid.
    /// </summary>
    /// <param name="coinValue">
    /// The normal value of the coin. It is higher in late battles, in which enemies pay many times more, and lower if
    /// the taps would otherwise earn too much.
    /// </param>
    public void DropTapCoin(Vector2 position, double coinValue)
    {
        var rest = paidByEnemies * MaxTapFraction - earnedByTaps;
        var value = Math.Floor(Math.Min(Math.Max(coinValue, paidByEnemies * MinTapFraction), rest));
        if (coinCounter is null || value < 1)
            return;
        earnedByTaps += value;
        EnemyCoin.Send(position, value, coinCounter);
    }

    /// <summary>Called when the last enemy on the field has died.</summary>
    protected abstract void OnFieldCleared();

    /// <summary>
    /// Returns the number of coins that the player gets for killing an enemy in the given level, which is a stage of
    /// the campaign or a kilometre of the endless mode.
    /// </summary>
    protected static double GetCoinValue(Enemy enemy, LevelModel level)
    {
        var model = enemy._curEnemy!;
        var coins = RoundCoins(
            RoundCoins(level.coinsFactor * model.coinsFactor)
                * RemoteSettingSaveGame.GetInstance().levelCoinsMultiplication
        );
        return (model.replayValue > 1 ? RoundCoins(coins / model.replayValue) : coins) * enemy.CoinFactor;
    }

    static double RoundCoins(double coins) => Math.Round(coins, MidpointRounding.ToEven);

    /// <summary>
    /// Adds the kill of an enemy to the player's statistics, and to the kills for the player's quests.
    /// </summary>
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

    /// <summary>
    /// Adds the kills since the last call to the progress of the player's quests, and saves the statistics. Called
    /// whenever the field is cleared, so that closing the game loses the kills of no more than one wave.
    /// </summary>
    void SaveKills()
    {
        var store = PlayerManager.GetInstance();
        store.SaveKillQuestData(kills);
        store.SaveGameStats();
        kills.Clear();
    }

    /// <summary>Called when the battle is lost. Freezes all enemies.</summary>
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
