namespace Tolvane.QV.Service;

/// <summary>The leagues of the arena, which are numbered from 1. The game uses the same rules.</summary>
public static class Leagues
{
    /// <summary>The number of leagues, which is also the number of the highest one.</summary>
    public const int Count = 36;
    public const int PointsPerLeague = 100;

    /// <summary>
    /// Returns the number of the arena league, from 1 to <see cref="Count"/>, to which a player with the given points
    /// belongs.
    /// </summary>
    public static int FromPoints(int points) => Math.Min(Count, points / PointsPerLeague + 1);
}
