// One record serves three ends. Who uses it says by its name which of them he means.
global using Buff = Tolvane.QV.Heroes.HeroDataModel;
global using HeroValues = Tolvane.QV.Heroes.HeroDataModel;
global using Hit = Tolvane.QV.Heroes.HeroDataModel;

namespace Tolvane.QV.Heroes;

/// <summary>What a shot or a skill does to an enemy (a hit), what a hero is now with all that strengthens him (his values), or what a skill adds to these (a buff).</summary>
public sealed partial class HeroDataModel
{
    public double damage;

    /// <summary>Shots a second; in a buff, the percent that it adds.</summary>
    public float atkRate;

    /// <summary>Chance of a critical hit, and what it adds, in percent.</summary>
    public float CritRate,
        crit;
    public double blood;
    public float slow,
        stun,
        armor,
        atkRange,
        fallBack,
        percentEffect,
        regain,
        timeSlow,
        bonusDamage;
    public List<Buff> listBuffSkill = [];
    public float duration;
    public HeroData? _heroData;

    /// <summary>The skill that a buff came from.</summary>
    SkillModel? source;

    /// <summary>The physics layer of those whom it may hurt.</summary>
    public string Foes => _heroData?.Loadout?.Foes ?? "Enemy";

    public HeroData? GetHeroData() => _heroData;

    public void GetHeroData(HeroData hero)
    {
        _heroData = hero;
        (damage, atkRate) = (hero.GetHeroDamage(), hero.GetHeroAtkRate());
        (crit, CritRate) = (hero.GetHeroCrit(), hero.GetHeroCritRate());
        (blood, armor, regain) = (hero.GetHeroBlood(), hero.GetHeroArmor(), hero.GetHeroRegain());
        (slow, stun, fallBack) = (hero.GetHeroslow(), hero.GetHeroStun(), hero.GetHeroFallback());
        (atkRange, percentEffect, timeSlow) = (
            hero.GetHeroAtkRange(),
            hero.GetHeroPercentEffect(),
            hero.GetHeroTimeSlow()
        );
    }

    /// <summary>The effect of a skill at its level. Its slow and stun always work.</summary>
    public void GetDataFromSkill(SkillModel skill)
    {
        var strength = _heroData!.GetHeroDamage();
        damage = strength * skill.GetSkillDamage() / 100;
        if (skill.inreaseDamage > 0)
            damage += strength * skill.GetSkillDamageBulf() / 100;
        (crit, CritRate) = (skill.GetSkillCrit(), skill.GetSkillCritBulf());
        (slow, stun, fallBack) = (skill.GetSkillSlow(), skill.GetSkillStun(), skill.GetSkillRepel());
        atkRate = skill.atkRatePercent > 0 ? skill.atkRatePercent : skill.GetSkillRateBulf();
        (percentEffect, atkRange) = (100, skill.GetSkillRange());
        duration = timeSlow = skill.duaration + skill.lvUpDuaration * (skill.level - 1);
    }

    public void GetCannonData(CannonModel cannon)
    {
        (damage, slow, stun, fallBack) = (cannon.GetDamage(), cannon.GetSlow(), cannon.GetStun(), cannon.GetFallback());
        (timeSlow, percentEffect) = (cannon.GetEffectDuration(), cannon.GetHeroPercentEffect());
    }

    public void GetTouchSkillData(TouchSkillModel touch)
    {
        (damage, crit, slow, stun, fallBack) = (
            touch.GetDamage(),
            touch.GetCrit(),
            touch.GetSlow(),
            touch.GetStun(),
            touch.GetFallback()
        );
        timeSlow = touch.GetSlowDuration();
    }

    /// <summary>Everything but the hit points; the buffs and the calculator are shared.</summary>
    public void CopyFromOther(HeroDataModel other)
    {
        (damage, atkRate, CritRate, crit) = (other.damage, other.atkRate, other.CritRate, other.crit);
        (slow, stun, armor, atkRange, fallBack) = (other.slow, other.stun, other.armor, other.atkRange, other.fallBack);
        (percentEffect, regain, timeSlow, bonusDamage) = (
            other.percentEffect,
            other.regain,
            other.timeSlow,
            other.bonusDamage
        );
        (listBuffSkill, duration, _heroData) = (other.listBuffSkill, other.duration, other._heroData);
    }
}
