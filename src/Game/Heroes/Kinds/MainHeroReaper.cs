namespace Tolvane.QV.Heroes;

/// <summary>Fires a soul straight up the field, and strikes everybody near him while time runs slowly.</summary>
public sealed class MainHeroReaper : MainHeroIngameController
{
    static readonly Template charge = new(
        "Charge",
        static () =>
            new Stamp("effects/muzzle-electric", 1.6f)
            {
                Life = 0.9f,
                Grow = (0.1f, 1),
                Haste = 1,
                Pulse = 8,
                FadesFrom = 0.9f,
            }
    );

    /// <summary>Black fire at both hands while the darkness lasts.</summary>
    static readonly Template flame = new(
        "DarkFire",
        static () =>
            new Particles(Art.Get("shots/fire"))
            {
                Burst = 5,
                Rate = 14,
                Duration = 0.4f,
                Radius = 0.15f,
                Speed = (0.4f, 1.2f),
                Lifetime = (0.4f, 0.7f),
                Size = 0.45f,
                Shrink = 0.3f,
                From = Palette.Violet,
                To = Palette.Violet.Fade(0),
            }
    );
    static readonly string[] hands = ["L_Hand", "R_Hand"];

    public override void UsedSkill1(Vector2 direction)
    {
        base.UsedSkill1(direction);
        Body?.AimAt(Node.WorldPosition + new Vector2(0, 8));
        SoundManager.PlaySound(SoundManager.skill_1_02);
        Effects.Show(charge, bulletStartPos);
        Delay(SkillMoment(1), () => Shoot(SkillBolt.Soul, CurHero!.skillList[0], Vector2.UnitY));
    }

    /// <summary>The darkness lies around him and reaches only so far.</summary>
    protected override bool IsWorthwhile(SkillModel skill) =>
        skill.skillID != 2
        || Triggers
            .Circle(Node.WorldPosition, skill.atkRange, heroDataModel.Foes)
            .Exists(static near => near.Get<ITarget>().IsLive());

    public override void UsedSkill2()
    {
        var skill = CurHero!.skillList[1];
        PlaySkill(2, skill.timeAoeDuration);
        Body?.GhostTrail = true;
        foreach (var hand in hands)
            Effects.Show(flame, Body?.Point(hand) ?? Node.WorldPosition);
        Delay(skill.timeAoeDuration + skill.timeAoeInterval, () => Body?.GhostTrail = false);
        DarkZone.Zone.Make(Camera.Main!, Node.WorldPosition).Need<DarkZone>().ReaperUsedSkill2(skill, SkillData(skill));
    }
}
