namespace Tolvane.QV.Battle;

public enum BossStage
{
    Normal,
    Attack,
    Skill1,
    Skill2,
    Skill3,
    Skill4,
}

/// <summary>A boss with skills of its own: it begins them when it comes into sight, and withdraws after some time at the castle.</summary>
public abstract class Boss : Enemy
{
    const float FirstSkill = 5;
    const float Withdrawn = 8;

    protected BossStage bossStage;

    /// <summary>A withdrawal is under way; the same contact starts only one.</summary>
    bool resetAttack;

    /// <summary>Seconds at the castle before it withdraws, and then before its next skill.</summary>
    protected abstract float SecondsAtCastle { get; }
    protected abstract float SkillCooldown { get; }

    protected virtual bool WithdrawsFrom(string tag) => tag == "Castle";

    protected override void OnCreate()
    {
        base.OnCreate();
        Body.Figure.Event += name =>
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
        var comes = visible && !_isShowOnScene;
        base.OnVisibilityChanged(visible);
        if (!comes || enemyStatus == EnemyStatus.Die)
            return;
        StopAllRoutines();
        resetAttack = false;
        Run(UsedSkillShoot(FirstSkill));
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

    /// <summary>The clip of a skill has come to its deed.</summary>
    protected abstract void SpineEvent();

    /// <summary>The first skill; each starts the one that follows it.</summary>
    protected abstract IEnumerator<Wait> UsedSkillShoot(float delayTime);

    /// <summary>Waits for its time, and until it can be hit itself.</summary>
    protected IEnumerator<Wait> WaitUntilReady(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        while (!CanBeHit)
            yield return Wait.Physics;
    }

    protected void BeginSkill(BossStage stage, string clip, float pace = 1)
    {
        enemyStatus = EnemyStatus.UsedSkill;
        bossStage = stage;
        Halt();
        PlayOnce(clip, pace);
    }

    IEnumerator<Wait> ResetAttack()
    {
        yield return Wait.Seconds(SecondsAtCastle);
        StopAllRoutines();
        Halt();
        enemyStatus = EnemyStatus.Idle;
        bossStage = BossStage.Normal;
        SetAnimation("walk", 1, true);
        Node.MoveTo(new Vector2(Node.Position.X, Withdrawn), 1).Then(ResumeFight);
    }

    protected virtual void ResumeFight()
    {
        if (blood <= 0)
            return;
        resetAttack = false;
        EnemyMove();
        Run(UsedSkillShoot(SkillCooldown));
    }
}
