namespace Tolvane.QV.Battle;

public partial class Enemy
{
    /// <summary>How far above or below a target it may stand.</summary>
    const float Reach = 2,
        ReachOfHeroes = 3,
        BossReachOfHeroes = 4;
    const float Pause = 0.1f;

    protected const string Attack = "attack";

    /// <summary>The clip of a blow at present.</summary>
    protected virtual string AttackClip => Attack;

    /// <summary>What it stands at.</summary>
    readonly List<Node> touchedTargets = [];

    /// <summary>What it beats, until that breaks.</summary>
    Node? currentTarget;
    Routine? attackRoutine;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag == "EnemyBuff")
            ApplyAreaBuff(other.Get<EnemyBuff>());
        if (!IsTarget(other.Tag))
            return;
        touchedTargets.Add(other.Node);
        if (enemyStatus != EnemyStatus.Die)
            StartAttack(other.Node);
    }

    protected override void OnTriggerExit(Collider other)
    {
        touchedTargets.Remove(other.Node);
        // It may be set up again elsewhere before the next blow.
        if (other.Node == currentTarget && !CanBeAttacked(other.Node))
            currentTarget = null;
    }

    static bool IsTarget(string tag) =>
        tag is "Castle" or "Barrier" or "BombGas" or "ClownClone"
        || tag == "Heroes" && BattleMode.Current.HeroesHaveHealth;

    static bool CanBeAttacked(Node target) =>
        target is { Destroyed: false, ActiveInHierarchy: true } && target.Get<IObstacle>() is not { IsStanding: false };

    void StartAttack(Node target)
    {
        currentTarget = target;
        _moveObj?.Enabled = false;
        Stop(attackRoutine);
        attackRoutine = Run(EnemyAttach(target));
    }

    /// <summary>Beats a target until one of the two has fallen. The castle takes the first blow at once.</summary>
    public virtual IEnumerator<Wait> EnemyAttach(Node target)
    {
        var castle = target.Tag == "Castle";
        while (enemyStatus == EnemyStatus.UsedSkill)
            yield return Wait.Seconds(Pause);
        if (castle)
            HitTarget(target);
        while (blood > 0 && _curEnemy is { } model)
        {
            var period = 1 / model.atkRate;
            if (enemyStatus == EnemyStatus.UsedSkill)
            {
                yield return Wait.Seconds(Pause);
                continue;
            }
            EnterAttackStance();
            if (Battle is { gameStatus: not GameStatus.Play })
            {
                yield return Wait.Seconds(period);
                continue;
            }
            // The blow is seen to land when it does.
            var swing = GetHitDelay(period);
            yield return Wait.Seconds(period + (castle ? 0 : Pause) - swing);
            if (enemyStatus == EnemyStatus.Attack)
                EnemyAttack();
            yield return Wait.Seconds(swing);
            if (blood <= 0)
                yield break;
            if (isStun || enemyStatus != EnemyStatus.Attack)
                continue;
            if (CanReach(target))
                HitTarget(target);
            if (CanReach(target))
                continue;
            touchedTargets.Remove(target);
            EnemyMove();
            yield break;
        }
    }

    void EnterAttackStance()
    {
        if (enemyStatus == EnemyStatus.Attack)
            return;
        enemyStatus = EnemyStatus.Attack;
        if (!isStun)
            SetAnimation(Idle, 1, true);
    }

    bool CanReach(Node target)
    {
        if (target != currentTarget || !CanBeAttacked(target))
            return false;
        var gap = Math.Abs(Node.WorldPosition.Y - target.WorldPosition.Y);
        return target.Tag == "Heroes" ? gap < (IsBoss ? BossReachOfHeroes : ReachOfHeroes) : IsBoss || gap < Reach;
    }

    protected void HitTarget(Node target)
    {
        var damage = _curEnemy?.damage ?? 0;
        if (IsBoss)
            SoundManager.PlaySoundAtPoint("boss-attack", Node);
        if (target.Tag == "Castle")
            target.Get<CastleIngameController>()?.EnemyAttack(damage, 0, this);
        else if (target.Tag == "Heroes")
            target.Get<MainHeroIngameController>()?.EnemyAttack(damage, 0, this);
        else
            target.Get<IObstacle>()?.EnemyAttack(damage);
    }

    /// <summary>One swing, sped up when its enemy strikes more often than the clip takes.</summary>
    public virtual void EnemyAttack()
    {
        if (_curEnemy is not { } model)
            return;
        enemyStatus = EnemyStatus.Attack;
        if (!isStun)
            PlayOnce(AttackClip, GetAttackClipSpeed(1 / model.atkRate));
    }

    float GetAttackClipSpeed(float period) => Math.Max(1, Body.Figure.GetClipSeconds(AttackClip) / period);

    float GetHitDelay(float period) => Body.Figure.GetSecondsToEvent(AttackClip, "hit") / GetAttackClipSpeed(period);
}
