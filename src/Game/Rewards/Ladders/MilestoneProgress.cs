namespace Tolvane.QV.Rewards;

/// <summary>A step of a ladder of stars, videos, kilometres or points, and how far the player is on it.</summary>
/// <param name="PreviousGoal">Where the step before ends.</param>
public readonly record struct MilestoneProgress(int PreviousGoal, int Goal, int Count, bool IsClaimed)
{
    public bool Ready => Count >= Goal && !IsClaimed;

    /// <summary>The one that the player is climbing now.</summary>
    public bool IsCurrent => Count >= PreviousGoal && Count < Goal;
    public int Remaining => Math.Max(0, Goal - Count);
    public float Share => Math.Clamp((float)(Count - PreviousGoal) / Math.Max(1, Goal - PreviousGoal), 0, 1);
}
