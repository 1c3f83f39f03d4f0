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
            curHero == null ? 0 : Endless(Damage(), GameConstant.dmgHeroFactor1, GameConstant.dmgHeroFactor2),
            dmgBuffPercent
        );

    /// <summary>
    /// Returns the damage of one shot with the growth of endless battles, regardless of
    /// <see cref="Loadout.GrowsInLeaps"/>.
    /// </summary>
    public double GetHeroDamageEndless() =>
        curHero == null ? 0 : ApplyEndlessGrowth(Damage(), GameConstant.dmgHeroFactor1, GameConstant.dmgHeroFactor2);

    /// <summary>Returns the maximum health.</summary>
    public double GetHeroBlood() =>
        AddPercent(
            curHero == null ? 0 : Endless(Blood(), GameConstant.hpHeroFactor1, GameConstant.hpHeroFactor2),
            hpBuffPercent
        );

    /// <summary>
    /// Returns the maximum health with the growth of endless battles, regardless of <see cref="Loadout.GrowsInLeaps"/>.
    /// </summary>
    public double GetHeroEndlessBlood() =>
        curHero == null ? 0 : ApplyEndlessGrowth(Blood(), GameConstant.hpHeroFactor1, GameConstant.hpHeroFactor2);

    /// <summary>Returns the extra damage of a critical hit, in percent.</summary>
    public float GetHeroCrit()
    {
        if (curHero == null)
            return 0;
        var crit = Base(static r => r.crit, static g => g.crit) + Items(static i => i.GetItemCrit(i.level));
        return AddPercent(crit, Items(static i => ScaleByLevel(i, i.critBufPecent, i.lvUpCritBufPecent)));
    }

    /// <summary>Returns the chance of a critical hit, in percent.</summary>
    public float GetHeroCritRate()
    {
        if (curHero == null)
            return 0;
        var rate =
            Base(static r => r.critRate, static g => g.critRate)
            + Items(static i => ScaleByLevel(i, i.crit, i.lvUpCrit));
        return AddPercent(rate, Items(static i => ScaleByLevel(i, i.critBufPecent, i.lvUpCritBufPecent)));
    }

    public float GetHeroArmor()
    {
        if (curHero == null)
            return 0;
        var armor =
            Base(static r => r.armor, static g => g.armor)
            + Items(static i => ScaleByLevel(i, i.armorBulf, i.lvUpArmorBulf));
        return AddPercent(armor, Items(static i => ScaleByLevel(i, i.armorBulfPecent, i.lvUpArmorBulfPecent)))
            + armorBuff;
    }

    /// <summary>Returns the number of shots per second. The cap doesn't limit the bonus from perks.</summary>
    public float GetHeroAtkRate()
    {
        if (curHero == null)
            return 0;
        var rate = Base(static r => r.atkRate, static g => g.atkRate);
        foreach (var item in listItems)
            rate += item.GetItemAtkRate(item.level, curHero);
        rate = AddPercent(rate, Items(static i => ScaleByLevel(i, i.atkRateBulfPecent, i.lvUpAtkRateBulfPecent)));
        return AddPercent(
            Math.Min(rate, curHero.isSupport ? AllyRateCap : RateCap),
            Math.Max(0, Perks.GetHeroAttackSpeed())
        );
    }

    /// <summary>Returns how much a hit slows an enemy, in percent.</summary>
    public float GetHeroslow() =>
        Base(static r => r.slow, static g => g.slow) + Items(static i => ScaleByLevel(i, i.slow, i.lvUpSlow));

    /// <summary>Returns how long a hit stuns an enemy, in seconds.</summary>
    public float GetHeroStun() =>
        Base(static r => r.stun, static g => g.stun) + Items(static i => ScaleByLevel(i, i.stun, i.lvUpStun));

    /// <summary>Returns how far a hit pushes an enemy back, in hundredths of a world unit.</summary>
    public float GetHeroFallback() =>
        Base(static r => r.fallBack, static g => g.fallBack)
        + Items(static i => ScaleByLevel(i, i.fallBack, i.lvUpFallBack));

    /// <summary>Returns the health that the hero restores to the castle per second.</summary>
    public float GetHeroRegain() =>
        Base(static r => r.regain, static g => g.regain)
        + Items(static i => ScaleByLevel(i, i.regainBulf, i.lvUpRegainBulf));

    /// <summary>Returns the chance that a hit slows or stuns an enemy, in percent.</summary>
    public float GetHeroPercentEffect() => Base(static r => r.percentEffect, static g => g.percentEffect);

    /// <summary>Returns the range of attacks in battles against monsters, in world units.</summary>
    public float GetHeroAtkRange() =>
        AddPercent(
            Base(static r => r.atkRange, static g => g.atkRange)
                + Items(static i => ScaleByLevel(i, i.atkRange, i.lvUpAtkRange)),
            atkRangeBuff
        );

    /// <summary>Returns the range of attacks in the arena.</summary>
    public float GetHeroPvPAtkRange() => AddPercent(Items(static i => i.pvpRange), atkRangeBuff);

    /// <summary>Returns how long an enemy stays slow after a hit, in seconds.</summary>
    public float GetHeroTimeSlow() => curHero!.timeSlow;

    double Damage()
    {
        var damage = Perks.GetHeroReSearchDamage(Base(static r => r.damage, static g => g.damage));
        var percent = 0f;
        foreach (var item in listItems)
            percent += item.GetItemDamage(item.level, curHero, Perks);
        return AddPercent(
            AddPercent(damage, percent),
            Items(static i => ScaleByLevel(i, i.inreaseDamage, i.lvUpInCreaseDamage))
        );
    }

    double Blood()
    {
        double blood =
            Base(static r => r.blood, static g => g.blood)
            + Items(static i => ScaleByLevel(i, i.bloodBulf, i.lvUpBloodBulf));
        return AddPercent(blood, Items(static i => ScaleByLevel(i, i.bloodBulfPecent, i.lvUpBloodBulfPecent)));
    }

    double Endless(double value, float factor, float levels) =>
        Loadout!.GrowsInLeaps ? ApplyEndlessGrowth(value, factor, levels) : value;

    double ApplyEndlessGrowth(double value, float factor, float levels) =>
        value + value * Math.Pow(factor, MathF.Floor(curHero!.level / levels));

    /// <summary>Returns a stat of the fighter without items, at the current level and star.</summary>
    float Base(Func<EvolutionLevel, float> value, Func<LevelUpCharacter, float> growth)
    {
        var row = curHero!.evolutionList[Math.Max(1, curHero.evolutionLevel) - 1];
        return value(row) + growth(row._levelUpModel) * (curHero.level - 1);
    }

    float Items(Func<ItemModel, float> value)
    {
        var sum = 0f;
        foreach (var item in listItems)
            sum += value(item);
        return sum;
    }

    /// <summary>
    /// Returns a value of an item at its level. Unlike the methods of <see cref="ItemModel"/>, this ignores the maximum
    /// level.
    /// </summary>
    static float ScaleByLevel(ItemModel item, float value, float growth) => value + growth * (item.level - 1);

    static double AddPercent(double value, float percent) => value + value * (percent / 100);

    static float AddPercent(float value, float percent) => value + value * percent / 100;
}
