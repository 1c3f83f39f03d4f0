namespace Tolvane.QV.Heroes;

public abstract partial class MainHeroIngameController
{
    /// <summary>The duration of the light on a hero with a new buff, in seconds.</summary>
    const float BuffLightSeconds = 0.7f;

    /// <summary>The time at which the light of the last buff ends.</summary>
    double buffLightEnd;

    /// <summary>Adds the buff of a skill to this hero, if the skill applies to it.</summary>
    /// <param name="hero">
    /// The hero that cast the buff, or null if it comes from an item. Some buffs apply only to the caster.
    /// </param>
    public virtual void UsedPassiveSkill(SkillModel skill, CharacterModel? hero)
    {
        if (skill.targetType != SkillTarget.Hero)
            return;
        if (skill.skillTypes != SkillType.BulfAll && (skill.skillTypes != SkillType.BulfOne || hero != CurHero))
            return;
        TakeBuff(skill, hero);
        AddBuff(skill);
    }

    /// <summary>Adds a buff to this hero and to all allies.</summary>
    public void UsedSkillBulfActive(SkillModel skill)
    {
        TakeBuff(skill, CurHero);
        Castle?.SetBuffForAllies(skill);
        AddBuff(skill);
    }

    /// <summary>Shows a buff on this hero and in the row of buff icons.</summary>
    /// <param name="hero">The hero that cast the buff, or null if it comes from an item.</param>
    protected void TakeBuff(SkillModel skill, CharacterModel? hero)
    {
        GamePlayController.instance?.MainHeroTakeBuff(Node, skill, hero);
        // Allies and items have their own effects.
        if (skill.Kind != SkillKind.Active || hero is not { isSupport: false })
            return;
        if (hero == CurHero)
            SoundManager.PlaySound(SoundManager.skill_1_02);
        // Automatic skills often add several buffs at once. More than one light would hide the hero.
        if (Time.GameSeconds < buffLightEnd)
            return;
        buffLightEnd = Time.GameSeconds + BuffLightSeconds;
        Effects.Show(Effects.Arrival, Node.WorldPosition);
    }
}
