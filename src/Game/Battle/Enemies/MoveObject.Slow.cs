namespace Tolvane.QV.Battle;

public sealed partial class MoveObject
{
    /// <summary>The percentage by which the enemy is slowed down.</summary>
    public float slowDownPercent;
    double slowEnd;

    /// <summary>
    /// Slows the enemy down for some time. If several slows overlap, the highest percentage and the latest end apply.
    /// </summary>
    public void SlowDown(float percent, float seconds)
    {
        EndSlowWhenDue();
        slowEnd = Math.Max(slowEnd, Time.GameSeconds + seconds);
        slowDownPercent = Math.Max(slowDownPercent, percent);
    }

    void EndSlowWhenDue()
    {
        if (slowEnd == 0 || Time.GameSeconds < slowEnd)
            return;
        slowEnd = 0;
        slowDownPercent = 0;
    }
}
