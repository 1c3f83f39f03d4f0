namespace Tolvane.QV.Battle;

public partial class Enemy
{
    const double CorpseSeconds = 2;
    const double BossCorpseSeconds = 4;

    /// <summary>Seconds from its last blow until it is gone from the field.</summary>
    public virtual double DeathSeconds => IsBoss ? BossCorpseSeconds : CorpseSeconds;

    /// <summary>Its body lies there until somebody takes it back to the pool.</summary>
    public virtual void EnemyDie(Vector2 direction, int heroID)
    {
        if (enemyStatus == EnemyStatus.Die)
            return;
        Interrupt();
        enemyStatus = EnemyStatus.Die;
        heroIdKill = heroID;
        Body.ShowDeath(DeathSeconds, IsBoss);
        SetAnimation(Die, 1, false);
        SoundManager.PlaySoundEnemyDie(Node);
        EnemyEffects.Die(Body.Figure.Bounds.Centre, Body.Height);
        if (InGameAreaClick.instance is { } hand && hand.IsAimedAt(this))
            EnemyEffects.ShowTapKill(Body.Figure.Bounds.Centre, Node);
        OnEnemyDieing.NotifyAll(heard => heard(this));
    }

    /// <summary>Ends whatever it does or suffers. Nobody can hit it from now on.</summary>
    protected void Interrupt()
    {
        enemyStatus = EnemyStatus.Invisible;
        isStun = false;
        isFalback = false;
        StopAllRoutines();
        Tween.Stop(Node);
        GetCollider()?.Enabled = false;
        Halt();
        Body.ShowStars(false);
        animationSpeed = 1;
        blinkEnd = 0;
        UpdateBlink();
    }

    public void EnemyDieImmediately()
    {
        blood = 0;
        EnemyDie(Vector2.UnitY, -1);
    }
}
