namespace Tolvane.QV.Progression;

/// <summary>A skill of a hero, an ally, a castle or a boss.</summary>
[Within(0)]
public sealed partial class SkillModel
{
    public string name = "",
        description = "";
    public int skillID;
    public int level,
        maxLevel;
    public int goldUpgrade,
        gemUpgrade;
    public int numbAttack;
    public float damagePercentIncrease,
        atkRange,
        crit,
        coolDown,
        manaUsed;
    public float slow,
        stun,
        fallBack,
        duaration,
        dpsDamage;
    public float timeProgress,
        timeAoeDuration,
        timeAoeInterval;
    public float inreaseDamage,
        atkRate;
    public float armorBulf,
        bloodBulf,
        regainBulf,
        regainBulfPercent,
        critBuf;
    public float lvUpInCreaseDamage,
        lvUpCoolDown,
        lvUpArmorBulf,
        lvUpBloodBulf,
        lvUpRegainBulf,
        lvUpRegainBulfPecent,
        lvUpCritBuf;
    public float atkRatePercent;
    public float percentPassive,
        percentPassiveLvUp;
    public float lvUpDamage,
        lvUpAtkRange,
        lvUpAtkRate,
        lvUpCritRate,
        lvUpCrit,
        lvUpTimeReload,
        lvUpManaUsed;
    public float lvUpSlow,
        lvUpStun,
        lvUpFallBack,
        lvUpDpsDamage,
        lvUpDuaration;
    public string? iconItem,
        sprite,
        spritePath,
        prefabPath;
    public SkillKind Kind;
    public SkillType skillTypes;
    public DamageType damageType;
    public SkillTarget targetType;
    public PassiveType passiveType;
    public int characterLevel,
        characterEvolution;
    public float bonusDamageKill,
        bonusDamageKillUpgrade;
    public float castleRegainBuff,
        castleRegainBuffUpgrade;
    public int maxStack;
    public float bonusHpKill,
        bonusHPKillUpgrade;

    /// <summary>Its damage is that of clones, in tenths of the hero's own.</summary>
    public bool callsClones;

    public SkillModel Copy() => (SkillModel)MemberwiseClone();
}
