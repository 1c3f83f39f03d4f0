namespace Tolvane.QV.Heroes;

/// <summary>
/// A hero that sweeps a beam over the field. With the second skill, each shot has a chance to hit all enemies.
/// </summary>
public sealed class MainHeroX06 : MainHeroIngameController
{
    const float BlastRadius = 20;
    SkillModel? _skill2Passive;

    protected override bool Cast(SkillModel skill, Vector2 _targetPosition)
    {
        if (skill.skillID != 1)
            return false;
        PlaySkillAnimation(1, skill.timeAoeDuration);
        HeroLineSkillControl
            .Beam.Create(Camera.Main!, bulletStartPos)
            .GetRequired<HeroLineSkillControl>()
            .UsedSkill(skill, GetSkillHit(skill));
        return true;
    }

    public override void UsedPassiveSkill(SkillModel skill, CharacterModel? hero)
    {
        base.UsedPassiveSkill(skill, hero);
        if (skill is { targetType: SkillTarget.Hero, skillTypes: SkillType.BulfOne } && hero == CurHero)
            _skill2Passive = skill;
    }

    public override void SpinAttackEndEvent()
    {
        base.SpinAttackEndEvent();
        if (_skill2Passive is not { } skill || !MPHelper.GetDecision(skill.PassiveChance))
            return;
        Effects.Show(Effects.GetImpact(Element.Electric), Node.WorldPosition + Vector2.UnitY, 3);
        Targets.HitAround(Node.WorldPosition, BlastRadius, heroDataModel, visualEffect: Effects.Critical);
    }
}
