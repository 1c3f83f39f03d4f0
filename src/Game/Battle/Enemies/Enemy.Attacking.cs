namespace Tolvane.QV.Battle;

public partial class Enemy
{
    /// <summary>
    /// The maximum vertical distance at which an enemy hits an obstacle or the castle, an enemy hits a hero, and a boss
    /// hits a hero.
    /// </summary>
    const float Reach = 2,
        ReachOfHeroes = 3,
        BossReachOfHeroes = 4;
    const float RetryPause = 0.1f;

    protected const string DefaultAttackClip = "attack";

    /// <summary>The name of the animation that the enemy currently uses for its attacks.</summary>
    protected virtual string AttackAnimationName => DefaultAttackClip;

    /// <summary>The targets that the enemy touches.</summary>
    readonly List<Node> touchedTargets = [];

    /// <summary>The target that the enemy attacks, or null.</summary>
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
        // A destroyed barrier may be reused in another place before the next attack.
        if (other.Node == currentTarget && !CanAttack(other.Node))
            currentTarget = null;
    }

    static bool IsTarget(string tag) =>
        tag is "Castle" or "Barrier" or "BombGas" or "ClownClone"
        || (tag == "Heroes" && BattleMode.Current.HeroesHaveHealth);

    /// <summary>Returns whether enemies can attack a target. The target must be active and not destroyed.</summary>
    static bool CanAttack(Node target) =>
        target is { IsDestroyed: false, ActiveInHierarchy: true }
        && target.Get<IObstacle>() is not { IsStanding: false };

    void StartAttack(Node target)
    {
        currentTarget = target;
        _moveObj?.Enabled = false;
        Stop(attackRoutine);
        attackRoutine = Run(EnemyAttach(target));
    }

    /// <summary>
    /// Attacks a target until it is destroyed or out of reach, then walks on. The castle takes the first hit at once.
    /// </summary>
    public virtual IEnumerator<Wait> EnemyAttach(Node target)
    {
        var isCastle = target.Tag == "Castle";
        while (enemyStatus == EnemyStatus.UsedSkill)
            yield return Wait.Seconds(RetryPause);
        if (isCastle)
            HitTarget(target);
        while (blood > 0 && _curEnemy is { } model)
        {
            var period = 1 / model.atkRate;
            if (enemyStatus == EnemyStatus.UsedSkill)
            {
                yield return Wait.Seconds(RetryPause);
                continue;
            }
            EnterAttackStance();
            if (Battle is { gameStatus: not GameStatus.Play })
            {
                yield return Wait.Seconds(period);
                continue;
            }
            // Start the animation early enough for its hit to coincide with the damage.
            var hitDelay = GetHitDelay(period);
            yield return Wait.Interval(period + (isCastle ? 0 : RetryPause) - hitDelay);
            if (enemyStatus == EnemyStatus.Attack)
                EnemyAttack();
            yield return Wait.Interval(hitDelay);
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
            SetAnimation(IdleClip, 1, true);
    }

    bool CanReach(Node target)
    {
        if (target != currentTarget || !CanAttack(target))
            return false;
        var distance = Math.Abs(Node.WorldPosition.Y - target.WorldPosition.Y);
        return target.Tag == "Heroes"
            ? distance < (IsBoss ? BossReachOfHeroes : ReachOfHeroes)
            : IsBoss || distance < Reach;
    }

    /// <summary>Damages a target: the castle, a hero or an obstacle.</summary>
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

    /// <summary>
    /// Plays the attack animation once. It is accelerated if the enemy attacks faster than the animation lasts.
    /// </summary>
    public virtual void EnemyAttack()
    {
        if (_curEnemy is not { } model)
            return;
        enemyStatus = EnemyStatus.Attack;
        if (!isStun)
            PlayOnce(AttackAnimationName, GetAttackClipSpeed(1 / model.atkRate));
    }

    float GetAttackClipSpeed(float attackInterval) =>
        Math.Max(1, Body.Figure.GetClipSeconds(AttackAnimationName) / attackInterval);

    /// <summary>
    /// Returns the time in seconds from the start of the attack animation to its hit. The animation is faster if
    /// <paramref name="attackInterval"/>, the time between two attacks, is short.
    /// </summary>
    float GetHitDelay(float attackInterval) =>
        Body.Figure.GetSecondsToEvent(AttackAnimationName, "hit") / GetAttackClipSpeed(attackInterval);
}
