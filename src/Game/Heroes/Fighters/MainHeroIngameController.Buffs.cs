namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>Takes a buff that a hero on the castle has cast; it may be meant for that hero alone.</summary>
    public virtual void UsedPassiveSkill(SkillModel skill, CharacterModel? hero)
    {
        if (skill.targetType != SkillTarget.Hero)
            return;
        if (skill.skillTypes != SkillType.BulfAll && (skill.skillTypes != SkillType.BulfOne || hero != CurHero))
            return;
        TakeBuff(skill, hero);
        AddBuff(skill);
    }

    /// <summary>Puts a buff on this hero and on the allies.</summary>
    public void UsedSkillBulfActive(SkillModel skill)
    {
        TakeBuff(skill, CurHero);
        Castle?.SetBuffForAllies(skill);
        AddBuff(skill);
    }

    /// <summary>Shows the buff on the hero and in the row of icons. Buffs of items come from no hero.</summary>
    protected void TakeBuff(SkillModel skill, CharacterModel? hero) =>
        GamePlayController.instance?.MainHeroTakeBuff(Node, skill, hero);
}
