namespace Tolvane.QV.Progression;

/// <summary>A passive ability of a hero.</summary>
[Within(0)]
public sealed class CharacterPassive
{
    /// <summary>The condition that activates a passive ability.</summary>
    public enum PasiveActiveType
    {
        Always,
        AfterXShootTurn,
        CastleHP,
    }

    public int Id;
    public PasiveActiveType ActiveType;

    /// <summary>The number of shots between two activations, or 0 if shots don't activate the ability.</summary>
    public int ValueToActive;
    public float BaseHeroDamagePercent;
    public AdditionPassiveEffect AdditionEffect = new();
    public string? sprite;
    public string? spritePath;
    public string passiveDes = "";
}

/// <summary>The bonus of a passive for one class of weapons.</summary>
public sealed class AdditionPassiveEffect
{
    public AdditionAttackEffect Type;

    /// <summary>The extra damage in percent.</summary>
    public float AValue1;
    public float AValue2;
    public float AValue3;

    /// <summary>Returns the localisation key of the description.</summary>
    public string GetPassiveLangKey() =>
        Type switch
        {
            AdditionAttackEffect.WeaponPisol => "hero_passive_pisol",
            AdditionAttackEffect.WeaponSMG => "hero_passive_smg",
            AdditionAttackEffect.WeaponSniper => "hero_passive_sniper",
            AdditionAttackEffect.WeaponShotGun => "hero_passive_shotgun",
            AdditionAttackEffect.WeaponMissile => "hero_passive_missile",
            AdditionAttackEffect.WeaponAssault => "hero_passive_assault",
            AdditionAttackEffect.WeaponScifi => "hero_passive_scifi",
            _ => "",
        };

    internal bool AppliesTo(WeaponType weapon) =>
        Type switch
        {
            AdditionAttackEffect.WeaponPisol => weapon == WeaponType.Pistol,
            AdditionAttackEffect.WeaponSMG => weapon == WeaponType.Smg,
            AdditionAttackEffect.WeaponSniper => weapon == WeaponType.Sniper,
            AdditionAttackEffect.WeaponShotGun => weapon == WeaponType.ShotGun,
            AdditionAttackEffect.WeaponMissile => weapon == WeaponType.Missile,
            AdditionAttackEffect.WeaponAssault => weapon == WeaponType.Assault,
            AdditionAttackEffect.WeaponScifi => weapon == WeaponType.Scifi,
            _ => false,
        };
}
