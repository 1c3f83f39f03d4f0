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
    protected override void CastManually(SkillModel skill, Vector2 _at, SkillInGameControl? button)
    {
        if (skill.skillID != 1)
            return;
        skill1Obj
            .GetRequired<LineSkillControl>()
            .Show(at =>
            {
                Cast(skill, at);
                button?.CoundownSkill();
            });
    }

    protected override bool Cast(SkillModel skill, Vector2 at)
    {
        if (skill.skillID != 1)
            return false;
        // Automatic skills may fire the bolt while the player is still aiming, so hide the arrow.
        skill1Obj.Active = false;
        UsedSkill1(at - Node.WorldPosition);
        Body?.AimAt(at);
        SoundManager.PlaySound("skill 1_ 02");
        Delay(GetSkillReleaseTime(1), () => Shoot(SkillShots.Plasma, skill, at - bulletStartPos));
        return true;
    }
}
