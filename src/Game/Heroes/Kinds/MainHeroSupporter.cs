using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>A hero without attacks of his own beside the gun: he strengthens the castle and everybody on it.</summary>
public sealed class MainHeroSupporter : MainHeroIngameController
{
    public override bool Knows(SkillModel skill) => skill.targetType == SkillTarget.Hero;

    protected override bool Cast(SkillModel skill, Vector2 _at)
    {
        if (skill.skillID != 2) return false;
        UsedSkill2();
        return true;
    }
}
