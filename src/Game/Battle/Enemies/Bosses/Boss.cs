namespace Tolvane.QV.Battle;

/// <summary>The current action of a boss.</summary>
public enum BossStage
{
    Normal,
    Attack,
    Skill1,
    Skill2,
    Skill3,
    Skill4,
}

/// <summary>
/// The base class of bosses with their own skills. A boss starts its skills when it becomes visible. After some time at
/// the castle it withdraws, then attacks again.
/// </summary>
public abstract class Boss : Enemy
{
    const float FirstSkillDelay = 5;
    const float WithdrawalY = 8;

    protected BossStage bossStage;

    /// <summary>Whether a withdrawal is already planned. There is only one for each attack on the castle.</summary>
    bool resetAttack;

    /// <summary>The time in seconds for which the boss attacks the castle before it withdraws.</summary>
    protected abstract float SecondsAtCastle { get; }

    /// <summary>The time in seconds between the boss's withdrawal from the castle and its next skill.</summary>
    protected abstract float SkillDelayAfterWithdrawal { get; }

    /// <summary>
    /// Returns whether the boss withdraws some time after it has reached a target with the given tag, such as "Castle".
    /// </summary>
    protected virtual bool WithdrawsFrom(string targetTag) => targetTag == "Castle";

    protected override void OnCreate()
    {
        base.OnCreate();
        Body.Figure.EventReached += name =>
        {
            if (name is "cast" or "summon" or "release")
                SpineEvent();
        };
    }

    public override void SetEnemy(EnemyModel model)
    {
        resetAttack = false;
        bossStage = BossStage.Normal;
        base.SetEnemy(model);
    }

    protected override void OnVisibilityChanged(bool visible)
    {
        var appears = visible && !_isShowOnScene;
        base.OnVisibilityChanged(visible);
        if (!appears || enemyStatus == EnemyStatus.Die)
            return;
        StopAllRoutines();
        resetAttack = false;
        Run(UsedSkillShoot(FirstSkillDelay));
    }

    public override IEnumerator<Wait> EnemyAttach(Node target)
    {
        if (!resetAttack && WithdrawsFrom(target.Tag))
        {
            resetAttack = true;
            Run(ResetAttack());
        }
        bossStage = BossStage.Attack;
        return base.EnemyAttach(target);
    }

    /// <summary>Called at the moment of a skill's animation at which the skill takes effect.</summary>
    protected abstract void SpineEvent();

    /// <summary>Waits for a delay in seconds, then uses the skills of the boss one after another.</summary>
    protected abstract IEnumerator<Wait> UsedSkillShoot(float delayTime);

    /// <summary>Waits for <paramref name="delaySeconds"/> seconds, and then until the boss can be hit.</summary>
    protected IEnumerator<Wait> WaitUntilHittable(float delaySeconds)
    {
        yield return Wait.Seconds(delaySeconds);
        while (!CanBeHit)
            yield return Wait.Physics;
    }

    /// <summary>
    /// Stops the boss and plays the animation of a skill. <paramref name="skillStage"/> is the skill that the boss is
    /// now using, such as <see cref="BossStage.Skill1"/>.
    /// </summary>
    /// <param name="animationSpeed">The speed of the animation. 1 is normal.</param>
    protected void BeginSkill(BossStage skillStage, string animationName, float animationSpeed = 1)
    {
        enemyStatus = EnemyStatus.UsedSkill;
        bossStage = skillStage;
        Halt();
        PlayOnce(animationName, animationSpeed);
    }

    /// <summary>Withdraws from the castle after <see cref="SecondsAtCastle"/> seconds, then attacks again.</summary>
    IEnumerator<Wait> ResetAttack()
    {
        yield return Wait.Seconds(SecondsAtCastle);
        StopAllRoutines();
        Halt();
        enemyStatus = EnemyStatus.Idle;
        bossStage = BossStage.Normal;
        SetAnimation("walk", 1, true);
        Node.MoveTo(new Vector2(Node.Position.X, WithdrawalY), 1).Then(ResumeFight);
    }

    /// <summary>
    /// Makes the boss attack again after it has withdrawn from the castle. Does nothing if the boss is dead.
    /// </summary>
    protected virtual void ResumeFight()
    {
        if (blood <= 0)
            return;
        resetAttack = false;
        EnemyMove();
        Run(UsedSkillShoot(SkillDelayAfterWithdrawal));
    }
}
