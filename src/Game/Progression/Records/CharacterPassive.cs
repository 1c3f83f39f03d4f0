namespace Tolvane.QV.Progression;

[Within(0)]
public sealed class CharacterPassive
{
    public enum PasiveActiveType
    {
        Always,
        AfterXShootTurn,
        CastleHP,
    }

    public int Id;
    public PasiveActiveType ActiveType;
    public int ValueToActive;
    public float BaseHeroDamagePercent;
    public AdditionPassiveEffect AdditionEffect = new();
    public string? sprite;
    public string? spritePath;
    public string passiveDes = "";
}

/// <summary>The bonus percent for weapons of one class.</summary>
public sealed class AdditionPassiveEffect
{
    public AdditionAttackEffect Type;
    public float AValue1;
    public float AValue2;
    public float AValue3;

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
