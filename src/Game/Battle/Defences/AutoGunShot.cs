namespace Tolvane.QV.Battle;

/// <summary>
/// The component that selects the target of a turret and fires the turret. It attacks the nearest enemy until that
/// enemy dies or leaves the range, then selects another one.
/// </summary>
public sealed class AutoGunShot(TurretControl cannonControl) : Component
{
    const float SearchInterval = 0.2f;

    double nextShotTime;

    /// <summary>The enemy that the turret attacks, or null.</summary>
    public Enemy? targetEnemy
    {
        get;
        private set => field = value.IfAlive();
    }

    protected override void OnFrame()
    {
        if (Time.GameSeconds < nextShotTime || GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return;
        if (!cannonControl.IsInRange(targetEnemy))
            targetEnemy = ListEnemyOnRange.instance?.FindNearest(Node.WorldPosition, cannonControl.FiringRange);
        if (targetEnemy is { } target)
            cannonControl.GunShoot(target);
        // Count from the planned time of the shot, not from this frame, so that the average firing rate is exact.
        nextShotTime =
            Math.Max(nextShotTime, Time.GameSeconds - Time.DeltaSeconds)
            + (targetEnemy is null ? SearchInterval : cannonControl._cannonModel.GetGunRate());
    }
}
