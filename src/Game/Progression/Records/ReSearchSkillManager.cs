namespace Tolvane.QV.Progression;

/// <summary>What perks add to everything else: the player's, or those of somebody he fights.</summary>
public sealed class ReSearchSkillManager(List<ReSearchSkillModel>? perks)
{
    public ReSearchSkillManager()
        : this(null) { }

    public static ReSearchSkillManager GetInstance() => Singletons.Get<ReSearchSkillManager>();

    public List<ReSearchSkillModel> listReSearchSkillModel =>
        perks ?? DevuriSaveGameManager.instance.listReSearchSkillModel;

    public ReSearchSkillModel? GetSaveReSearchSkillWithType(ReSearchSkillType skillType) =>
        listReSearchSkillModel.Find(perk => perk.skillType == skillType);

    public ReSearchSkillModel? GetSaveReSearchSkillWithITem(ItemModel item) =>
        GetSaveReSearchSkillWithType(TypeOf(item.weaponType));

    public double GetHeroReSearchDamage(double damage) =>
        damage + GetBonus(ReSearchSkillType.BaseDamage) * damage / 100;

    public double GetBonusCoins(double coins) => coins + GetBonus(ReSearchSkillType.Gold) * coins / 100;

    public double GetPrecenBonusCoins() => GetBonus(ReSearchSkillType.Gold);

    public float GetBonusTokenPercent() => GetBonus(ReSearchSkillType.Token);

    public double GetCoinsLevelUpHero(double coins) =>
        coins + GetBonus(ReSearchSkillType.HeroCostUpgrade) * coins / -100;

    public float GetBossChange() => GetBonus(ReSearchSkillType.BossChangeIncrease);

    public float GetHeroDieTime(float seconds) =>
        GetBonus(ReSearchSkillType.EndlessDieTime) is var cut && cut <= seconds ? seconds - cut : 1;

    public float GetHeroProtectTime(float seconds) => seconds + GetBonus(ReSearchSkillType.EndlessProtectTime);

    public int GetLevelSkip() => (int)GetBonus(ReSearchSkillType.EndlessSkipLevel);

    public float GetHeroAttackSpeed() => GetBonus(ReSearchSkillType.AttackSpeed);

    public float GetRPPrestige() => GetBonus(ReSearchSkillType.ReasearchPointPrestige);

    public float GetPercentCityTax() => GetBonus(ReSearchSkillType.CityTax);

    public float GetItemReSearchDamage(ItemModel item, float damage) =>
        GetSaveReSearchSkillWithITem(item) is { } perk ? damage + perk.Bonus * damage / 100 : damage;

    float GetBonus(ReSearchSkillType type) => GetSaveReSearchSkillWithType(type)?.Bonus ?? 0;

    static ReSearchSkillType TypeOf(WeaponType weapon) =>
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
