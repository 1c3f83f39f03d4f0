namespace Tolvane.QV.Heroes;

// The skill charges automatically. When it is ready, an icon appears over the ally, and the player can tap the ally to
// use the skill. If automatic skills are on, the ally uses it after a few seconds.
public abstract partial class SupportHeroInGameController
{
    const float FirstCooldownShare = 0.5f;
    const float SecondsBeforeAutoUse = 5;
    const float SecondsBetweenAttempts = 1;
    const string SkillClip = "skill";

    /// <summary>The target of the skill if there is no enemy.</summary>
    static readonly Vector2 middleOfField = new(0, 3);

    AllySkillIcon? iconSkill;
    Routine? _usedSkillEnumerator;
    double castEndTime;

    /// <summary>Whether the skill is ready.</summary>
    public bool canUsedSkill { get; private set; }

    /// <summary>Whether the player can choose the target of the skill.</summary>
    public virtual bool CanAimSkill => false;
    bool IsCasting => Time.GameSeconds < castEndTime;
    static bool IsPlaying => GamePlayController.instance is null or { gameStatus: GameStatus.Play };

    void StartCooldown()
    {
        iconSkill ??= AllySkillIcon.AddTo(this);
        Stop(_usedSkillEnumerator);
        SetReady(false);
        if (CurHero!.evolutionLevel >= Skill.characterEvolution)
            _usedSkillEnumerator = Run(AlliesUsedSkill(Skill.GetSkillCoolDown() * FirstCooldownShare));
    }

    void SetReady(bool ready) => iconSkill!.Node.Active = canUsedSkill = ready;

    IEnumerator<Wait> AlliesUsedSkill(float delay)
    {
        yield return Wait.Seconds(delay);
        SetReady(true);
        yield return Wait.Seconds(SecondsBeforeAutoUse);
        // Check the setting each time, because the player can change it during the battle.
        while (!ShouldUseSkill() || !TryUseSkill())
            yield return Wait.Seconds(SecondsBetweenAttempts);
    }

    bool ShouldUseSkill() => BattleMode.Current.UsesSkillsAutomatically && targetEnemy.IsLive();

    /// <summary>Returns whether the skill can reach a target.</summary>
    /// <param name="isAimed">
    /// Whether the player has aimed at the target. The rule for other targets may be less strict.
    /// </param>
    protected virtual bool CanReach(Vector2 at, bool isAimed) => true;

    /// <summary>Uses the skill if it is ready and can reach the target. Returns whether it was used.</summary>
    /// <param name="at">The target in world units, or null for the ally's current enemy.</param>
    public bool TryUseSkill(Vector2? at = null)
    {
        var target = at ?? (targetEnemy.IsLive() ? targetEnemy.GetCentre() : middleOfField);
        if (!canUsedSkill || !IsPlaying || !CanReach(target, at is not null))
            return false;
        SetReady(false);
        Stop(_usedSkillEnumerator);
        _usedSkillEnumerator = Run(AlliesUsedSkill(Skill.GetSkillCoolDown()));
        Body?.AimAt(target);
        Body?.PlaybackSpeed = 1;
        Body?.Replay(SkillClip, false);
        castEndTime = idleStartTime = Time.GameSeconds + (Body?.GetClipSeconds(SkillClip) ?? 0);
        Delay(Body?.GetSecondsToEvent(SkillClip, "cast") ?? 0, () => DoSkill(target));
        return true;
    }

    /// <summary>Performs the effect of the skill. Called when the animation reaches the moment of casting.</summary>
    /// <param name="at">The target in world units.</param>
    protected abstract void DoSkill(Vector2 at);
}
