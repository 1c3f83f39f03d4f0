// These aliases name the three uses of the same class.
global using Buff = Tolvane.QV.Heroes.HeroDataModel;
global using HeroValues = Tolvane.QV.Heroes.HeroDataModel;
global using Hit = Tolvane.QV.Heroes.HeroDataModel;

namespace Tolvane.QV.Heroes;

/// <summary>
/// A set of battle values. A <c>Hit</c> is the damage and effects of a shot or skill. <c>HeroValues</c> are the current
/// values of a hero, including buffs. A <c>Buff</c> contains the values that a skill adds.
/// </summary>
public sealed partial class HeroDataModel
{
    /// <summary>The damage of a single hit.</summary>
    public double damage;

    /// <summary>The number of shots per second. In a buff, the percentage to add.</summary>
    public float atkRate;

    /// <summary>The chance of a critical hit, and its additional damage, both in percent.</summary>
    public float CritRate,
        crit;

    /// <summary>The maximum health.</summary>
    public double blood;

    /// <summary>The percentage by which a hit slows an enemy.</summary>
    public float slow;

    /// <summary>The time in seconds for which a hit stuns an enemy.</summary>
    public float stun;

    /// <summary>The armour, which reduces the damage by enemies.</summary>
    public float armor;

    /// <summary>The range in world units. For a hit, the radius in which it takes effect.</summary>
    public float atkRange;

    /// <summary>The distance by which a hit pushes an enemy back, in hundredths of a world unit.</summary>
    public float fallBack;

    /// <summary>
    /// The chance in percent that a hit slows and stuns an enemy. Shots that collide with an enemy always slow it.
    /// </summary>
    public float percentEffect;

    /// <summary>The regeneration of the castle, in health per second.</summary>
    public float regain;

    /// <summary>The time in seconds for which a hit slows an enemy.</summary>
    public float timeSlow;

    /// <summary>The percentage to add to the damage.</summary>
    public float bonusDamage;

    /// <summary>The buffs that are included in these values.</summary>
    public List<Buff> listBuffSkill = [];

    /// <summary>The duration of a buff in seconds.</summary>
    public float duration;

    /// <summary>The hero behind these values, or null, for example for a cannon.</summary>
    public HeroData? _heroData;

    /// <summary>The skill that a buff comes from, or null if this is not a buff.</summary>
    SkillModel? source;

    /// <summary>
    /// The name of the physics layer that contains the enemies that a hit with these values can damage.
    /// </summary>
    public string EnemyLayer => _heroData?.Loadout?.EnemyLayer ?? "Enemy";

    /// <summary>Returns the hero behind these values, or null, for example for a cannon.</summary>
    public HeroData? GetHeroData() => _heroData;

    /// <summary>Replaces all values with those of a hero, without buffs.</summary>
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

    /// <summary>
    /// Replaces the values with those of a skill at its current level. The chance of its slow and stun effects is
    /// always 100 percent.
    /// </summary>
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
        atkRate = skill.AttackSpeedBonus;
        percentEffect = 100;
        atkRange = skill.GetSkillRange();
        duration = timeSlow = skill.duaration + skill.lvUpDuaration * (skill.level - 1);
    }

    /// <summary>
    /// Replaces the damage and effects with those of a cannon. The damage is then a percentage, usually of the heroes'
    /// damage per second, which the caller must convert.
    /// </summary>
    public void GetCannonData(CannonModel cannon)
    {
        damage = cannon.GetDamage();
        slow = cannon.GetSlow();
        stun = cannon.GetStun();
        fallBack = cannon.GetFallback();
        timeSlow = cannon.GetEffectDuration();
        percentEffect = cannon.GetHeroPercentEffect();
    }

    /// <summary>
    /// Replaces the damage and effects with those of the player's taps. The damage is then a percentage of the heroes'
    /// damage per second, which the caller must convert.
    /// </summary>
    public void GetTouchSkillData(TouchSkillModel touch)
    {
        damage = touch.GetDamage();
        crit = touch.GetCrit();
        slow = touch.GetSlow();
        stun = touch.GetStun();
        fallBack = touch.GetFallback();
        timeSlow = touch.GetSlowDuration();
    }

    /// <summary>
    /// Copies all values except the health. The list of buffs and the hero are shared with the original.
    /// </summary>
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
