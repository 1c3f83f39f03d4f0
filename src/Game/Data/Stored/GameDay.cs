using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// The day that the player plays in, by the game's clock. A date begins only once, however often the clock is set back and
/// forth: all that a day gives, it gives once.
/// </summary>
public static class GameDay
{
    const int MaxRememberedDays = 60;
    const char Separator = ' ';
    static readonly Stored<string> begun = Stored.Player("days.begun", "");

    static IEnumerable<DateTime> StartedDays => begun.Value.Split(Separator).Select(SavedDate.Parse).OfType<DateTime>();

    /// <summary>The date that began last.</summary>
    public static DateTime Today => StartedDays.LastOrDefault(Now.Date);

    /// <summary>On how many days the player was here, as far as they are remembered; 1 on the first.</summary>
    public static int DaysPlayed => StartedDays.Count();

    /// <summary>Until the next one begins. Dates that began while the clock was wrong are passed over.</summary>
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

    /// <summary>Also when later ones have begun: the clock was wrong then, and is right again.</summary>
    public static bool IsNew(DateTime now) => !StartedDays.Contains(now.Date);

    public static void Begin(DateTime now) =>
        begun.Value = string.Join(
            Separator,
            StartedDays
                .Append(now.Date)
                .TakeLast(MaxRememberedDays)
                .Select(static day => day.ToString(PlayerManager.DATE_FORMAT, CultureInfo.InvariantCulture))
        );
}
