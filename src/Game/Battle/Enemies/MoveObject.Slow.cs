namespace Tolvane.QV.Battle;

public sealed partial class MoveObject
{
    /// <summary>Percent of its speed that it lacks.</summary>
    public float slowDownPercent;
    double slowEnd;

    /// <summary>Of two slows at a time, the greater percent and the later end count.</summary>
    public void SlowDown(float percent, float seconds)
    {
        EndSlowWhenDue();
        slowEnd = Math.Max(slowEnd, Time.Now + seconds);
        slowDownPercent = Math.Max(slowDownPercent, percent);
    }

    void EndSlowWhenDue()
    {
        if (slowEnd == 0 || Time.Now < slowEnd)
            return;
        slowEnd = 0;
        slowDownPercent = 0;
    }
}
