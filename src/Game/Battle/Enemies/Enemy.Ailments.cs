namespace Tolvane.QV.Battle;

public partial class Enemy
{
    /// <summary>Who is higher than this has hardly come in and is not pushed out again.</summary>
    const float MaxFallBackY = 7,
        FallBackSeconds = 0.1f;

    /// <summary>Seconds of a stun after which nobody goes on with what he was about to do.</summary>
    const float BreaksSkills = 0.5f;

    public bool _ignoreFallback;
    public bool isStun;
    public bool isFalback;
    double stunEnd;
    double statusEffectEnd;
    float pushProgress;
    float pushDistance;

    /// <param name="always">Whether a slow needs no luck. Stuns need some, or fast guns would let nobody move.</param>
    /// <param name="bossShare">The part of a slow that bosses feel.</param>
    void ApplyHitEffects(Hit hit, bool always = false, float bossShare = 1)
    {
        if (hit.fallBack > 0 && !_ignoreFallback)
            FalbackWithSpace(hit.fallBack / 100);
        var lucky = MPHelper.GetDecision(hit.percentEffect);
        if (!always && !lucky)
            return;
        var share = IsBoss ? bossShare : 1;
        if (hit.slow > 0 && share > 0)
        {
            _moveObj?.SlowDown(hit.slow * share, hit.timeSlow * share);
            ShowStatusEffect(StatusEffect.Frozen, hit.timeSlow * share);
        }
        if (hit.stun > 0 && lucky)
            EnemyStun(hit.stun);
    }

    /// <summary>Shows for some time what ails it.</summary>
    public void ShowStatusEffect(StatusEffect condition, float seconds)
    {
        if (enemyStatus == EnemyStatus.Die || seconds <= 0)
            return;
        statusEffectEnd = Time.Now + seconds;
        Body.Show(condition);
    }

    void EndStatusEffect()
    {
        statusEffectEnd = 0;
        Body.Show(StatusEffect.None);
    }

    /// <summary>A new stun takes the place of the old one.</summary>
    public void EnemyStun(float seconds)
    {
        if (!IsBoss)
            BossStun(seconds);
    }

    public void BossStun(float seconds)
    {
        if (enemyStatus == EnemyStatus.Die)
            return;
        isStun = true;
        stunEnd = Time.Now + seconds;
        _moveObj?.isMove = false;
        Body.ShowStars(true);
        // Fast guns stun for a moment again and again: that holds up a throw, and only a longer stun prevents it.
        if (Body.Figure.HasClip(Stunned) && !(enemyStatus == EnemyStatus.UsedSkill && seconds < BreaksSkills))
            SetAnimation(Stunned, 1, true);
        else
            Body.Figure.Speed = 0;
    }

    void EndStun()
    {
        isStun = false;
        _moveObj?.isMove = true;
        Body.ShowStars(false);
        if (enemyStatus == EnemyStatus.UsedSkill && Body.Figure.CurrentClip != Stunned)
            Body.Figure.Speed = animationSpeed;
        else
            SetAnimation(enemyStatus == EnemyStatus.Moving ? Move : Idle, 1, true);
    }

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
        var before = Tween.Curve(Ease.OutQuad, pushProgress);
        pushProgress = Math.Min(1, pushProgress + Time.Delta / FallBackSeconds);
        var height = Node.Position.Y + pushDistance * (Tween.Curve(Ease.OutQuad, pushProgress) - before);
        // An enemy that attacks a barrier doesn't walk back, and no shot would reach it farther up. It may have come to the barrier during the push.
        if (enemyStatus == EnemyStatus.Attack)
            height = Math.Min(height, Field.FullyVisibleBelow);
        Node.Position = Node.Position with { Y = height };
        if (pushProgress < 1)
            return;
        isFalback = false;
        _moveObj?.Enabled = enemyStatus == EnemyStatus.Moving;
        _moveObj?.SlowDown(25, 0.4f);
    }
}
