namespace Tolvane.QV.Heroes;

/// <summary>A hero that freezes an area, throws icicles and causes a blizzard.</summary>
public sealed class MainHeroIcePriest : MainHeroIngameController
{
    const int IcicleCount = 10;

    // Delay the shot slightly, because the staff has to charge first.
    public override void SpinAttackEndEvent()
    {
        Effects.Show(Effects.GetMuzzleFlash(Element.Ice), bulletStartPos, 1, GetRotationAlong(attackDirection));
        Delay(GameRandom.Range(0.02f, 0.07f), base.SpinAttackEndEvent);
    }

    public override void UsedSkill1(Vector2 direction)
    {
        base.UsedSkill1(direction);
        var at = Node.WorldPosition + direction;
        Delay(
            GetSkillReleaseTime(1),
            () =>
                MageSkill1Control
                    .Area.Create(Camera.Main!, at)
                    .GetRequired<MageSkill1Control>()
                    .ShowAoeSkillData(GetSkillHit(CurHero!.skillList[0]))
        );
    }

    public override void UsedSkill2()
    {
        PlaySkillAnimation(2);
        Delay(
            GetSkillReleaseTime(2),
            () => MageSkill2Control.Throw(bulletStartPos, GetSkillHit(CurHero!.skillList[1]), IcicleCount, Volley.Ice)
        );
    }

    public override void UsedSkill3(Vector2 direction)
    {
        base.UsedSkill3(direction);
        Delay(
            GetSkillReleaseTime(3),
            () =>
                MageSkill3Control
                    .Storm.Create(Camera.Main!)
                    .GetRequired<MageSkill3Control>()
                    .StartUsedSkill(GetSkillHit(CurHero!.skillList[2]))
        );
    }

    public override double GetDPSHero() => CalculateDPS(2);
}
