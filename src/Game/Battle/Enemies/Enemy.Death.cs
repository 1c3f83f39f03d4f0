namespace Tolvane.QV.Battle;

public partial class Enemy
{
    const double CorpseSeconds = 2;
    const double BossCorpseSeconds = 4;

    /// <summary>The time in seconds from the enemy's death until its body is removed.</summary>
    public virtual double BodyRemovalDelay => IsBoss ? BossCorpseSeconds : CorpseSeconds;

    /// <summary>Kills the enemy. Its body stays on the field until the node is returned to the pool.</summary>
    /// <param name="direction">Not used.</param>
    /// <param name="heroID">The ID of the hero who killed the enemy, or −1.</param>
    public virtual void EnemyDie(Vector2 direction, int heroID)
    {
        if (enemyStatus == EnemyStatus.Die)
            return;
        CancelActions();
        enemyStatus = EnemyStatus.Die;
        heroIdKill = heroID;
        Body.PrepareFadeOut(BodyRemovalDelay, IsBoss);
        SetAnimation(DieClip, 1, false);
        SoundManager.PlaySoundEnemyDie(Node);
        EnemyEffects.ShowDeath(Body.Figure.Bounds.Centre, Body.Height);
        if (InGameAreaClick.instance is { } touchArea && touchArea.IsPlayerTarget(this))
            EnemyEffects.ShowAimedKill(Body.Figure.Bounds.Centre, Node);
        OnEnemyDieing.NotifyAll(handler => handler(this));
    }

    /// <summary>
    /// Stops the enemy and cancels its current actions. The enemy can't be hit until its next action starts.
    /// </summary>
    protected void CancelActions()
    {
        enemyStatus = EnemyStatus.Invisible;
        isStun = false;
        isFalback = false;
        StopAllRoutines();
        Tween.Stop(Node);
        GetCollider()?.Enabled = false;
        Halt();
        Body.SetStunStarsVisible(false);
        animationSpeed = 1;
        blinkEnd = 0;
        UpdateTint();
    }

    /// <summary>Kills the enemy without crediting a hero.</summary>
    public void EnemyDieImmediately()
    {
        blood = 0;
        EnemyDie(Vector2.UnitY, -1);
    }
}
