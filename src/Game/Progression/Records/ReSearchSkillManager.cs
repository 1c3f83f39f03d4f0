namespace Tolvane.QV.Progression;

/// <summary>Calculates the bonuses from perks.</summary>
/// <param name="perks">The perks of an opponent, or null for those of the player.</param>
public sealed class ReSearchSkillManager(List<ReSearchSkillModel>? perks)
{
    public ReSearchSkillManager()
        : this(null) { }

    public static ReSearchSkillManager GetInstance() => Singletons.Get<ReSearchSkillManager>();

    public List<ReSearchSkillModel> listReSearchSkillModel =>
        perks ?? DevuriSaveGameManager.instance.listReSearchSkillModel;

    /// <summary>Returns the learned perk of a type, or null.</summary>
    public ReSearchSkillModel? GetSaveReSearchSkillWithType(ReSearchSkillType skillType) =>
        listReSearchSkillModel.Find(perk => perk.skillType == skillType);

    /// <summary>Returns the learned perk for the class of a weapon, or null. Other items have no class.</summary>
    public ReSearchSkillModel? GetSaveReSearchSkillWithITem(ItemModel item) =>
        item.itemType == ItemType.Weapon ? GetSaveReSearchSkillWithType(GetPerkType(item.weaponType)) : null;

    /// <summary>Returns the damage of a hero, including the bonus.</summary>
    public double GetHeroReSearchDamage(double damage) =>
        damage + GetBonus(ReSearchSkillType.BaseDamage) * damage / 100;

    /// <summary>Returns an amount of coins, including the bonus.</summary>
    public double GetBonusCoins(double coins) => coins + GetBonus(ReSearchSkillType.Gold) * coins / 100;

    /// <summary>Returns the bonus on earned coins, in percent.</summary>
    public double GetPrecenBonusCoins() => GetBonus(ReSearchSkillType.Gold);

    /// <summary>Returns the bonus on earned endless tokens, in percent.</summary>
    public float GetBonusTokenPercent() => GetBonus(ReSearchSkillType.Token);

    /// <summary>Returns the price of a hero level after the discount.</summary>
    public double GetCoinsLevelUpHero(double coins) =>
        coins + GetBonus(ReSearchSkillType.HeroCostUpgrade) * coins / -100;

    /// <summary>Returns the extra chance of a boss in endless battles, in percent.</summary>
    public float GetBossChange() => GetBonus(ReSearchSkillType.BossChangeIncrease);

    /// <summary>Returns how long a fallen hero is away in endless battles, reduced by the perk.</summary>
    /// <param name="seconds">The time without the perk.</param>
    public float GetHeroDieTime(float seconds)
    {
        var reduction = GetBonus(ReSearchSkillType.EndlessDieTime);
        return reduction <= seconds ? seconds - reduction : 1;
    }

    /// <summary>
    /// Returns how long a hero is invulnerable after returning in endless battles, extended by the perk.
    /// </summary>
    /// <param name="seconds">The time without the perk.</param>
    public float GetHeroProtectTime(float seconds) => seconds + GetBonus(ReSearchSkillType.EndlessProtectTime);

    /// <summary>Returns the extra kilometres that the player can skip at the start of an endless run.</summary>
    public int GetLevelSkip() => (int)GetBonus(ReSearchSkillType.EndlessSkipLevel);

    /// <summary>Returns the bonus on attack speed, in percent.</summary>
    public float GetHeroAttackSpeed() => GetBonus(ReSearchSkillType.AttackSpeed);

    /// <summary>Returns the bonus on the research points for ending an endless run, in percent.</summary>
    public float GetRPPrestige() => GetBonus(ReSearchSkillType.ReasearchPointPrestige);

    /// <summary>Returns the bonus on city taxes, in percent.</summary>
    public float GetPercentCityTax() => GetBonus(ReSearchSkillType.CityTax);

    /// <summary>Returns the damage of a weapon, including the bonus for its class.</summary>
    public float GetItemReSearchDamage(ItemModel item, float damage) =>
        GetSaveReSearchSkillWithITem(item) is { } perk ? damage + perk.Bonus * damage / 100 : damage;

    float GetBonus(ReSearchSkillType type) => GetSaveReSearchSkillWithType(type)?.Bonus ?? 0;

    static ReSearchSkillType GetPerkType(WeaponType weapon) =>
        weapon switch
        {
            WeaponType.Pistol => ReSearchSkillType.Pistol,
            WeaponType.Smg => ReSearchSkillType.Smg,
            WeaponType.ShotGun => ReSearchSkillType.Shotgun,
            WeaponType.Assault => ReSearchSkillType.Assault,
            WeaponType.Sniper => ReSearchSkillType.Sniper,
            WeaponType.Missile => ReSearchSkillType.Missile,
            WeaponType.Scifi => ReSearchSkillType.Scifi,
            _ => ReSearchSkillType.NoThing,
        };
}
