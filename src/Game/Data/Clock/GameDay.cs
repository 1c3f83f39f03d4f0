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

    /// <summary>
    /// The date of the day that the game last started. After midnight, it is still the old date until the game starts
    /// the new day.
    /// </summary>
    public static DateTime Today => StartedDays.LastOrDefault(Now.Date);

    /// <summary>
    /// The number of days on which the player has played, up to 60. 0 before the first day has started.
    /// </summary>
    public static int DaysPlayed => StartedDays.Count();

    /// <summary>
    /// The time in seconds until the game can start the next new day. This is at midnight, or later if the game has
    /// already started a day with a later date.
    /// </summary>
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

    /// <summary>Returns whether the game hasn't started a day with this date yet. The time of day is ignored.</summary>
    public static bool IsNew(DateTime date) => !StartedDays.Contains(date.Date);

    /// <summary>
    /// Records that the game has started a new day with the given date. <see cref="IsNew"/> then returns false for this
    /// date.
    /// </summary>
    public static void Begin(DateTime date) =>
        startedDaysText.Value = string.Join(
            Separator,
            StartedDays
                .Append(date.Date)
                .TakeLast(MaxRememberedDays)
                .Select(static day => day.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture))
        );
}
