namespace Tolvane.QV.Heroes;

/// <summary>Freezes a place, sends icicles and calls a blizzard.</summary>
public sealed class MainHeroIcePriest : MainHeroIngameController
{
    const int Icicles = 10;

    /// <summary>Her staff needs a moment to gather the cold.</summary>
    public override void SpinAttackEndEvent()
    {
        Effects.Show(Effects.Muzzle(Element.Ice), bulletStartPos, 1, TurnOf(attackDirection));
        Delay(Chance.Range(0.02f, 0.07f), base.SpinAttackEndEvent);
    }

    public override void UsedSkill1(Vector2 direction)
    {
        base.UsedSkill1(direction);
        var at = Node.WorldPosition + direction;
        Delay(
            SkillMoment(1),
            () =>
                MageSkill1Control
                    .Area.Make(Camera.Main!, at)
                    .Need<MageSkill1Control>()
                    .ShowAoeSkillData(SkillData(CurHero!.skillList[0]))
        );
    }

    public override void UsedSkill2()
    {
        PlaySkill(2);
        Delay(
            SkillMoment(2),
            () => MageSkill2Control.Throw(bulletStartPos, SkillData(CurHero!.skillList[1]), Icicles, Volley.Ice)
        );
    }

    public override void UsedSkill3(Vector2 direction)
    {
        base.UsedSkill3(direction);
        Delay(
            SkillMoment(3),
            () =>
                MageSkill3Control
                    .Storm.Make(Camera.Main!)
                    .Need<MageSkill3Control>()
                    .StartUsedSkill(SkillData(CurHero!.skillList[2]))
        );
    }

    public override double GetDPSHero() => CountDPS(2);
}
