namespace Tolvane.QV.Pvp;

public partial class HeroPvpInGameControl
{
    const double FirstWait = 4;
    const double Retry = 1;

    double charged;
    double chargeTime;

    /// <summary>He is busy with his skill: no steps, no shots.</summary>
    public bool isUsedSkill { get; private set; }

    /// <summary>From 0 to 1 until the skill is ready; none for who has no skill here.</summary>
    public float? Mana => chargeTime > 0 ? (float)Math.Clamp(1 - (charged - Fight.Now) / chargeTime, 0, 1) : null;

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
            && HeroUpgrade.Knows(CurHero, first)
        )
            Fight.After(FirstWait, () => Charge(first), this);
    }

    void Charge(SkillModel skill)
    {
        chargeTime = Wait(skill);
        charged = Fight.Now + chargeTime;
        Fight.After(chargeTime, () => AutoUsedSkill(skill), this);
    }

    /// <summary>Without a target, or bound, he tries again a second later.</summary>
    void AutoUsedSkill(SkillModel skill)
    {
        if (isUsedSkill || CurHeroStatus == MainHeroStatus.TiedUp || targetOpponent is not { IsDead: false } target)
        {
            Fight.After(Retry, () => AutoUsedSkill(skill), this);
            return;
        }
        isUsedSkill = true;
        pvpStatus = PvpHeroStatus.Idle;
        Fight.Watcher?.OnCast(this);
        Fight.After(Cast(skill, target), () => isUsedSkill = false, this);
        Charge(skill);
    }

    /// <summary>What the kind's skill does.</summary>
    /// <returns>How many seconds it keeps him busy.</returns>
    protected virtual float Cast(SkillModel skill, HeroPvpInGameControl target) => 0;

    /// <summary>What a hit of a skill does at its present level.</summary>
    protected Hit SkillData(SkillModel skill)
    {
        var data = new Hit { _heroData = heroData };
        data.GetDataFromSkill(skill);
        return data;
    }

    /// <summary>A great shot.</summary>
    protected void ShootBolt(Hit hit, Vector2 way, float radius) =>
        Fight.Launch(new(this, hit, Position, Vector2.Normalize(way) * Flight) { Bolt = radius });
}
