namespace Tolvane.QV.Battle;

public partial class Enemy
{
    protected const string IdleClip = "idle";
    protected const string WalkClip = "walk";
    protected const string DieClip = "die";
    protected const string StunnedClip = "stunned";
    float animationSpeed = 1;

    /// <summary>Whether the enemy is walking. False while it is stunned, attacking or using a skill.</summary>
    protected bool IsWalking => enemyStatus == EnemyStatus.Moving && !isStun;

    /// <summary>Continues walking to the castle, or attacks a target that the enemy still touches.</summary>
    public virtual void EnemyMove()
    {
        Stop(attackRoutine);
        // Reset the status first, because an attack doesn't start as long as the enemy is using a skill.
        enemyStatus = EnemyStatus.Moving;
        foreach (var target in touchedTargets)
            if (CanAttack(target))
            {
                StartAttack(target);
                return;
            }
        _moveObj?.Enabled = true;
        if (_curEnemy is { } model)
            _moveObj?.SetMoveSpeed(model.speed, 0);
        // A stunned enemy starts to walk when the stun ends.
        _moveObj?.isMove = !isStun;
        if (!isStun)
            SetAnimation(WalkClip, 1, true);
    }

    /// <summary>Stops the enemy's movement until <see cref="EnemyMove"/> is called.</summary>
    protected void Halt()
    {
        _moveObj?.isMove = _moveObj.Enabled = false;
        _moveObj?.SetMoveSpeed(0, 0);
    }

    /// <summary>Waits until the enemy is walking and not stunned.</summary>
    protected IEnumerator<Wait> WaitUntilWalking()
    {
        while (!IsWalking)
            yield return Wait.Physics;
    }

    /// <summary>
    /// Called every frame while the enemy is walking. Adjusts the speed of the animation to that of the enemy, so that
    /// its feet don't slide.
    /// </summary>
    void SyncWalkAnimation() =>
        Body.Figure.PlaybackSpeed =
            animationSpeed * Body.Figure.GetWalkPlaybackSpeed(WalkClip, _moveObj?.UnitsPerSecond / Node.Scale.X ?? 0);

    /// <summary>Sets the speed of all animations of the enemy, where 1 is normal.</summary>
    public void SetAnimationSpeed(float speed) => Body.Figure.PlaybackSpeed = animationSpeed = speed;

    /// <summary>Plays an animation.</summary>
    /// <param name="timeScale">The speed of the animation. 1 is normal.</param>
    public virtual void SetAnimation(string name, float timeScale, bool loop) =>
        Body.Figure.Play(name, loop, timeScale * animationSpeed);

    /// <summary>Plays an animation of the enemy once, followed by the idle animation. A speed of 1 is normal.</summary>
    protected void PlayOnce(string animationName, float speed = 1)
    {
        Body.Figure.PlaybackSpeed = speed * animationSpeed;
        Body.Figure.Replay(animationName, false);
        Body.Figure.Queue(IdleClip, true);
    }

    /// <summary>
    /// Plays the animation of a skill as soon as the enemy is walking. The enemy walks on after two seconds.
    /// </summary>
    /// <param name="stopMove">Whether the enemy stops for the skill.</param>
    public void SetSkill(string animation, bool stopMove)
    {
        // This would cancel the routine with which a fallen enemy gets up again.
        if (enemyStatus == EnemyStatus.Invisible)
            return;
        StopAllRoutines();
        Run(UsedSkill(animation, stopMove));
    }

    IEnumerator<Wait> UsedSkill(string animation, bool stopMove)
    {
        yield return Wait.For(WaitUntilWalking());
        enemyStatus = EnemyStatus.UsedSkill;
        if (stopMove)
            Halt();
        PlayOnce(animation);
        yield return Wait.Seconds(2);
        EnemyMove();
    }

    /// <summary>
    /// Stops the enemy and plays an animation. The skin of the figure changes halfway through. Afterwards, the enemy
    /// walks on at double speed.
    /// </summary>
    protected IEnumerator<Wait> ChangeSkinAndSpeedUp(string animationName, string skinName)
    {
        var halfSeconds = Body.Figure.GetClipSeconds(animationName) / 2;
        // Set the status of a skill, so that the short stuns of rapid guns only delay the animation and its events.
        enemyStatus = EnemyStatus.UsedSkill;
        Halt();
        PlayOnce(animationName);
        yield return Wait.Seconds(halfSeconds);
        Body.Figure.SetSkin(skinName);
        yield return Wait.Seconds(halfSeconds + 0.5);
        EnemyMove();
        yield return Wait.Seconds(1);
        if (_curEnemy is { } model)
            _moveObj?.SetMoveSpeed(model.speed * 2, 0);
    }
}
