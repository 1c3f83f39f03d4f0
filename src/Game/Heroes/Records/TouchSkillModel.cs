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

    public float GetDamage() => ScaleByLevel(damage, lvUpDamage);

    public float GetCrit() => ScaleByLevel(crit, lvUpCrit);

    public float GetSlow() => ScaleByLevel(slow, lvUpSlow);

    public float GetStun() => ScaleByLevel(stun, lvUpStun);

    public float GetFallback() => ScaleByLevel(fallBack, lvUpFallBack);

    public float GetSlowDuration() => ScaleByLevel(slowDuaration, lvUpSlowDuaration);

    float ScaleByLevel(float value, float growth) => level <= 0 ? value : value + growth * (level - 1);
}
