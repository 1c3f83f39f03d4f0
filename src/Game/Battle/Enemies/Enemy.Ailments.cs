namespace Tolvane.QV.Battle;

public partial class Enemy
{
    /// <summary>
    /// The y-coordinate above which enemies can't be pushed back, and the duration of a push in seconds.
    /// </summary>
    const float MaxFallBackY = 7,
        FallBackSeconds = 0.1f;

    /// <summary>The shortest stun in seconds that interrupts a skill.</summary>
    const float MinInterruptingStun = 0.5f;

    /// <summary>Whether hits can't push the enemy back.</summary>
    public bool _ignoreFallback;

    /// <summary>Whether the enemy is stunned.</summary>
    public bool isStun;

    /// <summary>Whether the enemy is being pushed back.</summary>
    public bool isFalback;
    double stunEnd;
    double statusEffectEnd;
    float pushProgress;
    float pushDistance;

    /// <summary>
    /// Applies the push, slow and stun of a hit according to the rules for this kind of hit. Bosses are only slowed.
    /// </summary>
    void ApplyHitEffects(Hit hit, HitKind kind)
    {
        if (hit.fallBack > 0 && !_ignoreFallback)
            FalbackWithSpace(hit.fallBack / 100);
        var isTriggered = MPHelper.GetDecision(hit.percentEffect);
        if (!kind.AlwaysSlows && !isTriggered)
            return;
        var slowFraction = IsBoss ? kind.BossSlowFraction : 1;
        if (hit.slow > 0 && slowFraction > 0)
        {
            _moveObj?.SlowDown(hit.slow * slowFraction, hit.timeSlow * slowFraction);
            ShowStatusEffect(StatusEffect.Frozen, hit.timeSlow * slowFraction);
        }
        if (hit.stun > 0 && isTriggered)
            EnemyStun(hit.stun);
    }

    /// <summary>
    /// Shows a status effect, such as ice, on the enemy for the given number of seconds, or longer if the same effect is
    /// already visible for longer. This changes only the enemy's appearance.
    /// </summary>
    public void ShowStatusEffect(StatusEffect effect, float seconds)
    {
        if (enemyStatus == EnemyStatus.Die || seconds <= 0)
            return;
        var previousEnd = Body.Figure.StatusEffect == effect ? statusEffectEnd : 0;
        statusEffectEnd = Math.Max(previousEnd, Time.GameSeconds + seconds);
        Body.Show(effect);
    }

    void EndStatusEffect()
    {
        statusEffectEnd = 0;
        Body.Show(StatusEffect.None);
    }

    /// <summary>Stuns the enemy, unless it is a boss. Replaces an earlier stun.</summary>
    public void EnemyStun(float seconds)
    {
        if (!IsBoss)
            BossStun(seconds);
    }

    /// <summary>Stuns the enemy, even if it is a boss.</summary>
    public void BossStun(float seconds)
    {
        if (enemyStatus == EnemyStatus.Die)
            return;
        isStun = true;
        stunEnd = Time.GameSeconds + seconds;
        _moveObj?.isMove = false;
        Body.SetStunStarsVisible(true);
        // Rapid guns cause many short stuns. These only delay a skill, while longer ones interrupt it.
        if (
            Body.Figure.HasClip(StunnedClip) && !(enemyStatus == EnemyStatus.UsedSkill && seconds < MinInterruptingStun)
        )
            SetAnimation(StunnedClip, 1, true);
        else
            Body.Figure.PlaybackSpeed = 0;
    }

    void EndStun()
    {
        isStun = false;
        _moveObj?.isMove = true;
        Body.SetStunStarsVisible(false);
        if (enemyStatus == EnemyStatus.UsedSkill && Body.Figure.CurrentClip != StunnedClip)
            Body.Figure.PlaybackSpeed = animationSpeed;
        else
            SetAnimation(enemyStatus == EnemyStatus.Moving ? WalkClip : IdleClip, 1, true);
    }

    /// <summary>
    /// Pushes the enemy away from the castle. Has no effect on bosses and on enemies that have only just appeared.
    /// </summary>
    /// <param name="space">The distance in world units.</param>
    public void FalbackWithSpace(float space)
    {
        if (isFalback || IsBoss || Node.Position.Y > MaxFallBackY)
            return;
        isFalback = true;
        pushProgress = 0;
        pushDistance = space;
        _moveObj?.Enabled = false;
    }

    void UpdateFallBack()
    {
        var previousFraction = Tween.ApplyEase(Ease.OutQuad, pushProgress);
        pushProgress = Math.Min(1, pushProgress + Time.DeltaSeconds / FallBackSeconds);
        var y = Node.Position.Y + pushDistance * (Tween.ApplyEase(Ease.OutQuad, pushProgress) - previousFraction);
        // An enemy may reach a barrier during the push. It then attacks and doesn't walk on, so keep it where shots can
        // hit it.
        if (enemyStatus == EnemyStatus.Attack)
            y = Math.Min(y, Field.FullyVisibleBelow);
        Node.Position = Node.Position with { Y = y };
        if (pushProgress < 1)
            return;
        isFalback = false;
        _moveObj?.Enabled = enemyStatus == EnemyStatus.Moving;
        _moveObj?.SlowDown(25, 0.4f);
    }
}
