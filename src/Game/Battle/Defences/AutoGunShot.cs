namespace Tolvane.QV.Battle;

/// <summary>Keeps a turret on one enemy until he falls or leaves its reach, then on the nearest.</summary>
public sealed class AutoGunShot(TurretControl cannonControl) : Component
{
    const float Look = 0.2f;

    double nextShotTime;
    public Enemy? targetEnemy
    {
        get;
        private set => field = value.IfAlive();
    }

    protected override void OnFrame()
    {
        if (Time.Now < nextShotTime || GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return;
        if (!cannonControl.IsInReach(targetEnemy))
            targetEnemy = ListEnemyOnRange.instance?.FindNearest(Node.WorldPosition, cannonControl.Reach);
        if (targetEnemy is { } target)
            cannonControl.GunShoot(target);
        // What the frame came too late counts for the next shot.
        nextShotTime =
            Math.Max(nextShotTime, Time.Now - Time.Delta)
            + (targetEnemy is null ? Look : cannonControl._cannonModel.GetGunRate());
    }
}
