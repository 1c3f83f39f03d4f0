namespace Tolvane.QV.Heroes;

public sealed partial class HeroDataModel
{
    public void AddBulfFromSkill(SkillModel skill)
    {
        var buff = new Buff { source = skill, _heroData = _heroData };
        buff.GetDataFromSkill(skill);
        AdditionFromOther(buff);
        listBuffSkill.Add(buff);
    }

    /// <summary>Takes off the very record that was added: the hero may have grown in between.</summary>
    public void RemoveBulfSkillActive(SkillModel skill)
    {
        if (listBuffSkill.Find(buff => buff.source == skill) is not { } buff)
            return;
        ReduceFromOther(buff);
        listBuffSkill.Remove(buff);
    }

    /// <summary>Puts the buffs on anew, worth as much as the hero is now.</summary>
    public void GetDataFromListSkill(List<Buff> buffs)
    {
        foreach (var buff in buffs)
        {
            if (buff.source is { } skill)
                buff.GetDataFromSkill(skill);
            AdditionFromOther(buff);
        }
    }

    public void AdditionFromOther(Buff other)
    {
        Add(other, 1);
        atkRate *= 1 + other.atkRate / 100;
        duration = Math.Max(duration, other.duration);
    }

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
