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
    public float slow;
    public float stun;
    public float armor;
    public float atkRange;
    public float fallBack;
    public float percentEffect;
    public float regain;
    public float timeSlow;
    public float bonusDamage;
    public List<Buff> listBuffSkill = [];
    public float duration;
    public HeroData? _heroData;

    /// <summary>The skill that a buff came from.</summary>
    SkillModel? source;

    /// <summary>The physics layer of those whom it may hurt.</summary>
    public string EnemyLayer => _heroData?.Loadout?.EnemyLayer ?? "Enemy";

    public HeroData? GetHeroData() => _heroData;

    public void GetHeroData(HeroData hero)
    {
        _heroData = hero;
        damage = hero.GetHeroDamage();
        atkRate = hero.GetHeroAtkRate();
        crit = hero.GetHeroCrit();
        CritRate = hero.GetHeroCritRate();
        blood = hero.GetHeroBlood();
        armor = hero.GetHeroArmor();
        regain = hero.GetHeroRegain();
        slow = hero.GetHeroslow();
        stun = hero.GetHeroStun();
        fallBack = hero.GetHeroFallback();
        atkRange = hero.GetHeroAtkRange();
        percentEffect = hero.GetHeroPercentEffect();
        timeSlow = hero.GetHeroTimeSlow();
    }

    /// <summary>The effect of a skill at its level. Its slow and stun always work.</summary>
    public void GetDataFromSkill(SkillModel skill)
    {
        var strength = _heroData!.GetHeroDamage();
        damage = strength * skill.GetSkillDamage() / 100;
        if (skill.inreaseDamage > 0)
            damage += strength * skill.GetSkillDamageBulf() / 100;
        crit = skill.GetSkillCrit();
        CritRate = skill.GetSkillCritBulf();
        slow = skill.GetSkillSlow();
        stun = skill.GetSkillStun();
        fallBack = skill.GetSkillRepel();
        atkRate = skill.atkRatePercent > 0 ? skill.atkRatePercent : skill.GetSkillRateBulf();
        percentEffect = 100;
        atkRange = skill.GetSkillRange();
        duration = timeSlow = skill.duaration + skill.lvUpDuaration * (skill.level - 1);
    }

    public void GetCannonData(CannonModel cannon)
    {
        damage = cannon.GetDamage();
        slow = cannon.GetSlow();
        stun = cannon.GetStun();
        fallBack = cannon.GetFallback();
        timeSlow = cannon.GetEffectDuration();
        percentEffect = cannon.GetHeroPercentEffect();
    }

    public void GetTouchSkillData(TouchSkillModel touch)
    {
        damage = touch.GetDamage();
        crit = touch.GetCrit();
        slow = touch.GetSlow();
        stun = touch.GetStun();
        fallBack = touch.GetFallback();
        timeSlow = touch.GetSlowDuration();
    }

    /// <summary>Everything but the hit points; the buffs and the calculator are shared.</summary>
    public void CopyFromOther(HeroDataModel other)
    {
        damage = other.damage;
        atkRate = other.atkRate;
        CritRate = other.CritRate;
        crit = other.crit;
        slow = other.slow;
        stun = other.stun;
        armor = other.armor;
        atkRange = other.atkRange;
        fallBack = other.fallBack;
        percentEffect = other.percentEffect;
        regain = other.regain;
        timeSlow = other.timeSlow;
        bonusDamage = other.bonusDamage;
        listBuffSkill = other.listBuffSkill;
        duration = other.duration;
        _heroData = other._heroData;
    }
}
