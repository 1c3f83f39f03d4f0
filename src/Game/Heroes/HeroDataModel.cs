namespace Tolvane.QV.Heroes;

/// <summary>What a shot or a skill does, and what a hero is with its buffs.</summary>
public sealed class HeroDataModel
{
    public double damage;
    public float atkRate, CritRate, crit;
    public double blood;
    public float slow, stun, armor, atkRange, fallBack, percentEffect, regain, timeSlow, bonusDamage;
    public List<HeroDataModel> listBuffSkill = [];
    public float duration;
    public HeroData? _heroData;
}
