namespace Tolvane.QV.Battle;

public sealed class WaveModel
{
    public int waveID;
    public List<EnemyWaveModel> listEnemy = [];
    public float delayTime = 1;
    public float totalCoinFactor = 1;
    public float bloodFactor = 1;
    public double totalBlood;
    public float totalEndlessBloodFactor = 1;

    public void CopyFromOther(WaveModel other)
    {
        Fields.Copy(other, this, nameof(totalEndlessBloodFactor));
        listEnemy = other.listEnemy.ConvertAll(EnemyWaveModel.Copy);
    }

    internal static WaveModel Copy(WaveModel other)
    {
        var wave = new WaveModel();
        wave.CopyFromOther(other);
        return wave;
    }

    public double GetTotalBlood(int level, double endlessFactor) => listEnemy.Sum(enemy => enemy._newEndless
        ? enemy.hpEndlessBase * endlessFactor
        : bloodFactor * (enemy.bloodUpgrade * level + enemy.blood));
    public long GetTotalEnemy() => listEnemy.Count;
    public double GetTotalMincoins() => listEnemy.Sum(enemy => enemy.minCoins);
    public double GetTotalMaxcoins() => listEnemy.Sum(enemy => enemy.maxCoins);

    public void ChangeEnemy(EnemyModel old, EnemyModel next)
    {
        foreach (var enemy in listEnemy.Where(enemy => enemy.enemyID == old.charID))
            (enemy.enemyID, enemy.spritePath, enemy.coinsFactor) = (next.charID, next.spritePath, next.coinsFactor);
    }
}

/// <summary>One enemy of a wave and the cell where it appears.</summary>
public sealed class EnemyWaveModel
{
    public int enemyID;
    public int posX, posY;
    public string? spritePath;
    public bool isBoss;
    public long blood;
    public double minCoins, maxCoins;
    public float coinsFactor;
    public float bloodUpgrade;
    public Vector2 startPos;
    public float hpEndlessBase;
    public float coinsEndlessBase;
    public double damageEndless;
    public bool _newEndless;

    public void CopyFromOther(EnemyWaveModel other) => Fields.Copy(other, this);

    internal static EnemyWaveModel Copy(EnemyWaveModel other)
    {
        var enemy = new EnemyWaveModel();
        enemy.CopyFromOther(other);
        return enemy;
    }
}
