namespace Tolvane.QV.Pvp;

public partial class HeroPvpInGameControl
{
    const double FirstWait = 4;
    const double Retry = 1;

    double chargeEnd;
    double chargeTime;

    /// <summary>He is busy with his skill: no steps, no shots.</summary>
    public bool isUsedSkill { get; private set; }

    /// <summary>From 0 to 1 until the skill is ready; none for who has no skill here.</summary>
    public float? SkillCharge =>
        chargeTime > 0 ? (float)Math.Clamp(1 - (chargeEnd - Fight.Now) / chargeTime, 0, 1) : null;

    /// <summary>Seconds that the clip of his skill takes.</summary>
    protected virtual float ClipLength => 1.4f;

    /// <summary>Seconds until he can use it again.</summary>
    protected virtual double Wait(SkillModel skill) => skill.coolDown;

    /// <summary>Only the first skill does something here.</summary>
    internal virtual void StartFight()
    {
        if (
            GetType() != typeof(HeroPvpInGameControl)
            && CurHero.skillList.Find(static skill => skill is { skillID: 1, Kind: SkillKind.Active }) is { } first
            && HeroUpgrade.IsUnlocked(CurHero, first)
        )
            Fight.Schedule(FirstWait, () => StartCharging(first), this);
    }

    void StartCharging(SkillModel skill)
    {
        chargeTime = Wait(skill);
        chargeEnd = Fight.Now + chargeTime;
        Fight.Schedule(chargeTime, () => AutoUsedSkill(skill), this);
    }

    /// <summary>Without a target, or bound, he tries again a second later.</summary>
    void AutoUsedSkill(SkillModel skill)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.TiedUp || targetOpponent is not { IsDead: false } target)
        {
            Fight.Schedule(Retry, () => AutoUsedSkill(skill), this);
            return;
        }
        isUsedSkill = true;
        pvpStatus = PvpHeroStatus.Idle;
        Fight.Observer?.OnCast(this);
        Fight.Schedule(Cast(skill, target), () => isUsedSkill = false, this);
        StartCharging(skill);
    }

    /// <summary>What the kind's skill does.</summary>
    /// <returns>How many seconds it keeps him busy.</returns>
    protected virtual float Cast(SkillModel skill, HeroPvpInGameControl target) => 0;

    /// <summary>What a hit of a skill does at its present level.</summary>
    protected Hit GetSkillHit(SkillModel skill)
    {
        var data = new Hit { _heroData = heroData };
        data.GetDataFromSkill(skill);
        return data;
    }

    /// <summary>A great shot.</summary>
    protected void ShootBolt(Hit hit, Vector2 way, float radius) =>
        Fight.Launch(new(this, hit, Position, Vector2.Normalize(way) * ShotSpeed) { PiercingRadius = radius });
}
