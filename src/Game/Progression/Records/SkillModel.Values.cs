namespace Tolvane.QV.Progression;

public sealed partial class SkillModel
{
    public float GetSkillDamage() => ScaleByLevel(damagePercentIncrease, lvUpDamage);

    public float GetSkillRange() => ScaleByLevel(atkRange, lvUpAtkRange);

    public float GetSkillCrit() => ScaleByLevel(crit, lvUpCrit);

    public float GetSkillCoolDown() => ScaleByLevel(coolDown, -lvUpCoolDown);

    public float GetSkillSlow() => ScaleByLevel(slow, lvUpSlow);

    public float GetSkillStun() => ScaleByLevel(stun, lvUpStun);

    public float GetSkillRepel() => ScaleByLevel(fallBack, lvUpFallBack);

    public float GetSkillDuration() => ScaleByLevel(duaration, -lvUpDuaration);

    public float GetSkillDamageBulf() => ScaleByLevel(inreaseDamage, lvUpInCreaseDamage);

    public float GetSkillRateBulf() => ScaleByLevel(atkRate, lvUpAtkRate);

    /// <summary>The increase of the attack speed in percent.</summary>
    public float AttackSpeedBonus => atkRatePercent > 0 ? atkRatePercent : GetSkillRateBulf();

    public float GetSkillArmorBulf() => ScaleByLevel(armorBulf, lvUpArmorBulf);

    public float GetSkillBloodBulf() => ScaleByLevel(bloodBulf, lvUpBloodBulf);

    public float GetSkillRegainBulf() => ScaleByLevel(regainBulf, lvUpRegainBulf);

    public float GetSkillRegainBulfPecent() => ScaleByLevel(regainBulfPercent, lvUpRegainBulfPecent);

    public float GetSkillCritBulf() => ScaleByLevel(critBuf, lvUpCritBuf);

    /// <summary>The damage of a clone that the skill creates, as a fraction of the hero's damage (0 to 1).</summary>
    public float CloneDamageFraction => GetSkillDamage() / 10;

    /// <summary>The percentage of the hero's health that is restored after each kill.</summary>
    public float HealingPerKill => bonusHpKill + bonusHPKillUpgrade * level;

    /// <summary>The chance that a shot of the hero triggers this passive skill, in percent.</summary>
    public float PassiveChance => percentPassive + percentPassiveLvUp * level;

    /// <summary>
    /// Returns the extra damage that the skill gives after <paramref name="killCount"/> kills, in percent. At most
    /// <see cref="maxStack"/> kills count.
    /// </summary>
    public float GetKillBonus(int killCount) =>
        (bonusDamageKill + bonusDamageKillUpgrade * level) * Math.Min(maxStack, killCount);

    /// <summary>Returns the percentage of the castle's health that the skill restores.</summary>
    public float GetCastleRegainBuff() => ScaleByLevel(castleRegainBuff, castleRegainBuffUpgrade);

    /// <summary>
    /// The health above which healing is a fraction of the castle's health instead of a number of points, and the
    /// fraction per second that replaces one point.
    /// </summary>
    public const double LargeCastleHealth = 20000,
        RegainFraction = 0.00008;

    /// <summary>
    /// The percentage of the castle's health that one use of the skill restores in a large castle. A castle is large if
    /// its health is above <see cref="LargeCastleHealth"/>.
    /// </summary>
    public float LargeCastleHealing => GetSkillRegainBulf() * duaration * (float)RegainFraction * 100;

    float ScaleByLevel(float value, float growth) => value + growth * (Math.Max(1, level) - 1);
}
