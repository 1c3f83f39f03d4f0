namespace Tolvane.QV.Heroes;

/// <summary>Fires a bolt that goes through everybody on its way; the player turns its arrow.</summary>
public sealed class MainheroRedEyes : MainHeroIngameController
{
    readonly Node skill1Obj = LineSkillControl.CreateArrow();

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Add(skill1Obj);
        skill1Obj.Position = new(0, 1.2f);
    }

    /// <summary>The cool-down begins only when the bolt flies.</summary>
    protected override void CastByHand(SkillModel skill, Vector2 _at, SkillInGameControl? button)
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
        // It may be used by itself while the arrow still waits for a finger.
        skill1Obj.Active = false;
        UsedSkill1(at - Node.WorldPosition);
        Body?.AimAt(at);
        SoundManager.PlaySound("skill 1_ 02");
        Delay(GetSkillReleaseTime(1), () => Shoot(SkillBolt.Plasma, skill, at - bulletStartPos));
        return true;
    }
}
