namespace Tolvane.QV.Battle;

/// <summary>A stage of the campaign with its waves, as stored in a level file.</summary>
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

    /// <summary>The factor for the coins that each enemy pays. See <see cref="CaculatorCoinFactor"/>.</summary>
    public double coinsFactor;

    /// <summary>
    /// The factor for the health of enemies in the endless mode. See <see cref="CaculatorBloodFactor"/>.
    /// </summary>
    public double endlessBloodFactor;
    public LevelMode leveMode;
    public List<EnemyGoal> listEnemyGoal = [];
    public List<BonusMaterial> listBonusMaterial = [];
    public List<BonusRecipe> listBonusRecipe = [];
    public List<WaveModel> listWaveLevel = [];
    public int unlockAlliesID;

    /// <summary>The ID of the chest that the player gets for the first victory, or 0.</summary>
    public int treasureKey;

    /// <summary>The ID of the weapon that the player gets for the first victory, or 0.</summary>
    public int itemID;

    /// <summary>The ID of the hero that the player gets for the first victory, or 0.</summary>
    public int heroID;
    public long totalBlood;

    /// <summary>The delay before each wave in seconds, or 0 if each wave has its own delay.</summary>
    public float levelWaveDelay;

    /// <summary>The factor for the health of all enemies.</summary>
    public float levelBloodFactor = 1;

    /// <summary>The factor for the damage of all enemies.</summary>
    public float levelDamageFactor = 1;

    /// <summary>The ID of the stage, which consists of its zone and its number within the zone.</summary>
    internal StageId StageId => new(zoneId, id);

    /// <summary>The number of the stage in the whole campaign, starting at 1.</summary>
    internal int Number => StageId.Number;

    /// <summary>
    /// Returns a copy whose waves can be changed without changing the original. The other lists are shared. The health
    /// factor for the endless mode is reset to 0 and must be calculated again.
    /// </summary>
    public LevelModel Copy()
    {
        var copy = (LevelModel)MemberwiseClone();
        copy.endlessBloodFactor = 0;
        copy.listWaveLevel = listWaveLevel.ConvertAll(static wave => wave.Copy());
        return copy;
    }

    /// <summary>Sets <see cref="coinsFactor"/> so that all waves together pay the given number of coins.</summary>
    public void CaculatorCoinFactor(double totalCoinCount) =>
        coinsFactor =
            totalCoinCount
            / listWaveLevel.Sum(wave =>
                (double)(wave.totalEndlessBloodFactor > 0 ? wave.totalEndlessBloodFactor : wave.totalCoinFactor)
            );

    /// <summary>
    /// Sets <see cref="endlessBloodFactor"/> so that the enemies of all waves together have the given health.
    /// </summary>
    public void CaculatorBloodFactor(double totalHealth)
    {
        var shares = 0f;
        foreach (var wave in listWaveLevel)
            shares += wave.totalEndlessBloodFactor;
        endlessBloodFactor = totalHealth / shares;
    }

    /// <summary>Returns the total health of all enemies in the stage.</summary>
    public double GetTotalBlood() =>
        (long)(listWaveLevel.Sum(wave => wave.GetTotalBlood(Number, 1)) * levelBloodFactor);

    /// <summary>Returns the number of enemies in the stage.</summary>
    public long GetTotalEnemy() => listWaveLevel.Sum(wave => wave.GetTotalEnemy());

    /// <summary>Returns the delay in seconds before the wave with the given index, which starts at 0.</summary>
    public float GetWaveDelay(int waveIndex) =>
        levelWaveDelay > 0 ? levelWaveDelay : listWaveLevel[waveIndex].delayTime;

    public EnemyGoal? GetEnemyGoal(int ememyID) => listEnemyGoal.Find(goal => goal.enemyID == ememyID);

    public bool CheckWaveHasBoss(int index) =>
        index < listWaveLevel.Count && listWaveLevel[index].listEnemy.Exists(enemy => enemy.isBoss);

    /// <summary>Returns 0, because stars don't earn extra coins.</summary>
    public int GetBonusCoins(int numbStar) => 0;

    /// <summary>Returns the number of gems for winning the stage with the given number of stars.</summary>
    public int GetBonusGem(int starCount) => starCount is >= 1 and <= 3 ? 2 * starCount - 1 : 0;

    /// <summary>Returns a random selection of the stage's recipes, as the reward for one victory.</summary>
    public List<BonusRecipe> GetBonusRecipe() =>
        [
            .. listBonusRecipe
                .Where(recipe => GameRandom.Range(0f, 1f) <= recipe.GetProbability(leveMode))
                .Select(recipe => recipe.CopyWithRandomAmount()),
        ];

    /// <summary>Returns a random selection of the stage's materials, as the reward for one victory.</summary>
    public List<BonusMaterial> GetListBonusMaterial() =>
        [
            .. listBonusMaterial
                .Where(material => GameRandom.Range(0f, 1f) < material.GetProbability(leveMode))
                .Select(material => material.CopyWithRandomAmount())
                .Where(material => material.numbMaterial > 0),
        ];

    public List<int> GetListMaterialID() => listBonusMaterial.ConvertAll(material => material.materialId);
}
