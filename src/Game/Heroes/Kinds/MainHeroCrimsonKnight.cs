namespace Tolvane.QV.Heroes;

/// <summary>A hero that fights with fire. Its damage grows with the number of killed enemies.</summary>
public sealed class MainHeroCrimsonKnight : MainHeroIngameController
{
    const float FlameSeconds = 3;
    const float RingRadius = 8;
    const int RingCount = 5;
    static readonly Vector2 flameOffset = new(0, 2.6f);
    static readonly Template fireRing = new(
        "RingOfFire",
        static () =>
            new Node
            {
                Children =
                [
                    new Particles(Art.Get("shots/fire"))
                    {
                        InitialCount = 40,
                        Speed = (13, 15),
                        Drag = 1,
                        DurationSeconds = 0.7f,
                        ParticleSeconds = (0.5f, 0.7f),
                        FacesMovement = true,
                        Size = 0.8f,
                        EndScale = 1.6f,
                        EndColor = Color.White.MultiplyAlpha(0.2f),
                    },
                    new FrameSprite("effects/explosion", 3, 0.4f),
                ],
            }
    );

    protected override void OnStart()
    {
        if (HasSecondSkill)
            Run(RegisterEnemyDieEvent(OnEnemyKill));
    }

    /// <summary>Called when an enemy has died. Updates the damage bonus, whichever hero has killed it.</summary>
    public void OnEnemyKill(int _heroID, Enemy _enemyKill) => UpdateKillBonus();

    /// <summary>Fires a lance of fire up the field and places flames in front of the castle wall.</summary>
    public override void UsedSkill1(Vector2 direction)
    {
        base.UsedSkill1(direction);
        Delay(
            GetSkillReleaseTime(1),
            () =>
            {
                var skill = CurHero!.skillList[0];
                SoundManager.PlaySound("fire-whoosh");
                Shoot(SkillShots.Lance, skill, Vector2.UnitY, Node.WorldPosition + flameOffset);
                var flames = HeroSkillControll.Flames.Create(Camera.Main!, Node.WorldPosition + flameOffset);
                flames.GetRequired<HeroSkillControll>().SetHeroData(GetSkillHit(skill));
                flames.Destroy(FlameSeconds);
            }
        );
    }

    public override void UsedSkill3(Vector2 direction)
    {
        base.UsedSkill3(direction);
        Delay(GetSkillReleaseTime(3), () => Run(Skill3Attack(CurHero!.skillList[2])));
    }

    IEnumerator<Wait> Skill3Attack(SkillModel skill)
    {
        Castle?.HealFromHero(skill.GetCastleRegainBuff());
        var hit = GetSkillHit(skill);
        for (var i = 0; i < RingCount; i++)
        {
            SoundManager.PlaySound("FireExplosion5");
            Effects.Show(fireRing, default);
            Targets.HitAround(default, RingRadius, hit, StatusEffect.Burning);
            yield return Wait.Seconds(0.2);
        }
    }

    public override double GetDPSHero() => CalculateDPS(GetExtraShotsPerAttack(3));
}
