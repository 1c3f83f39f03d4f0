namespace Tolvane.QV.Heroes;

// The skill charges automatically. When it is ready, an icon appears over the ally, and the player can tap the ally to
// use the skill. If automatic skills are on, the ally uses it after a few seconds.
public abstract partial class SupportHeroInGameController
{
    const float FirstCooldownFraction = 0.5f;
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

    /// <summary>
    /// Whether the player can choose where the ally uses its skill. If not, it is used on the current enemy.
    /// </summary>
    public virtual bool CanAimSkill => false;
    bool IsCasting => Time.GameSeconds < castEndTime;
    static bool IsPlaying => GamePlayController.instance is null or { gameStatus: GameStatus.Play };

    void StartCooldown()
    {
        iconSkill ??= AllySkillIcon.AddTo(this);
        Stop(_usedSkillEnumerator);
        SetReady(false);
        if (CurHero!.evolutionLevel >= Skill.characterEvolution)
            _usedSkillEnumerator = Run(AlliesUsedSkill(Skill.GetSkillCoolDown() * FirstCooldownFraction));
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

    bool ShouldUseSkill() => BattleMode.Current.UsesSkillsAutomatically && targetEnemy.IsValidTarget();

    /// <summary>
    /// Returns whether the ally can use its skill at <paramref name="targetPosition"/>. <paramref name="isAimed"/> is
    /// true if the player has chosen the position, and false if it was chosen automatically.
    /// </summary>
    protected virtual bool CanReach(Vector2 targetPosition, bool isAimed) => true;

    /// <summary>
    /// Uses the ally's skill at <paramref name="targetPosition"/>. If this is null, uses it on the current enemy, or in
    /// the middle of the battlefield if there is none. Returns false if the skill is not ready or cannot reach the
    /// target.
    /// </summary>
    public bool TryUseSkill(Vector2? targetPosition = null)
    {
        var position = targetPosition ?? (targetEnemy.IsValidTarget() ? targetEnemy.GetCentre() : middleOfField);
        if (!canUsedSkill || !IsPlaying || !CanReach(position, targetPosition is not null))
            return false;
        SetReady(false);
        Stop(_usedSkillEnumerator);
        _usedSkillEnumerator = Run(AlliesUsedSkill(Skill.GetSkillCoolDown()));
        Figure?.AimAt(position);
        Figure?.PlaybackSpeed = 1;
        Figure?.Replay(SkillClip, false);
        castEndTime = idleStartTime = Time.GameSeconds + (Figure?.GetClipSeconds(SkillClip) ?? 0);
        Delay(Figure?.GetSecondsToEvent(SkillClip, "cast") ?? 0, () => DoSkill(position));
        return true;
    }

    /// <summary>Performs the effect of the skill. Called when the animation reaches the moment of casting.</summary>
    /// <param name="targetPosition">The target in world units.</param>
    protected abstract void DoSkill(Vector2 targetPosition);
}
