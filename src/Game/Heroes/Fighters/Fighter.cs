namespace Tolvane.QV.Heroes;

/// <summary>
/// The status of a fighter in battle. A stunned fighter has the status <see cref="TiedUp"/>. <see cref="Idle"/>,
/// <see cref="Bulf"/> and <see cref="Stun"/> are never set.
/// </summary>
public enum MainHeroStatus
{
    Idle = 1,
    Normal,
    Bulf,
    TiedUp,
    Stun,
    Die,
    Protected,
}

/// <summary>A hero or ally in battle, with the values, buffs, target and skills that both have in common.</summary>
public abstract class Fighter : Component
{
    readonly Hit[] skillHits = [new(), new(), new()];

    /// <summary>The effect that is shown while the fighter is stunned, or null before it was found.</summary>
    private protected Node? stunObj;

    /// <summary>The hero or ally, or null before a loadout was set.</summary>
    public CharacterModel? CurHero => heroData.curHero;

    /// <summary>The character with its equipment, from which the battle values are calculated.</summary>
    public HeroData heroData { get; } = new();

    /// <summary>The current battle values, including buffs.</summary>
    public HeroValues heroDataModel { get; } = new();

    /// <summary>The enemy that the fighter attacks, or null.</summary>
    public ITarget? targetEnemy { get; set; }

    /// <summary>The current status, for example stunned or fallen.</summary>
    public MainHeroStatus CurHeroStatus { get; set; } = MainHeroStatus.Normal;

    /// <summary>The time between two shots in seconds.</summary>
    public float shootInterval = 0.5f;

    /// <summary>The animated figure of the hero or ally, or null until it is available.</summary>
    protected Figure? Figure { get; private set; }
    protected static CastleIngameController? Castle => CastleIngameController.GetInstance();

    /// <summary>The position in world units from which shots are fired.</summary>
    public Vector2 bulletStartPos => Figure?.MuzzlePosition ?? Node.WorldPosition;

    protected override void OnCreate() => FindParts();

    void FindParts()
    {
        if (Figure is not null || Node.Find<Figure>() is not { } body)
            return;
        Figure = body;
        stunObj = Node.Find("Stun");
        OnFigureAvailable(body);
    }

    /// <summary>Called once when the animated figure of the hero or ally is available as <see cref="Figure"/>.</summary>
    protected virtual void OnFigureAvailable(Figure figure) { }

    /// <summary>
    /// Sets the hero or ally and its equipment from <paramref name="loadout"/>, and calculates its damage, health and
    /// other battle values.
    /// </summary>
    protected void SetLoadout(Loadout loadout)
    {
        FindParts();
        heroData.SetLoadout(loadout);
        heroDataModel.GetHeroData(heroData);
        UpdateShootInterval();
    }

    /// <summary>
    /// Attacks an enemy that was selected automatically. Call it in every frame while the enemy is the target.
    /// </summary>
    public abstract void Fight(ITarget enemy);

    /// <summary>Adds the buff of a skill. If the skill is active, the buff ends after its duration.</summary>
    protected void AddBuff(SkillModel skill)
    {
        heroDataModel.AddBulfFromSkill(skill);
        if (skill.Kind == SkillKind.Active)
            Run(RemoveBulfActive(skill));
        UpdateShootInterval();
    }

    /// <summary>Waits for the duration of a skill, then removes its buff.</summary>
    public IEnumerator<Wait> RemoveBulfActive(SkillModel skill)
    {
        yield return Wait.Seconds(skill.duaration);
        heroDataModel.RemoveBulfSkillActive(skill);
        UpdateShootInterval();
    }

    /// <summary>
    /// Recalculates the time between two shots from the current fire rate. Call it when the fire rate may have changed.
    /// </summary>
    protected void UpdateShootInterval() => shootInterval = 1 / heroDataModel.atkRate;

    /// <summary>
    /// Stuns the hero or ally for <paramref name="time"/> seconds, unless it has fallen or is protected. If several
    /// stuns overlap, the first one to end frees it.
    /// </summary>
    public void StunHero(float time)
    {
        if (CurHeroStatus is MainHeroStatus.Die or MainHeroStatus.Protected)
            return;
        CurHeroStatus = MainHeroStatus.TiedUp;
        stunObj?.Active = true;
        Delay(
            time,
            () =>
            {
                if (CurHeroStatus == MainHeroStatus.TiedUp)
                    CurHeroStatus = MainHeroStatus.Normal;
                stunObj?.Active = false;
            }
        );
    }

    /// <summary>
    /// Returns the damage and effects of <paramref name="skill"/> at its current level. The next call for the same
    /// skill overwrites the returned object.
    /// </summary>
    protected Hit GetSkillHit(SkillModel skill)
    {
        var data = skillHits[Math.Clamp(skill.skillID, 1, 3) - 1];
        data._heroData = heroData;
        data.GetDataFromSkill(skill);
        return data;
    }
}
