namespace Tolvane.QV.Battle;

/// <summary>The list of all kinds of enemies, as stored in the game data.</summary>
public sealed class ListEnemy
{
    public List<EnemyModel> listEnemy = [];
}

/// <summary>
/// The attributes of an enemy. The game data contains a record for each kind, and each enemy on the field has its own
/// copy. Fields without a description are self-explanatory, or part of the data format but unused.
/// </summary>
[Within(0)]
public sealed class EnemyModel
{
    public string? name;
    public string? description;
    public int charID;
    public int level;
    public int evolutionLevel;

    /// <summary>
    /// The walking speed, where 6 is one world unit per second, and its value in the game data. The third field
    /// currently has no effect.
    /// </summary>
    [Within(0.1, 100)]
    public float speed,
        originalSpeed,
        extraHighSpeed;
    public double damage;

    /// <summary>The damage that is added for each stage of the campaign.</summary>
    public float damageUpgrade;

    /// <summary>The number of attacks per second.</summary>
    [Within(0.05, 20)]
    public float atkRate;
    public float crit;

    /// <summary>The full hit points.</summary>
    public double blood;

    /// <summary>The hit points that are added for each stage of the campaign.</summary>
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

    /// <summary>The coins that the enemy paid when it died.</summary>
    public double coinRefund;
    public double minCoinRefund;
    public double maxcoinRefund;

    /// <summary>The hit points in the game data, before they are scaled to a stage.</summary>
    public double trueBlood;
    public float enemyZoneValue = 1;

    /// <summary>The damage in the game data, before it is scaled to a stage.</summary>
    public double trueDamage;
    public float moneyZoneValue = 1;

    /// <summary>The divisor for the coins that the enemy pays. It has no effect below 1.</summary>
    public float replayValue = 1;

    /// <summary>The factor for the coins that the enemy pays.</summary>
    public float coinsFactor = 1;

    /// <summary>The number of targets for which the enemy counts when a piercing shot passes through it.</summary>
    public int bulletBlock = 1;

    /// <summary>The hit points that the enemy contributes to the health bar of its wave.</summary>
    public double enemyBlood;
    public DevuriType devuriType;
    public List<EvolutionLevel> evolutionList = [];
    public List<LevelUpCharacter> levelUpList = [];
    public List<SkillModel> skillList = [];

    /// <summary>
    /// Returns a copy for a single enemy on the field, so that buffs don't change other enemies of the same kind.
    /// </summary>
    public EnemyModel Copy()
    {
        var copy = (EnemyModel)MemberwiseClone();
        copy.replayValue = 1;
        copy.enemyBlood = 0;
        return copy;
    }

    /// <summary>
    /// Stores the current health, damage and speed as the original values, from which the values of each new enemy are
    /// calculated. Call it once after loading the game data.
    /// </summary>
    internal void StoreOriginalValues()
    {
        trueBlood = blood;
        trueDamage = damage;
        originalSpeed = speed;
    }
}
