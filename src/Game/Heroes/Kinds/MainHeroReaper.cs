namespace Tolvane.QV.Heroes;

/// <summary>
/// A hero that fires a soul straight up the field. The second skill slows down time and hits all nearby enemies.
/// </summary>
public sealed class MainHeroReaper : MainHeroIngameController
{
    static readonly Template chargeEffect = new(
        "Charge",
        static () =>
            new PictureEffect("effects/muzzle-electric", 1.6f)
            {
                DurationSeconds = 0.9f,
                ScaleRange = (0.1f, 1),
                EaseOutPower = 1,
                PulsesPerSecond = 8,
                FadeStart = 0.9f,
            }
    );

    /// <summary>The fire at the hero's hands when the second skill begins.</summary>
    static readonly Template flameEffect = new(
        "DarkFire",
        static () =>
            new Particles(Art.Get("shots/fire"))
            {
                InitialCount = 5,
                ParticlesPerSecond = 14,
                EmitSeconds = 0.4f,
                DurationSeconds = 1.1f,
                Radius = 0.15f,
                Speed = (0.4f, 1.2f),
                ParticleSeconds = (0.4f, 0.7f),
                Size = 0.45f,
                EndScale = 0.3f,
                StartColor = Palette.Violet,
                EndColor = Palette.Violet.MultiplyAlpha(0),
            }
    );

    /// <summary>The position above the hero's feet where the soul appears.</summary>
    static readonly Vector2 soulOffset = new(0, 2.4f);
    static readonly string[] handSlots = ["L_Hand", "R_Hand"];

    public override void UsedSkill1(Vector2 direction)
    {
        base.UsedSkill1(direction);
        Figure?.AimAt(Node.WorldPosition + new Vector2(0, 8));
        SoundManager.PlaySound(SoundManager.skill_1_02);
        var start = Node.WorldPosition + soulOffset;
        Effects.Show(chargeEffect, start);
        Delay(GetSkillReleaseTime(1), () => Shoot(SkillShots.Soul, CurHero!.skillList[0], Vector2.UnitY, start));
    }

    // The second skill only hits enemies within its range around the hero.
    protected override bool WouldHaveEffect(SkillModel skill) =>
        skill.skillID != 2
        || Triggers
            .FindInCircle(Node.WorldPosition, skill.atkRange, heroDataModel.EnemyLayer)
            .Exists(static collider => collider.Get<ITarget>().IsValidTarget());

    public override void UsedSkill2()
    {
        var skill = CurHero!.skillList[1];
        PlaySkillAnimation(2, skill.timeAoeDuration);
        // Repeat the animation, because the skill takes longer.
        Figure?.Play(GetSkillAnimationName(2), loop: true);
        Figure?.HasGhostTrail = true;
        foreach (var hand in handSlots)
            Effects.Show(flameEffect, Figure?.GetSlotPosition(hand) ?? Node.WorldPosition);
        Delay(skill.timeAoeDuration + skill.timeAoeInterval, () => Figure?.HasGhostTrail = false);
        DarkZone
            .Zone.Create(Camera.Main!, Node.WorldPosition)
            .GetRequired<DarkZone>()
            .ReaperUsedSkill2(skill, GetSkillHit(skill));
    }
}
