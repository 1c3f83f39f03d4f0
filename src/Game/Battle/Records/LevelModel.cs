namespace Tolvane.QV.Battle;

/// <summary>One stage with its waves, as a level file holds it.</summary>
[Within(0)]
public sealed class LevelModel
{
    public int id;
    public int zoneId;
    public LevelType Type;
    public string? LevelDescription;
    public float easyFactor = 1;
    public float normalFactor = 1.5f;
    public float hardFactor = 2;
    public int bonusCoin3Star;
    public int bonusCoin2Star;
    public int bonusCoin1Star;
    public int bonusGem3Star;
    public int bonusGem2Star;
    public int bonusGem1star;
    public int dailyPlay;
    public int raidTicket;
    public int stamina;
    public float raidTicketRate;
    public int minCoinRaid;
    public int maxCoinRaid;
    public int coinRaidRate;
    public int minGemRaid;
    public int maxGemRaid;
    public int gemRaidRate;
    public double totalCoins;
    public double coinsFactor;
    public double endlessBloodFactor;
    public LevelMode leveMode;
    public List<EnemyGoal> listEnemyGoal = [];
    public List<BonusMaterial> listBonusMaterial = [];
    public List<BonusRecipe> listBonusRecipe = [];
    public List<WaveModel> listWaveLevel = [];
    public int unlockAlliesID;
    public int treasureKey;
    public int itemID;
    public int heroID;
    public long totalBlood;
    public float levelWaveDelay;
    public float levelBloodFactor = 1;
    public float levelDamageFactor = 1;

    internal StageId Place => new(zoneId, id);

    /// <summary>The stage's number over all zones, from 1.</summary>
    internal int Number => Place.Number;

    /// <summary>A level whose waves can be changed; its goals and drops are the same.</summary>
    public LevelModel Copy()
    {
        var copy = (LevelModel)MemberwiseClone();
        copy.endlessBloodFactor = 0;
        copy.listWaveLevel = listWaveLevel.ConvertAll(static wave => wave.Copy());
        return copy;
    }

    public void CaculatorCoinFactor(double total) =>
        coinsFactor =
            total
            / listWaveLevel.Sum(wave =>
                (double)(wave.totalEndlessBloodFactor > 0 ? wave.totalEndlessBloodFactor : wave.totalCoinFactor)
            );

    public void CaculatorBloodFactor(double total)
    {
        var shares = 0f;
        foreach (var wave in listWaveLevel)
            shares += wave.totalEndlessBloodFactor;
        endlessBloodFactor = total / shares;
    }

    public double GetTotalBlood() =>
        (long)(listWaveLevel.Sum(wave => wave.GetTotalBlood(Number, 1)) * levelBloodFactor);

    public long GetTotalEnemy() => listWaveLevel.Sum(wave => wave.GetTotalEnemy());

    /// <summary>Seconds before a wave.</summary>
    public float GetWaveDelay(int wave) => levelWaveDelay > 0 ? levelWaveDelay : listWaveLevel[wave].delayTime;

    public EnemyGoal? GetEnemyGoal(int ememyID) => listEnemyGoal.Find(goal => goal.enemyID == ememyID);

    public bool CheckWaveHasBoss(int index) =>
        index < listWaveLevel.Count && listWaveLevel[index].listEnemy.Exists(enemy => enemy.isBoss);

    public int GetBonusCoins(int numbStar) => 0;

    public int GetBonusGem(int numbStar) => numbStar is >= 1 and <= 3 ? 2 * numbStar - 1 : 0;

    public List<BonusRecipe> GetBonusRecipe() =>
        [
            .. listBonusRecipe
                .Where(recipe => GameRandom.Range(0f, 1f) <= recipe.GetRate(leveMode))
                .Select(recipe => recipe.CopyWithRolledAmount()),
        ];

    public List<BonusMaterial> GetListBonusMaterial() =>
        [
            .. listBonusMaterial
                .Where(material => GameRandom.Range(0f, 1f) < material.GetRate(leveMode))
                .Select(material => material.CopyWithRolledAmount())
                .Where(material => material.numbMaterial > 0),
        ];

    public List<int> GetListMaterialID() => listBonusMaterial.ConvertAll(material => material.materialId);
}
