namespace Tolvane.QV.Battle;

/// <summary>A wave of enemies in a stage.</summary>
[Within(0)]
public sealed class WaveModel
{
    public int waveID;
    public List<EnemyWaveModel> listEnemy = [];

    /// <summary>The delay before the wave in seconds.</summary>
    [Within(0, 60)]
    public float delayTime = 1;

    /// <summary>The share of the wave in the coins of its stage, relative to the other waves.</summary>
    public float totalCoinFactor = 1;

    /// <summary>The factor for the health of the enemies.</summary>
    public float bloodFactor = 1;
    public double totalBlood;

    /// <summary>
    /// The share of the wave in the health and coins of its stage in the endless mode, relative to the other waves.
    /// </summary>
    public float totalEndlessBloodFactor = 1;

    /// <summary>
    /// Returns a copy whose list of enemies can be changed without changing the original. The factor for the endless
    /// mode is reset to 1.
    /// </summary>
    public WaveModel Copy()
    {
        var copy = (WaveModel)MemberwiseClone();
        copy.totalEndlessBloodFactor = 1;
        copy.listEnemy = listEnemy.ConvertAll(static enemy => enemy.Copy());
        return copy;
    }

    /// <summary>
    /// Returns the total health of the enemies in the wave. <paramref name="stageNumber"/> is the number of the stage
    /// in the whole campaign, and <paramref name="endlessFactor"/> is the health factor of the endless mode.
    /// </summary>
    public double GetTotalBlood(int stageNumber, double endlessFactor) =>
        listEnemy.Sum(enemy =>
            enemy._newEndless
                ? enemy.hpEndlessBase * endlessFactor
                : bloodFactor * (enemy.bloodUpgrade * stageNumber + enemy.blood)
        );

    public long GetTotalEnemy() => listEnemy.Count;
}

/// <summary>An enemy of a wave, with the grid cell in which it appears.</summary>
[Within(0)]
public sealed class EnemyWaveModel
{
    public int enemyID;

    /// <summary>The column and the row of the grid cell, from 0.</summary>
    [Within(0, 20)]
    public int posX,
        posY;
    public string? spritePath;
    public bool isBoss;
    public long blood;
    public double minCoins;
    public double maxCoins;
    public float coinsFactor;
    public float bloodUpgrade;
    public Vector2 startPos;

    /// <summary>The enemy's share in the health of an endless stage, relative to the other enemies.</summary>
    public float hpEndlessBase;
    public float coinsEndlessBase;

    /// <summary>The damage of the enemy in the endless mode.</summary>
    public double damageEndless;

    /// <summary>Whether the enemy's health and damage are calculated by the rules of the endless mode.</summary>
    public bool _newEndless;

    public EnemyWaveModel Copy() => (EnemyWaveModel)MemberwiseClone();
}
