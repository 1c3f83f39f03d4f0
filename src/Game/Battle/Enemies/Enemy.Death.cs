namespace Tolvane.QV.Battle;

public partial class Enemy
{
    const double Lies = 2;
    const double BossLies = 4;

    /// <summary>Seconds from its last blow until it is gone from the field.</summary>
    public virtual double FallSeconds => IsBoss ? BossLies : Lies;

    /// <summary>Its body lies there until somebody takes it back to the pool.</summary>
    public virtual void EnemyDie(Vector2 direction, int heroID)
    {
        if (enemyStatus == EnemyStatus.Die)
            return;
        Interrupt();
        enemyStatus = EnemyStatus.Die;
        heroIdKill = heroID;
        Body.Fall(FallSeconds, IsBoss);
        SetAnimation(Die, 1, false);
        SoundManager.PlaySoundEnemyDie(Node);
        EnemyEffects.Die(Body.Figure.Bounds.Centre, Body.Height);
        if (InGameAreaClick.instance is { } hand && hand.Means(this))
            EnemyEffects.DieByHand(Body.Figure.Bounds.Centre, Node);
        OnEnemyDieing.Tell(heard => heard(this));
    }

    /// <summary>Ends whatever it does or suffers. Nobody can hit it from now on.</summary>
    protected void Interrupt()
    {
        enemyStatus = EnemyStatus.Invisible;
        isStun = false;
        isFalback = false;
        StopAll();
        Tween.Stop(Node);
        GetCollider()?.Enabled = false;
        Halt();
        Body.Stars(false);
        bodySpeed = 1;
        blinkEnd = 0;
        Blink();
    }

    public void EnemyDieImmediately()
    {
        blood = 0;
        EnemyDie(Vector2.UnitY, -1);
    }
}
