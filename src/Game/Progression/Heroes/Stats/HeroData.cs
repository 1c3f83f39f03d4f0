namespace Tolvane.QV.Progression;

/// <summary>Calculates the battle stats of a hero or an ally from a <see cref="Loadout"/>.</summary>
public sealed partial class HeroData
{
    const float AllyRateCap = 8;
    const float RateCap = 12;

    /// <summary>
    /// The bonuses from pets in the arena. They are percentages, except for the armour, which is in points.
    /// </summary>
    public float dmgBuffPercent,
        hpBuffPercent,
        armorBuff,
        atkRangeBuff;

    ReSearchSkillManager Perks => Loadout!.Perks;

    public CharacterModel? GetCurHero() => curHero;

    /// <summary>Returns the damage of one shot.</summary>
    public double GetHeroDamage() =>
        AddPercent(
            curHero == null
                ? 0
                : ApplyGrowth(GetBaseDamage(), GameConstant.dmgHeroFactor1, GameConstant.dmgHeroFactor2),
            dmgBuffPercent
        );

    /// <summary>
    /// Returns the damage of one shot with the growth of endless battles, regardless of
    /// <see cref="Loadout.UsesEndlessGrowth"/>.
    /// </summary>
    public double GetHeroDamageEndless() =>
        curHero == null
            ? 0
            : ApplyEndlessGrowth(GetBaseDamage(), GameConstant.dmgHeroFactor1, GameConstant.dmgHeroFactor2);

    /// <summary>Returns the maximum health.</summary>
    public double GetHeroBlood() =>
        AddPercent(
            curHero == null ? 0 : ApplyGrowth(GetBaseHealth(), GameConstant.hpHeroFactor1, GameConstant.hpHeroFactor2),
            hpBuffPercent
        );

    /// <summary>
    /// Returns the maximum health with the growth of endless battles, regardless of <see cref="Loadout.UsesEndlessGrowth"/>.
    /// </summary>
    public double GetHeroEndlessBlood() =>
        curHero == null
            ? 0
            : ApplyEndlessGrowth(GetBaseHealth(), GameConstant.hpHeroFactor1, GameConstant.hpHeroFactor2);

    /// <summary>Returns the extra damage of a critical hit, in percent.</summary>
    public float GetHeroCrit()
    {
        if (curHero == null)
            return 0;
        var crit = GetBaseValue(static r => r.crit, static g => g.crit) + SumItems(static i => i.GetItemCrit(i.level));
        return AddPercent(crit, SumItems(static i => ScaleByLevel(i, i.critBufPecent, i.lvUpCritBufPecent)));
    }

    /// <summary>Returns the chance of a critical hit, in percent.</summary>
    public float GetHeroCritRate()
    {
        if (curHero == null)
            return 0;
        var rate =
            GetBaseValue(static r => r.critRate, static g => g.critRate)
            + SumItems(static i => ScaleByLevel(i, i.crit, i.lvUpCrit));
        return AddPercent(rate, SumItems(static i => ScaleByLevel(i, i.critBufPecent, i.lvUpCritBufPecent)));
    }

    public float GetHeroArmor()
    {
        if (curHero == null)
            return 0;
        var armor =
            GetBaseValue(static r => r.armor, static g => g.armor)
            + SumItems(static i => ScaleByLevel(i, i.armorBulf, i.lvUpArmorBulf));
        return AddPercent(armor, SumItems(static i => ScaleByLevel(i, i.armorBulfPecent, i.lvUpArmorBulfPecent)))
            + armorBuff;
    }

    /// <summary>Returns the number of shots per second. The cap doesn't limit the bonus from perks.</summary>
    public float GetHeroAtkRate()
    {
        if (curHero == null)
            return 0;
        var rate = GetBaseValue(static r => r.atkRate, static g => g.atkRate);
        foreach (var item in listItems)
            rate += item.GetItemAtkRate(item.level, curHero);
        rate = AddPercent(rate, SumItems(static i => ScaleByLevel(i, i.atkRateBulfPecent, i.lvUpAtkRateBulfPecent)));
        return AddPercent(
            Math.Min(rate, curHero.isSupport ? AllyRateCap : RateCap),
            Math.Max(0, Perks.GetHeroAttackSpeed())
        );
    }

    /// <summary>Returns how much a hit slows an enemy, in percent.</summary>
    public float GetHeroslow() =>
        GetBaseValue(static r => r.slow, static g => g.slow)
        + SumItems(static i => ScaleByLevel(i, i.slow, i.lvUpSlow));

    /// <summary>Returns how long a hit stuns an enemy, in seconds.</summary>
    public float GetHeroStun() =>
        GetBaseValue(static r => r.stun, static g => g.stun)
        + SumItems(static i => ScaleByLevel(i, i.stun, i.lvUpStun));

    /// <summary>Returns how far a hit pushes an enemy back, in hundredths of a world unit.</summary>
    public float GetHeroFallback() =>
        GetBaseValue(static r => r.fallBack, static g => g.fallBack)
        + SumItems(static i => ScaleByLevel(i, i.fallBack, i.lvUpFallBack));

    /// <summary>
    /// Returns the health that the hero restores to the castle per second. Large castles heal proportionally more.
    /// </summary>
    public float GetHeroRegain() =>
        GetBaseValue(static r => r.regain, static g => g.regain)
        + SumItems(static i => ScaleByLevel(i, i.regainBulf, i.lvUpRegainBulf));

    /// <summary>Returns the chance that a hit slows or stuns an enemy, in percent.</summary>
    public float GetHeroPercentEffect() => GetBaseValue(static r => r.percentEffect, static g => g.percentEffect);

    /// <summary>Returns the range of attacks in battles against monsters, in world units.</summary>
    public float GetHeroAtkRange() =>
        AddPercent(
            GetBaseValue(static r => r.atkRange, static g => g.atkRange)
                + SumItems(static i => ScaleByLevel(i, i.atkRange, i.lvUpAtkRange)),
            atkRangeBuff
        );

    /// <summary>Returns the range of attacks in the arena.</summary>
    public float GetHeroPvPAtkRange() => AddPercent(SumItems(static i => i.pvpRange), atkRangeBuff);

    /// <summary>Returns how long an enemy stays slow after a hit, in seconds.</summary>
    public float GetHeroTimeSlow() => curHero!.timeSlow;

    double GetBaseDamage()
    {
        var damage = Perks.GetHeroReSearchDamage(GetBaseValue(static r => r.damage, static g => g.damage));
        var percent = 0f;
        foreach (var item in listItems)
            percent += item.GetItemDamage(item.level, curHero, Perks);
        return AddPercent(
            AddPercent(damage, percent),
            SumItems(static i => ScaleByLevel(i, i.inreaseDamage, i.lvUpInCreaseDamage))
        );
    }

    double GetBaseHealth()
    {
        double blood =
            GetBaseValue(static r => r.blood, static g => g.blood)
            + SumItems(static i => ScaleByLevel(i, i.bloodBulf, i.lvUpBloodBulf));
        return AddPercent(blood, SumItems(static i => ScaleByLevel(i, i.bloodBulfPecent, i.lvUpBloodBulfPecent)));
    }

    double ApplyGrowth(double value, float factor, float levels) =>
        Loadout!.UsesEndlessGrowth ? ApplyEndlessGrowth(value, factor, levels) : value;

    double ApplyEndlessGrowth(double value, float factor, float levels) =>
        value + value * Math.Pow(factor, MathF.Floor(curHero!.level / levels));

    /// <summary>
    /// Returns a stat of the hero without items. <paramref name="getValue"/> selects the stat at level 1, and
    /// <paramref name="getGrowth"/> selects the amount that each further level adds.
    /// </summary>
    float GetBaseValue(Func<EvolutionLevel, float> getValue, Func<LevelUpCharacter, float> getGrowth)
    {
        var row = curHero!.evolutionList[Math.Max(1, curHero.evolutionLevel) - 1];
        return getValue(row) + getGrowth(row._levelUpModel) * (curHero.level - 1);
    }

    float SumItems(Func<ItemModel, float> getValue)
    {
        var sum = 0f;
        foreach (var item in listItems)
            sum += getValue(item);
        return sum;
    }

    /// <summary>
    /// Returns a stat of an item at its current level, even above the maximum. <paramref name="baseValue"/> is the stat
    /// at level 1, and each further level adds <paramref name="growthPerLevel"/>.
    /// </summary>
    static float ScaleByLevel(ItemModel item, float baseValue, float growthPerLevel) =>
        baseValue + growthPerLevel * (item.level - 1);

    static double AddPercent(double value, float percent) => value + value * (percent / 100);

    static float AddPercent(float value, float percent) => value + value * percent / 100;
}
