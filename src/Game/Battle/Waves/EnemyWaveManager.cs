using System.Numerics;

namespace Tolvane.QV.Battle;

/// <summary>Sends the waves of a campaign battle and decides when it is won.</summary>
public sealed partial class EnemyWaveManager : Component
{
    public static EnemyWaveManager? Instance { get => field.Alive(); private set; }

    /// <summary>A hero's id (−1 for none) and the enemy that died.</summary>
    public event Action<int, Enemy>? OnEnemyKill;
    public int curWave, numbEnemyKill;
    public LevelModel? currentLevel;
    public readonly List<Enemy> listEnemy = [];
    public double curMoney;

    protected override void OnCreate() => Instance = this;

    public void CollectMoney(double value) => curMoney += value;
    public void OnEnemyDieing(Enemy enemy) => OnEnemyKill?.Invoke(enemy.heroIdKill, enemy);
    public void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID) { }
    public void AddEnemy(Enemy info, int parentID, int hp) { }
    public void OnGameOver() { }
}
