namespace Tolvane.QV.Pvp;

public partial class HeroPvpInGameControl
{
    const double SkillStartDelay = 4;
    const double SkillRetryDelay = 1;

    double chargeEnd;
    double chargeTime;

    /// <summary>Whether the fighter is using a skill. During this time, the fighter neither moves nor shoots.</summary>
    public bool isUsedSkill { get; private set; }

    /// <summary>
    /// The progress of the skill's cooldown, from 0 to 1. Null if the fighter has no usable skill, and during the first
    /// seconds of the fight.
    /// </summary>
    public float? SkillCharge =>
        chargeTime > 0 ? (float)Math.Clamp(1 - (chargeEnd - Fight.CurrentTime) / chargeTime, 0, 1) : null;

    /// <summary>The length of the animation for the fighter's skill, in seconds.</summary>
    protected virtual float SkillAnimationSeconds => 1.4f;

    /// <summary>Returns the time between two uses of the skill in seconds.</summary>
    protected virtual double GetCooldown(SkillModel skill) => skill.coolDown;

    /// <summary>
    /// Called when the fight is set up. Schedules the first cooldown of the hero's first skill, the only one that works
    /// in the arena.
    /// </summary>
    internal virtual void StartFight()
    {
        if (
            GetType() != typeof(HeroPvpInGameControl)
            && CurHero.skillList.Find(static skill => skill is { skillID: 1, Kind: SkillKind.Active }) is { } firstSkill
            && HeroUpgrade.IsSkillUnlocked(CurHero, firstSkill)
        )
            Fight.Schedule(SkillStartDelay, () => StartCharging(firstSkill), this);
    }

    void StartCharging(SkillModel skill)
    {
        chargeTime = GetCooldown(skill);
        chargeEnd = Fight.CurrentTime + chargeTime;
        Fight.Schedule(chargeTime, () => AutoUsedSkill(skill), this);
    }

    /// <summary>Uses the skill. If the fighter is stunned, busy or has no target, tries again a second later.</summary>
    void AutoUsedSkill(SkillModel skill)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.TiedUp || targetOpponent is not { IsDead: false } target)
        {
            Fight.Schedule(SkillRetryDelay, () => AutoUsedSkill(skill), this);
            return;
        }
        isUsedSkill = true;
        pvpStatus = PvpHeroStatus.Idle;
        Fight.Observer?.OnSkillUsed(this);
        Fight.Schedule(Cast(skill, target), () => isUsedSkill = false, this);
        StartCharging(skill);
    }

    /// <summary>
    /// Uses the skill on <paramref name="target"/>, and returns for how many seconds this keeps the fighter busy. The
    /// default implementation does nothing and returns 0.
    /// </summary>
    protected virtual float Cast(SkillModel skill, HeroPvpInGameControl target) => 0;

    /// <summary>Returns a hit with the damage and the effects of a skill at its current level.</summary>
    protected Hit GetSkillHit(SkillModel skill)
    {
        var data = new Hit { _heroData = heroData };
        data.GetDataFromSkill(skill);
        return data;
    }

    /// <summary>
    /// Fires a large shot that passes through all enemies in its way and applies <paramref name="hit"/> to them. It
    /// reaches fighters within <paramref name="radius"/> arena units of its path.
    /// </summary>
    protected void ShootBolt(Hit hit, Vector2 direction, float radius) =>
        Fight.Launch(new(this, hit, Position, Vector2.Normalize(direction) * ShotSpeed) { PiercingRadius = radius });
}
