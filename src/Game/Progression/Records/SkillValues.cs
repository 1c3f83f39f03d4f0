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

    public float GetSkillArmorBulf() => ScaleByLevel(armorBulf, lvUpArmorBulf);

    public float GetSkillBloodBulf() => ScaleByLevel(bloodBulf, lvUpBloodBulf);

    public float GetSkillRegainBulf() => ScaleByLevel(regainBulf, lvUpRegainBulf);

    public float GetSkillRegainBulfPecent() => ScaleByLevel(regainBulfPercent, lvUpRegainBulfPecent);

    public float GetSkillCritBulf() => ScaleByLevel(critBuf, lvUpCritBuf);

    /// <summary>What clones have of the hero's damage, from 0 to 1.</summary>
    public float CloneShare => GetSkillDamage() / 10;

    /// <summary>Percent of his life that each kill gives back.</summary>
    public float HealingPerKill => bonusHpKill + bonusHPKillUpgrade * level;

    /// <summary>Percent of shots that set off a passive skill.</summary>
    public float PassiveChance => percentPassive + percentPassiveLvUp * level;

    /// <summary>Percent that shots gain after so many kills, up to a limit.</summary>
    public float KillBonus(int kills) => (bonusDamageKill + bonusDamageKillUpgrade * level) * Math.Min(maxStack, kills);

    public float GetCastleRegainBuff() => ScaleByLevel(castleRegainBuff, castleRegainBuffUpgrade);

    /// <summary>A castle with more life is healed by parts of it, and each point of a skill is worth this part a second.</summary>
    public const double LargeCastleHealth = 20000,
        RegainShare = 0.00008;

    /// <summary>Percent of a large castle that one use heals.</summary>
    public float LargeCastleRegain => GetSkillRegainBulf() * duaration * (float)RegainShare * 100;

    float ScaleByLevel(float value, float growth) => value + growth * (Math.Max(1, level) - 1);
}
