using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// The current day according to the game clock. Each date can begin only once, so that changing the clock doesn't give
/// daily rewards twice.
/// </summary>
public static class GameDay
{
    const int MaxRememberedDays = 60;
    const char Separator = ' ';
    static readonly Stored<string> startedDaysText = Stored.ForPlayer("days.begun", "");

    static IEnumerable<DateTime> StartedDays =>
        startedDaysText.Value.Split(Separator).Select(SavedDate.Parse).OfType<DateTime>();

    /// <summary>The date that began last.</summary>
    public static DateTime Today => StartedDays.LastOrDefault(Now.Date);

    /// <summary>
    /// The number of days on which the player has played. At most 60, because older days are forgotten. 0 before the
    /// first day has begun.
    /// </summary>
    public static int DaysPlayed => StartedDays.Count();

    /// <summary>The time in seconds until the next new day. Dates that have already begun are skipped.</summary>
    public static double SecondsLeft
    {
        get
        {
            var now = Now;
            var next = Now.Date;
            while (!IsNew(next))
                next = next.AddDays(1);
            return Math.Max(1, (next - now).TotalSeconds + 1);
        }
    }

    /// <summary>
    /// Returns whether a date hasn't begun yet. Later dates may have begun if the clock was wrong for a while.
    /// </summary>
    public static bool IsNew(DateTime date) => !StartedDays.Contains(date.Date);

    /// <summary>Marks a date as begun.</summary>
    public static void Begin(DateTime date) =>
        startedDaysText.Value = string.Join(
            Separator,
            StartedDays
                .Append(date.Date)
                .TakeLast(MaxRememberedDays)
                .Select(static day => day.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture))
        );
}
