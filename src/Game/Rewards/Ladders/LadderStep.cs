namespace Tolvane.QV.Rewards;

/// <summary>A step of a ladder of stars, videos, kilometres or points, and how far the player is on it.</summary>
/// <param name="From">Where the step before ends.</param>
public readonly record struct LadderStep(int From, int Goal, int Count, bool Claimed)
{
    public bool Ready => Count >= Goal && !Claimed;

    /// <summary>The one that the player is climbing now.</summary>
    public bool Next => Count >= From && Count < Goal;
    public int Missing => Math.Max(0, Goal - Count);
    public float Share => Math.Clamp((float)(Count - From) / Math.Max(1, Goal - From), 0, 1);
}
