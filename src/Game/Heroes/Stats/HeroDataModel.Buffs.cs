namespace Tolvane.QV.Heroes;

public sealed partial class HeroDataModel
{
    /// <summary>Adds the buff of a skill to these values.</summary>
    public void AddBulfFromSkill(SkillModel skill)
    {
        var buff = new Buff { source = skill, _heroData = _heroData };
        buff.GetDataFromSkill(skill);
        AdditionFromOther(buff);
        listBuffSkill.Add(buff);
    }

    /// <summary>
    /// Removes the buff that was added for a skill. The stored record is used, because the hero may have been upgraded
    /// since.
    /// </summary>
    public void RemoveBulfSkillActive(SkillModel skill)
    {
        if (listBuffSkill.Find(buff => buff.source == skill) is not { } buff)
            return;
        ReduceFromOther(buff);
        listBuffSkill.Remove(buff);
    }

    /// <summary>
    /// Adds existing buffs again after the hero's values were recalculated. Buffs from skills adapt to the new values.
    /// </summary>
    public void GetDataFromListSkill(List<Buff> buffs)
    {
        foreach (var buff in buffs)
        {
            if (buff.source is { } skill)
                buff.GetDataFromSkill(skill);
            AdditionFromOther(buff);
        }
    }

    /// <summary>Adds the values of a buff, without storing it in the list of buffs.</summary>
    public void AdditionFromOther(Buff other)
    {
        Add(other, 1);
        atkRate *= 1 + other.atkRate / 100;
        duration = Math.Max(duration, other.duration);
    }

    /// <summary>Subtracts the values of a buff, without removing it from the list of buffs.</summary>
    public void ReduceFromOther(Buff other)
    {
        Add(other, -1);
        atkRate /= 1 + other.atkRate / 100;
    }

    void Add(Buff other, int sign)
    {
        damage += sign * other.damage;
        blood += sign * other.blood;
        crit += sign * other.crit;
        CritRate += sign * other.CritRate;
        slow += sign * other.slow;
        stun += sign * other.stun;
        armor += sign * other.armor;
        atkRange += sign * other.atkRange;
        fallBack += sign * other.fallBack;
        regain += sign * other.regain;
        timeSlow += sign * other.timeSlow;
    }
}
