namespace Tolvane.QV.Heroes;

public enum TouchDamageType
{
    OneTarget,
    AOE,
}

/// <summary>The shot that a tap on the field fires.</summary>
[Within(0)]
public sealed class TouchSkillModel
{
    public TouchDamageType touchDamageType;
    public float damage;
    public float lvUpDamage;
    public float range;
    public float lvUpRange;
    public int level;
    public float dpsDamage;
    public float dpsDamageDuration;
    public float crit;
    public float slow;
    public float stun;
    public float fallBack;
    public float slowDuaration;
    public float lvUpCrit;
    public float lvUpSlow;
    public float lvUpStun;
    public float lvUpFallBack;
    public float lvUpDpsDamage;
    public float lvUpSlowDuaration;
    public float lvUpDpsDuration;
    public float upgradePrice;
    public MoneyType moneyType;

    public TouchSkillModel Copy() => (TouchSkillModel)MemberwiseClone();

    public float GetDamage() => At(damage, lvUpDamage);

    public float GetCrit() => At(crit, lvUpCrit);

    public float GetSlow() => At(slow, lvUpSlow);

    public float GetStun() => At(stun, lvUpStun);

    public float GetFallback() => At(fallBack, lvUpFallBack);

    public float GetSlowDuration() => At(slowDuaration, lvUpSlowDuaration);

    float At(float value, float growth) => level <= 0 ? value : value + growth * (level - 1);
}
