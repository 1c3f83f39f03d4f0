namespace Tolvane.QV.Rewards;

/// <summary>
/// A milestone and the player's progress towards it. The goal can be a number of stars, videos, kilometres or points.
/// </summary>
/// <param name="PreviousGoal">The goal of the previous milestone, or 0 for the first one.</param>
/// <param name="Count">The number that the player has reached so far.</param>
public readonly record struct MilestoneProgress(int PreviousGoal, int Goal, int Count, bool IsClaimed)
{
    /// <summary>Whether the player has reached the milestone, but hasn't claimed its reward yet.</summary>
    public bool CanClaim => Count >= Goal && !IsClaimed;

    /// <summary>Whether this is the next milestone that the player will reach.</summary>
    public bool IsNext => Count >= PreviousGoal && Count < Goal;

    /// <summary>
    /// The number of stars, videos, kilometres or points that the player still needs to reach the milestone.
    /// </summary>
    public int RemainingCount => Math.Max(0, Goal - Count);

    /// <summary>The progress from the previous milestone to this one, as a fraction from 0 to 1.</summary>
    public float ProgressFraction => Math.Clamp((float)(Count - PreviousGoal) / Math.Max(1, Goal - PreviousGoal), 0, 1);
}
