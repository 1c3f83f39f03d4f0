namespace Tolvane.QV.Battle;

public sealed partial class StageWin
{
    /// <summary>The minimum health of the castle for three stars, in percent.</summary>
    public const int ThreeStarRate = 90;

    /// <summary>The health of the castle in percent above which the player gets two stars.</summary>
    public const int TwoStarRate = 60;

    /// <summary>
    /// Returns the number of stars for a victory with the given remaining health of the castle. 3 stars need at least
    /// <see cref="ThreeStarRate"/> percent, 2 stars need more than <see cref="TwoStarRate"/> percent, and every other
    /// victory gets 1 star.
    /// </summary>
    public static int GetStarCount(float castleHealthPercent) =>
        castleHealthPercent >= ThreeStarRate ? 3
        : castleHealthPercent > TwoStarRate ? 2
        : 1;
}
