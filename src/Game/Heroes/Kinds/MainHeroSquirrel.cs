namespace Tolvane.QV.Heroes;

/// <summary>A hero that calls an air strike.</summary>
public sealed class MainHeroSquirrel : MainHeroIngameController
{
    protected override bool Cast(SkillModel skill, Vector2 _targetPosition)
    {
        if (skill.skillID != 1)
            return false;
        UsedSkill1(default);
        Delay(GetSkillReleaseTime(1), () => AirStrikeSkillControl.Create().SeSkillData(skill, GetSkillHit(skill)));
        return true;
    }
}
