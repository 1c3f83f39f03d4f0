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
    protected virtual string Swing => Attack;

    /// <summary>What it stands at.</summary>
    readonly List<Node> touched = [];

    /// <summary>What it beats, until that breaks.</summary>
    Node? faced;
    Routine? assault;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag == "EnemyBuff")
            TakeAreaBuff(other.Get<EnemyBuff>());
        if (!IsTarget(other.Tag))
            return;
        touched.Add(other.Node);
        if (enemyStatus != EnemyStatus.Die)
            Confront(other.Node);
    }

    protected override void OnTriggerExit(Collider other)
    {
        touched.Remove(other.Node);
        // It may be set up again elsewhere before the next blow.
        if (other.Node == faced && !Stands(other.Node))
            faced = null;
    }

    static bool IsTarget(string tag) =>
        tag is "Castle" or "Barrier" or "BombGas" or "ClownClone" || tag == "Heroes" && BattleMode.Current.HeroesFall;

    static bool Stands(Node target) =>
        target is { Destroyed: false, ActiveInHierarchy: true } && target.Get<IObstacle>() is not { Stands: false };

    void Confront(Node target)
    {
        faced = target;
        _moveObj?.Enabled = false;
        Stop(assault);
        assault = Run(EnemyAttach(target));
    }

    /// <summary>Beats a target until one of the two has fallen. The castle takes the first blow at once.</summary>
    public virtual IEnumerator<Wait> EnemyAttach(Node target)
    {
        var castle = target.Tag == "Castle";
        while (enemyStatus == EnemyStatus.UsedSkill)
            yield return Wait.Seconds(Pause);
        if (castle)
            Strike(target);
        while (blood > 0 && _curEnemy is { } model)
        {
            var period = 1 / model.atkRate;
            if (enemyStatus == EnemyStatus.UsedSkill)
            {
                yield return Wait.Seconds(Pause);
                continue;
            }
            Stand();
            if (Battle is { gameStatus: not GameStatus.Play })
            {
                yield return Wait.Seconds(period);
                continue;
            }
            // The blow is seen to land when it does.
            var swing = SwingTime(period);
            yield return Wait.Seconds(period + (castle ? 0 : Pause) - swing);
            if (enemyStatus == EnemyStatus.Attack)
                EnemyAttack();
            yield return Wait.Seconds(swing);
            if (blood <= 0)
                yield break;
            if (isStun || enemyStatus != EnemyStatus.Attack)
                continue;
            if (Reaches(target))
                Strike(target);
            if (Reaches(target))
                continue;
            touched.Remove(target);
            EnemyMove();
            yield break;
        }
    }

    void Stand()
    {
        if (enemyStatus == EnemyStatus.Attack)
            return;
        enemyStatus = EnemyStatus.Attack;
        if (!isStun)
            SetAnimation(Idle, 1, true);
    }

    bool Reaches(Node target)
    {
        if (target != faced || !Stands(target))
            return false;
        var gap = Math.Abs(Node.WorldPosition.Y - target.WorldPosition.Y);
        return target.Tag == "Heroes" ? gap < (IsBoss ? BossReachOfHeroes : ReachOfHeroes) : IsBoss || gap < Reach;
    }

    protected void Strike(Node target)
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
            Act(Swing, SwingSpeed(1 / model.atkRate));
    }

    float SwingSpeed(float period) => Math.Max(1, Body.Figure.Length(Swing) / period);

    float SwingTime(float period) => Body.Figure.Moment(Swing, "hit") / SwingSpeed(period);
}
