namespace Tolvane.QV.Battle;

public partial class Enemy
{
    protected const string Idle = "idle";
    protected const string Move = "walk";
    protected const string Die = "die";
    protected const string Stunned = "stunned";
    float animationSpeed = 1;

    /// <summary>On its way and free to do something else.</summary>
    protected bool IsWalking => enemyStatus == EnemyStatus.Moving && !isStun;

    /// <summary>Goes on towards the castle, or goes on beating what it still stands at.</summary>
    public virtual void EnemyMove()
    {
        Stop(attackRoutine);
        // A skill is over before the next blow, or a barrier that was set up meanwhile would hold him for good.
        enemyStatus = EnemyStatus.Moving;
        foreach (var target in touchedTargets)
            if (CanBeAttacked(target))
            {
                StartAttack(target);
                return;
            }
        _moveObj?.Enabled = true;
        if (_curEnemy is { } model)
            _moveObj?.SetMoveSpeed(model.speed, 0);
        // Who is stunned sets off when he has come to himself.
        _moveObj?.isMove = !isStun;
        if (!isStun)
            SetAnimation(Move, 1, true);
    }

    protected void Halt()
    {
        _moveObj?.isMove = _moveObj.Enabled = false;
        _moveObj?.SetMoveSpeed(0, 0);
    }

    protected IEnumerator<Wait> WaitUntilWalking()
    {
        while (!IsWalking)
            yield return Wait.Physics;
    }

    /// <summary>The feet keep to the ground, at whatever pace it goes.</summary>
    void SyncWalkAnimation() =>
        Body.Figure.Speed =
            animationSpeed * Body.Figure.GetWalkingSpeed(Move, _moveObj?.UnitsPerSecond / Node.Scale.X ?? 0);

    /// <summary>Plays the body faster or slower.</summary>
    public void SetAnimationSpeed(float speed) => Body.Figure.Speed = animationSpeed = speed;

    public virtual void SetAnimation(string name, float timeScale, bool loop) =>
        Body.Figure.Play(name, loop, timeScale * animationSpeed);

    /// <summary>Plays a clip once and then stands.</summary>
    protected void PlayOnce(string clip, float timeScale = 1)
    {
        Body.Figure.Speed = timeScale * animationSpeed;
        Body.Figure.Replay(clip, false);
        Body.Figure.Queue(Idle, true);
    }

    /// <summary>Stops for a skill, as soon as it walks, and goes on two seconds later.</summary>
    public void SetSkill(string animation, bool stopMove)
    {
        // Who lies there would not get up again.
        if (enemyStatus == EnemyStatus.Invisible)
            return;
        StopAllRoutines();
        Run(UsedSkill(animation, stopMove));
    }

    IEnumerator<Wait> UsedSkill(string animation, bool stopMove)
    {
        yield return Wait.All(WaitUntilWalking());
        enemyStatus = EnemyStatus.UsedSkill;
        if (stopMove)
            Halt();
        PlayOnce(animation);
        yield return Wait.Seconds(2);
        EnemyMove();
    }

    /// <summary>Stops, puts on another look in the middle of a clip and goes on twice as fast.</summary>
    protected IEnumerator<Wait> ChangeLook(string clip, string look)
    {
        var half = Body.Figure.GetClipSeconds(clip) / 2;
        Halt();
        PlayOnce(clip);
        yield return Wait.Seconds(half);
        Body.Figure.SetSkin(look);
        yield return Wait.Seconds(half + 0.5);
        EnemyMove();
        yield return Wait.Seconds(1);
        if (_curEnemy is { } model)
            _moveObj?.SetMoveSpeed(model.speed * 2, 0);
    }
}
