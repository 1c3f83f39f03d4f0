namespace Tolvane.QV.Battle;

/// <summary>The list of all kinds of enemies, as stored in the game data.</summary>
public sealed class ListEnemy
{
    public List<EnemyModel> listEnemy = [];
}

/// <summary>
/// The attributes of an enemy. The game data contains a record for each kind, and each enemy on the field has its own
/// copy.
/// </summary>
[Within(0)]
public sealed class EnemyModel
{
    public string? name;
    public string? description;
    public int charID;
    public int level;
    public int evolutionLevel;

    [Within(0.1, 100)]
    public float speed,
        originalSpeed,
        extraHighSpeed;
    public double damage;
    public float damageUpgrade;

    [Within(0.05, 20)]
    public float atkRate;
    public float crit;
    public double blood;
    public float bloodUpgrade;
    public float slow;
    public float stun;
    public float armor;
    public float armorUpgrade;
    public float atkRange;
    public float fallBack;
    public float percentEffect;
    public float regain;
    public string? sprite;
    public string? spritePath;
    public EnemyType enemyType;
    public DamageType damageType;
    public bool isSelect;
    public double coinRefund;
    public double minCoinRefund;
    public double maxcoinRefund;
    public double trueBlood;
    public float enemyZoneValue = 1;
    public double trueDamage;
    public float moneyZoneValue = 1;
    public float replayValue = 1;
    public float coinsFactor = 1;
    public int bulletBlock = 1;
    public double enemyBlood;
    public DevuriType devuriType;
    public List<EvolutionLevel> evolutionList = [];
    public List<LevelUpCharacter> levelUpList = [];
    public List<SkillModel> skillList = [];

    /// <summary>Returns a copy for an enemy on the field. The factors that depend on the battle are reset.</summary>
    public EnemyModel Copy()
    {
        var copy = (EnemyModel)MemberwiseClone();
        copy.replayValue = 1;
        copy.enemyBlood = 0;
        return copy;
    }

    /// <summary>
    /// Stores the original health, damage and speed, from which the values of each new enemy are calculated.
    /// </summary>
    internal void KeepDesignValues()
    {
        trueBlood = blood;
        trueDamage = damage;
        originalSpeed = speed;
    }
}
