namespace Tolvane.QV.Progression;

/// <summary>The kind of a skill. The player uses active skills, while passive skills work automatically.</summary>
public enum SkillKind
{
    Active,
    Passive,
}

/// <summary>The form in which a skill takes effect, as given in the game's data.</summary>
public enum SkillType
{
    Line,
    CycleAoe,
    BulfAll,
    BulfOne,
    Aura,
    AOEBuyTime,
    Passive,
    CallPlane,
}

/// <summary>The side that a skill affects.</summary>
public enum SkillTarget
{
    Enemy,
    Hero,
}

/// <summary>The stat that a passive skill improves, as given in the game's data.</summary>
public enum PassiveType
{
    Bull,
    DamagePerkill,
    HpPerKill,
    AttackRatePerKill,
    CritPerkill,
}

/// <summary>The class of weapons that a hero's passive improves.</summary>
public enum AdditionAttackEffect
{
    None,
    WeaponPisol,
    WeaponSMG,
    WeaponSniper,
    WeaponShotGun,
    WeaponMissile,
    WeaponAssault,
    WeaponScifi,
}
