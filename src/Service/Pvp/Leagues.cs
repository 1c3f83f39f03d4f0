namespace Tolvane.QV.Service;

/// <summary>The arena's leagues, counted from 1. The game shows them by the same rule.</summary>
public static class Leagues
{
    public const int Count = 36;
    public const int PointsPerLeague = 100;

    public static int FromPoints(int point) => Math.Min(Count, point / PointsPerLeague + 1);
}
