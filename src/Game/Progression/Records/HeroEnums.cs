namespace Tolvane.QV.Progression;

public enum SkillKind
{
    Active,
    Passive,
}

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

public enum SkillTarget
{
    Enemy,
    Hero,
}

public enum PassiveType
{
    Bull,
    DamagePerkill,
    HpPerKill,
    AttackRatePerKill,
    CritPerkill,
}

/// <summary>The weapon class that a hero's passive favours.</summary>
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
