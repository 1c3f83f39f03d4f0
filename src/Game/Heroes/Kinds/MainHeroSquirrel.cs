using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>Calls an air strike; in automatic battles he also spurs the others on.</summary>
public sealed class MainHeroSquirrel : SkilledHero
{
    protected override bool Cast(SkillModel skill, Vector2 _at)
    {
        if (skill.skillID == 1)
        {
            UsedSkill1(default);
            Delay(SkillMoment(1), () => AirStrikeSkillControl.Make().SeSkillData(skill, SkillData(skill)));
        }
        else if (skill.skillID == 2) Castle?.BulfFromSkill(skill, CurHero!);
        else return false;
        return true;
    }
}
