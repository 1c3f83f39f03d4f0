namespace Tolvane.QV.Heroes;

// The skill charges by itself. Then its sign shines over the ally's head, until the player taps him or, if the player
// wants that, for a few seconds.
public abstract partial class SupportHeroInGameController
{
    const float FirstCharge = 0.5f;
    const float AutoWait = 5;
    const float AutoRetry = 1;
    const string SkillClip = "skill";

    /// <summary>Where a skill goes when there is nobody to aim at.</summary>
    static readonly Vector2 middleOfField = new(0, 3);

    AllySkillIcon? iconSkill;
    Routine? _usedSkillEnumerator;
    double castEnd;

    public bool canUsedSkill { get; private set; }

    /// <summary>The player may choose where it strikes.</summary>
    public virtual bool CanAimSkill => false;
    bool IsCasting => Time.Now < castEnd;
    static bool IsPlaying => GamePlayController.instance is null or { gameStatus: GameStatus.Play };

    void BeginCharging()
    {
        iconSkill ??= AllySkillIcon.AddTo(this);
        Stop(_usedSkillEnumerator);
        ShowReady(false);
        if (CurHero!.evolutionLevel >= Skill.characterEvolution)
            _usedSkillEnumerator = Run(AlliesUsedSkill(Skill.GetSkillCoolDown() * FirstCharge));
    }

    void ShowReady(bool ready) => iconSkill!.Node.Active = canUsedSkill = ready;

    IEnumerator<Wait> AlliesUsedSkill(float delay)
    {
        yield return Wait.Seconds(delay);
        ShowReady(true);
        yield return Wait.Seconds(AutoWait);
        // The player may turn the switch at any time.
        while (!ShouldUseSkill() || !TryUseSkill())
            yield return Wait.Seconds(AutoRetry);
    }

    bool ShouldUseSkill() => BattleMode.Current.UsesSkillsAutomatically && targetEnemy.IsLive();

    /// <summary>Whether a skill that is aimed can strike there. By hand the player must mean it more exactly.</summary>
    protected virtual bool CanReach(Vector2 at, bool byHand) => true;

    /// <summary>Uses the skill if it is ready and gets there.</summary>
    /// <param name="at">Where the player wants it; by itself it goes to the ally's enemy.</param>
    public bool TryUseSkill(Vector2? at = null)
    {
        var place = at ?? (targetEnemy.IsLive() ? targetEnemy.GetCentre() : middleOfField);
        if (!canUsedSkill || !IsPlaying || !CanReach(place, at is not null))
            return false;
        ShowReady(false);
        Stop(_usedSkillEnumerator);
        _usedSkillEnumerator = Run(AlliesUsedSkill(Skill.GetSkillCoolDown()));
        Body?.AimAt(place);
        Body?.Speed = 1;
        Body?.Replay(SkillClip, false);
        castEnd = idleStart = Time.Now + (Body?.GetClipSeconds(SkillClip) ?? 0);
        Delay(Body?.GetSecondsToEvent(SkillClip, "cast") ?? 0, () => DoSkill(place));
        return true;
    }

    /// <summary>The spell itself, when the ally has gathered it.</summary>
    protected abstract void DoSkill(Vector2 at);
}
