namespace Tolvane.QV.Service;

/// <summary>
/// The schedule of rounds in the endless mode. The game uses the same rules without asking the server.
/// </summary>
public static class EndlessCalendar
{
    public const int DaysPerRound = 3;

    /// <summary>The start of the first round, in UTC.</summary>
    public static readonly DateTime FirstRoundStart = new(2020, 5, 14, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Returns the number of the endless mode's round at a given time. The first round is 0.</summary>
    public static int GetRound(DateTime time) =>
        Math.Max(0, (int)((time.ToUniversalTime() - FirstRoundStart).TotalDays / DaysPerRound));
}
