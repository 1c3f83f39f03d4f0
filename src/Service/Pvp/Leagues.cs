namespace Tolvane.QV.Service;

/// <summary>The arena's leagues, counted from 1. The game shows them by the same rule.</summary>
public static class Leagues
{
    public const int Last = 36;
    public const int Points = 100;

    public static int Of(int point) => Math.Min(Last, point / Points + 1);
}
