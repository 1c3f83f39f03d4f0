namespace Tolvane.QV.Heroes;

/// <summary>A hero that fires a bolt through all enemies in its path. The player aims the bolt with an arrow.</summary>
public sealed class MainheroRedEyes : MainHeroIngameController
{
    readonly Node skill1Obj = LineSkillControl.CreateArrow();

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Add(skill1Obj);
        skill1Obj.Position = new(0, 1.2f);
    }

    // The cooldown starts when the player releases the arrow, not when the button is pressed.
    protected override void CastManually(SkillModel skill, Vector2 _targetPosition, SkillInGameControl? skillControl)
    {
        if (skill.skillID != 1)
            return;
        skill1Obj
            .GetRequired<LineSkillControl>()
            .Show(_ =>
            {
                // Follow the arrow, which ignores a finger that is too close to the hero.
                Cast(skill, Vector2.Transform(new(0, 8), skill1Obj.WorldTransform));
                skillControl?.CoundownSkill();
            });
    }

    protected override bool Cast(SkillModel skill, Vector2 targetPosition)
    {
        if (skill.skillID != 1)
            return false;
        // Automatic skills may fire the bolt while the player is still aiming, so hide the arrow.
        skill1Obj.Active = false;
        UsedSkill1(targetPosition - Node.WorldPosition);
        Figure?.AimAt(targetPosition);
        SoundManager.PlaySound("skill 1_ 02");
        var start = skill1Obj.WorldPosition;
        Delay(GetSkillReleaseTime(1), () => Shoot(SkillShots.Plasma, skill, targetPosition - start, start));
        return true;
    }
}
