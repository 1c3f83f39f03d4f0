using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>A hero whose buttons reach skills of his own. Each kind says what its skills do; the second is a help for the castle unless it says otherwise.</summary>
public abstract class SkilledHero : MainHeroIngameController
{
    bool IsOut => CurHeroStatus is MainHeroStatus.Stun or MainHeroStatus.Die;

    public sealed override void UsedSkill(SkillModel skillModel, Vector2 postion, SkillInGameControl? skillInGameControl)
    {
        if (!IsOut) CastByHand(skillModel, Aim(skillModel, postion), skillInGameControl);
    }
    public sealed override bool AutoUsedSkill(SkillModel skillModel, SkillInGameControl skillInGameControl)
    {
        if (IsOut || !targetEnemy.IsLive() || !Cast(skillModel, targetEnemy.Node.WorldPosition)) return false;
        skillInGameControl.CoundownSkill();
        return true;
    }

    /// <summary>Skills that are not dragged to a place go for the target, or straight up the field.</summary>
    protected virtual Vector2 Aim(SkillModel skill, Vector2 postion) =>
        skill.skillTypes == SkillType.CycleAoe ? postion : targetEnemy.IsLive() ? targetEnemy.Node.WorldPosition : Node.WorldPosition + new Vector2(0, 8);

    protected virtual void CastByHand(SkillModel skill, Vector2 at, SkillInGameControl? button) => Cast(skill, at);
    /// <summary>False when this is not a skill of the hero's own.</summary>
    protected abstract bool Cast(SkillModel skill, Vector2 at);

    /// <summary>Strengthens the castle, and this hero and the allies.</summary>
    public override void UsedSkill2()
    {
        base.UsedSkill2();
        var skill = CurHero!.skillList[1];
        Castle?.UsedSkillSupport(skill, SkillData(skill));
        UsedSkillBulfActive(skill);
    }

    /// <summary>What a skill does at its present level.</summary>
    protected HeroDataModel SkillData(SkillModel skill)
    {
        var data = GetSkillData(skill.skillID);
        data._heroData = heroData;
        data.GetDataFromSkill(skill, null);
        return data;
    }
}
