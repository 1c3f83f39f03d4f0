namespace Tolvane.QV.Service;

/// <summary>The rounds of three days in which all walk the endless road. Each game counts them itself, from the same day.</summary>
public static class EndlessCalendar
{
    public const int DaysPerRound = 3;
    public static readonly DateTime FirstRoundStart = new(2020, 5, 14, 0, 0, 0, DateTimeKind.Utc);

    public static int GetRound(DateTime now) =>
        Math.Max(0, (int)((now.ToUniversalTime() - FirstRoundStart).TotalDays / DaysPerRound));
}
