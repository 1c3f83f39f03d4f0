namespace Tolvane.QV.Heroes;

/// <summary>A hero that causes earthquakes, strengthens the castle and calls lightning.</summary>
public sealed class MainHeroKnight : MainHeroIngameController
{
    const float QuakeSeconds = 3;

    /// <summary>
    /// Causes an explosion at the target, followed by aftershocks that hit enemies as they enter the area.
    /// </summary>
    public override void UsedSkill1(Vector2 direction)
    {
        base.UsedSkill1(direction);
        var at = Node.WorldPosition + direction;
        Delay(
            GetSkillReleaseTime(1),
            () =>
            {
                var quake = HeroSkillControll.Quake.Create(Camera.Main!, at);
                var area = quake.GetRequired<HeroSkillControll>();
                area.SetHeroData(GetSkillHit(CurHero!.skillList[0]));
                area.AttachEnemy(CurHero.skillList[0].atkRange);
                quake.Destroy(QuakeSeconds);
            }
        );
    }

    public override void UsedSkill3(Vector2 direction)
    {
        base.UsedSkill3(direction);
        Delay(
            GetSkillReleaseTime(3),
            () =>
            {
                var storm = Hero1Skill3Controll.Storm.Create(Camera.Main!).GetRequired<Hero1Skill3Controll>();
                storm.SetHeroData(GetSkillHit(CurHero!.skillList[2]));
                storm.ShowListCollider2dSkill();
            }
        );
    }

    public override double GetDPSHero() => CalculateDPS(GetExtraShotsPerAttack(3));
}
