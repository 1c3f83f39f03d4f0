namespace Tolvane.QV.Service;

/// <summary>The leagues of the arena, which are numbered from 1. The game uses the same rules.</summary>
public static class Leagues
{
    /// <summary>The number of leagues, which is also the number of the highest one.</summary>
    public const int Count = 36;
    public const int PointsPerLeague = 100;

    /// <summary>Returns the league of a player with the given points.</summary>
    public static int FromPoints(int point) => Math.Min(Count, point / PointsPerLeague + 1);
}
