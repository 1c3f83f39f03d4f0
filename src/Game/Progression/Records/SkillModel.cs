namespace Tolvane.QV.Progression;

/// <summary>A skill of a hero, an ally, a castle or a boss.</summary>
[Within(0)]
public sealed partial class SkillModel
{
    public string name = "";
    public string description = "";
    public int skillID;
    public int level;
    public int maxLevel;

    /// <summary>The price of the next level in coins, to be multiplied by the current level.</summary>
    public int goldUpgrade;

    /// <summary>The price of the next level in gems, to be multiplied by the current level.</summary>
    public int gemUpgrade;
    public int numbAttack;
    public float damagePercentIncrease;
    public float atkRange;
    public float crit;
    public float coolDown;
    public float manaUsed;
    public float slow;
    public float stun;
    public float fallBack;
    public float duaration;
    public float dpsDamage;
    public float timeProgress;
    public float timeAoeDuration;
    public float timeAoeInterval;
    public float inreaseDamage;
    public float atkRate;
    public float armorBulf;
    public float bloodBulf;
    public float regainBulf;
    public float regainBulfPercent;
    public float critBuf;
    public float lvUpInCreaseDamage;
    public float lvUpCoolDown;
    public float lvUpArmorBulf;
    public float lvUpBloodBulf;
    public float lvUpRegainBulf;
    public float lvUpRegainBulfPecent;
    public float lvUpCritBuf;
    public float atkRatePercent;
    public float percentPassive;
    public float percentPassiveLvUp;
    public float lvUpDamage;
    public float lvUpAtkRange;
    public float lvUpAtkRate;
    public float lvUpCritRate;
    public float lvUpCrit;
    public float lvUpTimeReload;
    public float lvUpManaUsed;
    public float lvUpSlow;
    public float lvUpStun;
    public float lvUpFallBack;
    public float lvUpDpsDamage;
    public float lvUpDuaration;
    public string? iconItem;
    public string? sprite;
    public string? spritePath;
    public string? prefabPath;
    public SkillKind Kind;
    public SkillType skillTypes;
    public DamageType damageType;
    public SkillTarget targetType;
    public PassiveType passiveType;

    /// <summary>The level that the hero needs to unlock the skill.</summary>
    public int characterLevel;

    /// <summary>The number of stars that the hero needs to unlock the skill.</summary>
    public int characterEvolution;
    public float bonusDamageKill;
    public float bonusDamageKillUpgrade;
    public float castleRegainBuff;
    public float castleRegainBuffUpgrade;
    public int maxStack;
    public float bonusHpKill;
    public float bonusHPKillUpgrade;

    /// <summary>
    /// Whether the skill creates clones. Its damage is then that of a clone, in tenths of the hero's damage.
    /// </summary>
    public bool callsClones;

    public SkillModel Copy() => (SkillModel)MemberwiseClone();
}
