namespace Tolvane.QV.Heroes;

public enum TouchDamageType
{
    OneTarget,
    AOE,
}

/// <summary>
/// The values of the shot that a tap on the field fires. Fields that begin with <c>lvUp</c> contain the increase per
/// level. The type, the range and the damage over time (<c>dps</c>) are not used.
/// </summary>
[Within(0)]
public sealed class TouchSkillModel
{
    public TouchDamageType touchDamageType;

    /// <summary>The damage of a tap, as a percentage of the heroes' total damage per second.</summary>
    public float damage;
    public float lvUpDamage;
    public float range;
    public float lvUpRange;
    public int level;
    public float dpsDamage;
    public float dpsDamageDuration;

    /// <summary>The additional damage of a critical hit, in percent.</summary>
    public float crit;

    /// <summary>The percentage by which a hit slows the enemy.</summary>
    public float slow;

    /// <summary>The time in seconds for which a hit stuns the enemy.</summary>
    public float stun;

    /// <summary>The distance by which a hit pushes the enemy back, in hundredths of a world unit.</summary>
    public float fallBack;

    /// <summary>The time in seconds for which a hit slows the enemy.</summary>
    public float slowDuaration;
    public float lvUpCrit;
    public float lvUpSlow;
    public float lvUpStun;
    public float lvUpFallBack;
    public float lvUpDpsDamage;
    public float lvUpSlowDuaration;
    public float lvUpDpsDuration;

    /// <summary>The price from which that of each level is calculated.</summary>
    public float upgradePrice;
    public MoneyType moneyType;

    public TouchSkillModel Copy() => (TouchSkillModel)MemberwiseClone();

    /// <summary>
    /// Returns the damage at the current level, as a percentage of the heroes' total damage per second.
    /// </summary>
    public float GetDamage() => ScaleByLevel(damage, lvUpDamage);

    /// <summary>Returns the additional damage of a critical hit at the current level, in percent.</summary>
    public float GetCrit() => ScaleByLevel(crit, lvUpCrit);

    /// <summary>Returns the percentage by which a hit slows the enemy at the current level.</summary>
    public float GetSlow() => ScaleByLevel(slow, lvUpSlow);

    /// <summary>Returns the time in seconds for which a hit stuns the enemy at the current level.</summary>
    public float GetStun() => ScaleByLevel(stun, lvUpStun);

    /// <summary>Returns the distance by which a hit pushes the enemy back, in hundredths of a world unit.</summary>
    public float GetFallback() => ScaleByLevel(fallBack, lvUpFallBack);

    /// <summary>Returns the time in seconds for which a hit slows the enemy at the current level.</summary>
    public float GetSlowDuration() => ScaleByLevel(slowDuaration, lvUpSlowDuaration);

    float ScaleByLevel(float value, float growth) => level <= 0 ? value : value + growth * (level - 1);
}
