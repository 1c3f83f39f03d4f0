namespace Tolvane.QV.Progression;

public sealed partial class SkillModel
{
    public float GetSkillDamage() => At(damagePercentIncrease, lvUpDamage);

    public float GetSkillRange() => At(atkRange, lvUpAtkRange);

    public float GetSkillCrit() => At(crit, lvUpCrit);

    public float GetSkillCoolDown() => At(coolDown, -lvUpCoolDown);

    public float GetSkillSlow() => At(slow, lvUpSlow);

    public float GetSkillStun() => At(stun, lvUpStun);

    public float GetSkillRepel() => At(fallBack, lvUpFallBack);

    public float GetSkillDuration() => At(duaration, -lvUpDuaration);

    public float GetSkillDamageBulf() => At(inreaseDamage, lvUpInCreaseDamage);

    public float GetSkillRateBulf() => At(atkRate, lvUpAtkRate);

    public float GetSkillArmorBulf() => At(armorBulf, lvUpArmorBulf);

    public float GetSkillBloodBulf() => At(bloodBulf, lvUpBloodBulf);

    public float GetSkillRegainBulf() => At(regainBulf, lvUpRegainBulf);

    public float GetSkillRegainBulfPecent() => At(regainBulfPercent, lvUpRegainBulfPecent);

    public float GetSkillCritBulf() => At(critBuf, lvUpCritBuf);

    /// <summary>What clones have of the hero's damage, from 0 to 1.</summary>
    public float CloneShare => GetSkillDamage() / 10;

    /// <summary>Percent of his life that each kill gives back.</summary>
    public float HealingPerKill => bonusHpKill + bonusHPKillUpgrade * level;

    /// <summary>Percent of shots that set off a passive skill.</summary>
    public float PassiveChance => percentPassive + percentPassiveLvUp * level;

    /// <summary>Percent that shots gain after so many kills, up to a limit.</summary>
    public float KillBonus(int kills) => (bonusDamageKill + bonusDamageKillUpgrade * level) * Math.Min(maxStack, kills);

    public float GetCastleRegainBuff() => At(castleRegainBuff, castleRegainBuffUpgrade);

    /// <summary>A castle with more life is healed by parts of it, and each point of a skill is worth this part a second.</summary>
    public const double LargeCastle = 20000,
        RegainShare = 0.00008;

    /// <summary>Percent of a large castle that one use heals.</summary>
    public float LargeCastleRegain => GetSkillRegainBulf() * duaration * (float)RegainShare * 100;

    float At(float value, float growth) => value + growth * (Math.Max(1, level) - 1);
}
